/*
 * Checks how a reference to a child's component is resolved: first through a table by exposed
 * name, then through its default value, then by a path of names under a root. The path search
 * tolerates renamed or moved objects and picks the closest match. What it finds is entered in the
 * table, so later calls need no root. A small list type with an active index is tested at the end.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "foundation/scene/TransformExtensions.h"
#include "foundation/serialization/ListWithActiveItem.h"
#include "foundation/serialization/SerializationExtensions.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Reference = ExposedChildReference<Camera>;
using Path = std::vector<std::string>;

class ExposedChildReferenceTest : public EngineTest {
protected:
    /// One new object for each letter, each below the one before.
    Transform& Grow(Transform& from, std::string_view letters) {
        Transform* at = &from;
        for (char letter : letters) at = &world.Create({letter}, at).GetTransform();
        return *at;
    }
    Transform& root = world.Create("R").GetTransform();
    ExposedPropertyTable table;
};

TEST_F(ExposedChildReferenceTest, FindsTheBestMatch) {
    // The last name must match exactly, so ZAB gives null. A branch that matches more names is
    // preferred, as QZAb over QAb, and on a tie the first one wins, as Xb over Yb.
    struct {
        std::vector<const char*> branches;
        int winner;
    } cases[] = {{{"YZAb", "ZAb"}, 1}, {{"ZCb"}, 0},      {{"Xb", "YAb"}, 1},   {{"Ab", "QAb"}, 1},
                 {{"XYb", "Xb"}, 1},   {{"Xb", "Yb"}, 0}, {{"QAb", "QZAb"}, 1}, {{"ZAB"}, -1}};
    for (const auto& [branches, winner] : cases) {
        Transform& top = world.Create("renamed").GetTransform();
        std::vector<Transform*> ends;
        for (const char* branch : branches) ends.push_back(&Grow(top, branch));
        EXPECT_EQ(Reference::Find(&top, Path{"R", "Z", "A", "b"}), winner < 0 ? nullptr : ends[winner]) << branches[0];
    }
    EXPECT_EQ(Reference::Find(&root, Path{"X", "A", "R"}), &root);
    // A path of one name means the root, whatever it is called.
    EXPECT_EQ(Reference::Find(&root, Path{"X"}), &root);
    EXPECT_EQ(Reference::Find(&root, Path{}), nullptr);
    EXPECT_EQ(Reference::Find(nullptr, Path{"R"}), nullptr);
}

TEST_F(ExposedChildReferenceTest, APathBeginsWithItsRoot) {
    Transform& end = Grow(root, "AB");
    EXPECT_THAT(Reference::GetHierarchyPath(end, &root), ElementsAre("R", "A", "B"));
    // Without a root the path begins with an empty name, as if above the topmost object.
    EXPECT_THAT(Reference::GetHierarchyPath(end, nullptr), ElementsAre("", "R", "A", "B"));
    EXPECT_THAT(Reference::GetHierarchyPath(root, &end), IsEmpty());
}

TEST_F(ExposedChildReferenceTest, TheTableCountsFirstAndLearnsWhatThePathFinds) {
    Register<Reference>();
    auto eye = FromJson<Reference>(R"({"path": ["R", "A"], "reference": {"exposedName": "eye"}})");
    Camera &child = Grow(root, "A").Owner().Add<Camera>(), &other = Make<Camera>();
    EXPECT_FALSE(eye.Resolve(&table));
    table["eye"] = &other;
    EXPECT_EQ(eye.Resolve(&table, &root), &other);

    world.Destroy(&other);
    world.Frame(0.1f);
    // The entry's camera is destroyed, so the path is used and child is stored under "eye"; the
    // next call finds it without a root.
    EXPECT_EQ(eye.Resolve(&table, &root.Owner()), &child);
    EXPECT_EQ(eye.Resolve(&table), &child);
    EXPECT_EQ(eye.Resolve(nullptr, &root), &child);

    eye.reference = {"spare", &Make<Camera>()};
    // No entry exists for "spare", and the default value goes before the path.
    EXPECT_EQ(eye.Resolve(&table, &root), eye.reference.defaultValue);
}

TEST_F(ExposedChildReferenceTest, ResolvesOneByOne) {
    Camera &a = Grow(root, "A").Owner().Add<Camera>(), &b = Grow(root, "B").Owner().Add<Camera>();
    std::vector<Reference> all{{{}, {"R", "A"}, {}}, {{}, {"R", "B"}, {}}, {{}, {"R"}, {"none", {}}}};
    auto found = Resolve(all, &table, &root);
    // Nothing is resolved until the sequence is walked.
    EXPECT_THAT(table, IsEmpty());
    EXPECT_THAT(found.ToVector(), ElementsAre(&a, &b, nullptr));
    // The first two have no exposed name and leave no entry; the third leads to root, which has no
    // camera.
    EXPECT_THAT(table, ElementsAre(testing::Pair("none", nullptr)));
    EXPECT_THAT(Resolve(std::vector<ExposedReference<Camera>>{{"x", &b}}, &table).ToVector(), ElementsAre(&b));
}

TEST(ListWithActiveItemTest, AnIndexOutsideGivesTheFallback) {
    Register<ListWithActiveItem<int>>();
    EXPECT_FALSE(ListWithActiveItem<int>().HasActiveItem());
    auto list = FromJson<ListWithActiveItem<int>>(R"({"ActiveIndex": 2, "Items": [5, 6, 7]})");
    EXPECT_EQ(list.ActiveItem(), 7);
    // Valid indices for three items are 0 to 2; beyond them ActiveItem falls back to int's zero,
    // and Get to the value passed in.
    list.activeIndex = 3;
    EXPECT_FALSE(list.HasActiveItem());
    EXPECT_EQ(list.ActiveItem(), 0);
    EXPECT_EQ(list.Get(-1, 9), 9);
}

} // namespace
