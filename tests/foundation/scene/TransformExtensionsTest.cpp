/*
 * Exercises the helpers that walk, search and change a transform tree. The fixture builds one tree
 * with two children of the same name, and nodes are looked up in it by exact name, by partial name
 * or by path, depth-first or breadth-first. Further tests cover paths up to an ancestor,
 * conversion between spaces, layers and tags for a whole branch, and moving a node under another
 * parent.
 */
#include "foundation/scene/TransformExtensions.h"

#include "corvane/EngineFixture.h"
#include "corvane/scene/Layers.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

/// r
/// ├ a ─ a1 ─ deep
/// ├ b
/// └ a (the second one) ─ only
class TransformExtensionsTest : public EngineTest {
protected:
    Transform& Child(const std::string& name, Transform* parent = nullptr) {
        return world.Create(name, parent).GetTransform();
    }
    // Order matters twice: each member needs its parent made before it, and siblings keep the
    // order in which they are created.
    Transform &r = Child("r"), &a = Child("a", &r), &a1 = Child("a1", &a), &deep = Child("deep", &a1),
              &b = Child("b", &r), &secondA = Child("a", &r), &only = Child("only", &secondA);
};

TEST_F(TransformExtensionsTest, ChildrenAreThoseWhenTheWalkBegan) {
    std::vector<Transform*> seen;
    // Three children are there at the start, so the loop runs three times and adds three more,
    // making six.
    for (Transform& child : Children(r)) {
        seen.push_back(&child);
        Child("new", &r);
    }
    EXPECT_THAT(seen, ElementsAre(&a, &b, &secondA));
    EXPECT_EQ(Children(r).Count(), 6u);
    EXPECT_EQ(&Children(r)[1], &b);
    EXPECT_THROW(Children(r)[6], std::out_of_range);
}

TEST_F(TransformExtensionsTest, FindsByExactName) {
    using Path = std::vector<std::string>;
    a.Owner().SetActive(false);
    EXPECT_EQ(FindExact(r, "a"), &a);
    // The index counts children of that name, not all children: b in between is passed over.
    EXPECT_EQ(FindExact(r, "a", 1), &secondA);
    EXPECT_EQ(FindExact(r, "a", 2), nullptr);
    EXPECT_EQ(FindExact(r, "a1"), nullptr);
    EXPECT_EQ(FindExact(r, Path{"a", "only"}), &only); // by way of the second one
    EXPECT_EQ(FindExact(r, Path{"a", "a1", "deep"}), &deep);
    EXPECT_EQ(FindExact(r, Path{"a", "A1"}), nullptr);
    EXPECT_EQ(FindExact(r, Path{}), nullptr);
    // An empty path means the start itself, but only if the last argument allows it.
    EXPECT_EQ(FindExact(r, Path{}, true), &r);
    EXPECT_EQ(FindRecursive(r, "deep"), &deep);
    EXPECT_EQ(FindRecursive(r, "r"), &r);
    EXPECT_EQ(FindRecursive(r, "r", false), nullptr);
}

TEST_F(TransformExtensionsTest, FindsByPartOfANameOrPath) {
    only.Owner().name = "b, too";
    deep.Owner().name = "b deep down";
    // Without a slash the part is sought in names, with one in the path from r, which gets a slash
    // at its end. So "a1/" finds a1 through r/a/a1/, but "a/b/" misses r/a/b, too/. For plain "b",
    // depth-first meets deep before b.
    struct {
        const char* part;
        bool depthFirst;
        Transform* found;
    } cases[] = {
        {"b", false, &b},   {"b", true, &deep},     {"r", false, nullptr},    {"B", false, nullptr},
        {"r/", false, &a},  {"r/b", false, &b},     {"a/a1", false, &a1},     {"a1/", false, &a1},
        {"1/", false, &a1}, {"too/", false, &only}, {"a/b/", false, nullptr},
    };
    for (const auto& [part, depthFirst, found] : cases) EXPECT_EQ(FindPartial(r, part, depthFirst), found) << part;
}

TEST_F(TransformExtensionsTest, WalksInBothOrders) {
    auto walk = [this](bool depthFirst, const char* until) {
        std::string seen;
        // The comma first adds the name and then tests it, so the node that stops the walk is in
        // the text as well.
        Transform* end = WalkHierarchy(
            r, [&](Transform& at) { return seen += at.Owner().name + " ", at.Owner().name == until; }, depthFirst);
        return seen + (end ? "!" : "");
    };
    EXPECT_EQ(walk(true, ""), "r a a1 deep b a only ");
    EXPECT_EQ(walk(false, ""), "r a b a a1 only deep ");
    EXPECT_EQ(walk(true, "a1"), "r a a1 !");

    world.Create("x", &b).Add<Component>();
    b.Owner().Add<Component>();
    int first = 0, all = 0;
    WalkHierarchy<Component>(b, [&](Component&) { ++first; });
    // A transform is a component too. The count goes b's transform, b's added one, then x's
    // transform as the third, where the walk stops.
    EXPECT_EQ(WalkHierarchy<Component>(b, [&](Component&) { return ++all == 3; }, true, true), &b.Children()[0][0]);
    EXPECT_EQ(first, 2);
}

