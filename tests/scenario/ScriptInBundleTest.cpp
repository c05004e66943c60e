/*
 * Loads objects with a ScenarioPlayer from asset bundles made in the test, and checks what their
 * scripts can reach. A copy of the bundle's object is placed under an object of the program that
 * has children of the same names, so that a wrong search would find the wrong one. A second test
 * checks which component types a bundle is refused.
 */
#include "corvane/bundles/BundleFixture.h"
#include "scenario/ScenarioTypes.h"
#include "scenario/player/ScenarioPlayer.h"

namespace Orvel::ToolKit::Scenario {
namespace {

using namespace Corvane;

class ScriptInBundleTest : public BundleTest {
protected:
    ScriptInBundleTest() { RegisterScenarioTypes(); }
};

TEST_F(ScriptInBundleTest, ItComputesAndFindsOnlyTheObjectsOfItsBundle) {
    AssetBundle& bundle = TestBundle::Make(
        {{"icon.json", R"({"name": "icon", "components": [{"type": "ScenarioPlayer", "SourceCode": "dance"}],
                           "children": [{"name": "arm", "children": [{"name": "hand"}, {"name": "Lid"}]}]})"},
         {"dance.json", R"({"Lines": ["[steps]$ := 3"],
                            "Objects": {"_patches": ["arm", "Counter", "1☺", "1☺Till", "hand", "1☺Lid"]}})"}});
    // Till, hand and Lid exist here as well, next to the icon, to compete with the bundle's own
    // objects.
    SceneObject& counter = world.Create("Counter");
    for (const char* own : {"Till", "hand", "Lid"}) world.Create(own, &counter.GetTransform());
    SceneObject& icon = world.Copy(*Load(bundle, "icon"), &counter.GetTransform());
    ScenarioPlayer& player = *icon.Get<ScenarioPlayer>();
    int finished = 0;
    player.OnScenarioFinish.Add(this, [&](ScenarioPlayer&) { ++finished; });
    Run(0.1f);
    EXPECT_EQ(finished, 1);

    const SerializableObjectArray& objects = player.SourceCode->Objects;
    EXPECT_EQ(objects.Get(0, &icon), world.FindByPath("arm"));
    // These paths lead to the icon's parent or to a child of it, outside the bundle's object, and
    // give null.
    for (std::size_t outside : {1, 2, 3}) EXPECT_EQ(objects.Get(outside, &icon), nullptr) << outside;
    EXPECT_EQ(objects.Get(4, &icon), world.FindByPath("arm/hand")) << "not the program's object of that name";
    // One step up would reach the program's Lid, but the one inside the icon is found.
    EXPECT_EQ(objects.Get(5, &icon), world.FindByPath("arm/Lid"));
}

TEST_F(ScriptInBundleTest, OnlyThePlayerMayComeFromABundle) {
    for (const std::string type : {"Scenario", "GameObjectGroup"}) {
        EXPECT_FALSE(
            Load(TestBundle::Make({{"a.json", R"({"name": "a", "components": [{"type": ")" + type + "\"}]}"}}), "a"));
        EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::EndsWith("may not make the component " + type)));
    }
}

} // namespace
} // namespace Orvel::ToolKit::Scenario
