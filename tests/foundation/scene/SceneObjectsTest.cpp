/*
 * Checks the searches over the world's objects: by name, by tag, among the roots and by component
 * type. By default the name and tag searches also bring inactive objects and templates, while a
 * false argument narrows them to active ones in a scene. The sequences look at the world as they
 * are walked, so what is destroyed or created meanwhile shows in them.
 */
#include "foundation/scene/SceneObjects.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"
#include "corvane/scene/SceneReader.h"

#include <nlohmann/json.hpp>

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

// Not a component itself, so that searches by a plain interface can be tried.
struct IEar {
    virtual ~IEar() = default;
};
struct Listener : Component, IEar {
    FIELDS(Listener)
};

class SceneObjectsTest : public EngineTest {
protected:
    SceneObjectsTest() { Register<Listener>(); }
    static std::vector<std::string> Names(const auto& sequence) {
        std::vector<std::string> names;
        for (const auto& each : sequence) names.push_back(each->name);
        return names;
    }
};

TEST_F(SceneObjectsTest, FindsByNameAndTag) {
    SceneObject &a = world.Create("a"), &inactive = world.Create("a", &a.GetTransform()), &other = world.Create("A");
    inactive.SetActive(false);
    inactive.tag = other.tag = "marked";
    // Read into the templates rather than a scene, so only the wide search finds it, after the
    // scene's objects.
    SceneObject& asset = *SceneReader(world.Templates()).Read(ParseJson(R"({"name": "a", "tag": "marked"})")).front();
    using Objects = std::vector<Ref<SceneObject>>;
    EXPECT_EQ(SceneObjects::ByName("a").ToVector(), (Objects{&a, &inactive, &asset}));
    EXPECT_EQ(SceneObjects::ByName("a", false).ToVector(), (Objects{&a}));
    EXPECT_EQ(SceneObjects::ByTag("marked").ToVector(), (Objects{&inactive, &other, &asset}));
    EXPECT_EQ(SceneObjects::ByTag("marked", false).ToVector(), (Objects{&other}));
}

TEST_F(SceneObjectsTest, PassesOverWhatIsInternalOrDestroyedMeanwhile) {
    // Flags 1, 4 and 32 hide an object from the wide search and 2 doesn't. With false, all five
    // cases are found.
    constexpr std::pair<std::uint32_t, bool> cases[] = {{0, true}, {1, false}, {2, true}, {4, false}, {32, false}};
    for (auto [flags, found] : cases) {
        SceneObject& object = world.Create("object");
        object.flags = flags;
        EXPECT_EQ(SceneObjects::ByName("object").ToVector().size(), found ? 1u : 0u) << flags;
        EXPECT_EQ(SceneObjects::ByName("object", false).ToVector().size(), 1u) << flags;
        world.Destroy(&object);
        world.Frame(0.1f);
    }
    SceneObject &first = world.Create("first"), &second = world.Create("second");
    world.Create("third");
    auto all = SceneObjects::All();
    auto walk = all.begin();
    EXPECT_EQ(*walk, &first);
    world.Destroy(&second);
    world.Frame(0.1f);
    // The walk steps over second, destroyed while it stood on first.
    ++walk;
    EXPECT_EQ((*walk)->name, "third");
    world.Create("fourth");
    EXPECT_THAT(Names(all), ElementsAre("first", "third", "fourth"));
}

TEST_F(SceneObjectsTest, RootsOfAllScenes) {
    auto& root = Make<Listener>("root");
    root.Owner().Add<Listener>();
    world.Create("child", &root.GetTransform()).Add<Listener>();
    world.Create("off").SetActive(false);
    // The first scene stays open, so the roots of both are listed.
    world.OpenScene("second", "");
    world.Create("beside");
    EXPECT_THAT(Names(SceneObjects::Roots()), ElementsAre("root", "off", "beside"));
    EXPECT_THAT(Names(SceneObjects::Roots(false)), ElementsAre("root", "beside"));
    EXPECT_EQ(SceneObjects::Roots<Listener>().ToVector().size(), 2u);
    // The last false takes one component per object, so root's two listeners count once.
    EXPECT_EQ(SceneObjects::Roots<IEar>(true, false).ToVector().size(), 1u);
}

TEST_F(SceneObjectsTest, AnyPrefersWhatIsInUse) {
    EXPECT_EQ(SceneObjects::Any<Listener>(), nullptr);
    auto &inactive = Make<Listener>(), &disabled = Make<Listener>();
    inactive.Owner().SetActive(false);
    disabled.enabled = false;
    // The inactive one was made first but isn't considered by default; being disabled doesn't rule
    // a component out.
    EXPECT_EQ(SceneObjects::Any<Listener>(), &disabled);
    EXPECT_EQ(SceneObjects::Any<Listener>(true, false), &inactive); // none is enabled, so the first one
    EXPECT_EQ(SceneObjects::Any<IEar>(false, false), &disabled);
    auto& enabled = Make<Listener>();
    // With true as the second argument a disabled one is as good as an enabled one, so the first
    // is taken. With false the enabled one is preferred.
    EXPECT_EQ(SceneObjects::Any<Listener>(false, true), &disabled);
    EXPECT_EQ(SceneObjects::Any<IEar>(false, false), &enabled);
    EXPECT_EQ(SceneObjects::Any<Listener>(true, false), &enabled);
}

} // namespace