TEST_F(TransformExtensionsTest, PathsAndAncestors) {
    EXPECT_EQ(GetHierarchyPath(deep), "r/a/a1/deep");
    // The ancestor itself is left out, so a node measured from itself has an empty path; one
    // outside the branch has none.
    EXPECT_EQ(GetHierarchyPath(deep, &a), "a1/deep");
    EXPECT_EQ(GetHierarchyPath(r), "r");
    EXPECT_EQ(GetHierarchyPath(r, &r), "");
    EXPECT_EQ(GetHierarchyPath(deep, &b), std::nullopt);
    EXPECT_THAT(*GetHierarchyPathItems(deep, &r), ElementsAre("a", "a1", "deep"));
    EXPECT_TRUE(HasParent(deep, &r));
    EXPECT_FALSE(HasParent(deep, &b));
    EXPECT_FALSE(HasParent(r, &r));
    EXPECT_TRUE(HasParent(r, &r, true));
    EXPECT_TRUE(HasParent(r, nullptr));

    Ref<Transform> destroyed = &Child("destroyed");
    world.Destroy(&destroyed->Owner());
    world.Frame(0.1f);
    EXPECT_TRUE(HasParent(r, destroyed)); // the same as none
    EXPECT_EQ(GetHierarchyPath(deep, destroyed), "r/a/a1/deep");
}

TEST_F(TransformExtensionsTest, ConvertsBetweenSpaces) {
    r.SetLocalPosition({10, 0, 0});
    r.SetLocalScale({2, 2, 2});
    b.SetLocalPosition({1, 0, 0});
    b.SetLocalEulerAngles({0, 0, 90});
    auto near = [](Vector3 a, Vector3 b) { return Distance(a, b) < 1e-4f; };
    // After b's quarter turn the point is (1, 0, 0) + (0, 1, 0) = (1, 1, 0) in r; r doubles it and
    // adds 10 to x, giving (12, 2, 0).
    EXPECT_TRUE(near(TransformPoint(b, {1, 0, 0}, nullptr), {12, 2, 0}));
    EXPECT_TRUE(near(TransformPoint(b, {1, 0, 0}, &r), {1, 1, 0}));
    // A direction is turned and scaled but not moved.
    EXPECT_TRUE(near(TransformDirection(b, {1, 0, 0}, nullptr), {0, 2, 0}));
    EXPECT_TRUE(near(InverseTransformPoint(b, {12, 2, 0}, nullptr), {1, 0, 0}));
    EXPECT_TRUE(near(InverseTransformDirection(b, {0, 1, 0}, &r), {1, 0, 0}));
    EXPECT_TRUE(near(GetLocalToParentMatrix(b).Point({1, 0, 0}), {1, 1, 0}));
    EXPECT_TRUE(near(GetParentToLocalMatrix(b).Point({1, 1, 0}), {1, 0, 0}));
}

TEST_F(TransformExtensionsTest, LayersAndTags) {
    Layers::names[7] = "Popup";
    deep.Owner().SetActive(false);
    RecursiveSetLayer(a, "Popup");
    RecursiveSetTag(a, "popups");
    EXPECT_EQ(deep.Owner().layer, 7);
    EXPECT_EQ(deep.Owner().tag, "popups");
    EXPECT_EQ(b.Owner().layer, 0);
    // Names are compared with case, and a bad name or number changes no layer.
    RecursiveSetLayer(a, "popup");
    RecursiveSetLayer(a, 32);
    RecursiveSetLayer(a, -1);
    EXPECT_THAT(TakeErrors(), ElementsAre("RecursiveSetLayer(): layer \"popup\" does not exist",
                                          "RecursiveSetLayer(): layer 32 is out of the valid range [0..31]",
                                          "RecursiveSetLayer(): layer -1 is out of the valid range [0..31]"));
    EXPECT_EQ(a.Owner().layer, 7);
    // The table is static and would carry the name into later tests.
    Layers::names[7] = "";
}

TEST_F(TransformExtensionsTest, ResetsThePlaceUnderAParent) {
    r.SetLocalScale({2, 2, 2});
    deep.SetLocalEulerAngles({0, 0, 45});
    ResetToParent(deep, &b, {1, 2, 3});
    EXPECT_EQ(deep.Parent(), &b);
    EXPECT_EQ(deep.LocalPosition(), Vector3(1, 2, 3));
    EXPECT_EQ(deep.LocalRotation(), Quaternion());
    EXPECT_EQ(deep.LocalScale(), Vector3::One);
    ResetToParent(deep, &b, {}, {3, 3, 3});
    EXPECT_EQ(deep.LocalScale(), Vector3(3, 3, 3));
    ResetToParent(deep, nullptr);
    EXPECT_EQ(deep.Parent(), nullptr);
}

} // namespace
