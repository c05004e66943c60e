/*
 * Loads assets, copies of templates and scenes through the provider services and checks who keeps
 * them alive. Each load gives an entity that holds the loaded object until it is disposed. The
 * content is written to files by the constructor, and "labels.json" groups paths under names.
 * Await runs frames for a moment and gives the task's result, or an empty one if the task isn't
 * done.
 */
#include "framework/assets/AssetProvider.h"

#include "corvane/ContentFixture.h"
#include "corvane/core/Register.h"
#include "corvane/scene/World.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct Recipe : Asset {
    FIELDS(Recipe, minutes)
    int minutes = 0;
};

class AssetProviderTest : public ContentTest {
protected:
    AssetProviderTest() {
        Register<Recipe>();
        WriteContent("recipes/Soup.json", R"({"minutes": 20})");
        WriteContent("recipes/Salad.json", R"({"minutes": 5})");
        WriteContent("templates/Plate.json", R"({"name": "Plate", "position": [1, 2]})");
        WriteContent("scenes/Kitchen.json", R"([{"name": "oven"}])");
        WriteContent("scenes/Garden.json", R"([{"name": "tree"}])");
        // "recipes/Burnt" has no file, so "menu" has a gap in the middle, and "nothing" is a label
        // without content.
        WriteContent("labels.json", R"({"menu": ["recipes/Soup", "recipes/Burnt", "recipes/Salad"],
                                        "tableware": ["templates/Plate"], "nothing": []})");
    }
    Container& Bound() {
        BindAssetProvider(*world.container);
        return *world.container;
    }
    template<class T> static T Await(Task<T> task) {
        Run(0.2f);
        if (task.Status() == TaskStatus::Done) return *task.State()->value;
        // The failure is expected here, so the task is marked as observed and the test sees an
        // empty result instead of an exception.
        task.State()->observed = true;
        return {};
    }

    // Members are initialised in the order of their declaration, and before the constructor's
    // body. The container must come first because the three below are resolved from it.
    Container& container = Bound();
    AssetProviderService& loader = container.Resolve<AssetProviderService>();
    SceneProviderService& scenes = container.Resolve<SceneProviderService>();
    AssetFactory& factory = container.Resolve<AssetFactory>();
};

TEST_F(AssetProviderTest, AnAssetStaysUntilItsEntityIsDisposed) {
    EntityPtr<Recipe> soup = Await(loader.Load<Recipe>("recipes/Soup"));
    // A single load by label takes the first path of the label, here the same soup as above.
    EntityPtr<Recipe> again = Await(loader.Load<Recipe>(AssetLabel("menu")));
    ASSERT_TRUE(soup && again);
    EXPECT_EQ(soup->Value()->minutes, 20);
    EXPECT_EQ(soup->Value(), again->Value());
    soup->Dispose();
    // Disposing an entity twice counts once. If it counted twice, the asset would be gone although
    // the second entity still holds it.
    soup->Dispose();
    Run(0.1f);
    EXPECT_TRUE(again->Value());
    again->Dispose();
    Run(0.1f);
    EXPECT_FALSE(again->Value());
}

TEST_F(AssetProviderTest, AGroupKeepsItsOrderAndTheRestOfIt) {
    // The path that fails keeps its place as an entity without a value and reports one error, so
    // positions in the group still match those in the label.
    auto group = Await(loader.LoadGroup<Recipe>(AssetLabel("menu")));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("recipes/Burnt")));
    ASSERT_EQ(group.size(), 3u);
    EXPECT_EQ(group[0]->Value()->minutes, 20);
    EXPECT_FALSE(group[1]->Value());
    EXPECT_EQ(group[2]->Value()->minutes, 5);
    EXPECT_THAT(Await(loader.LoadGroup<Recipe>(AssetLabel("nothing"))), IsEmpty());

    Ref<Recipe> soup = group[0]->Value(), salad = group[2]->Value();
    AssetContext context;
    context.RegisterRange(group);
    // The first entity is now registered twice, and disposing the context must cope with that. The
    // two Refs don't keep the assets alive; they show that these are gone.
    context.Register(group[0]);
    context.Dispose();
    Run(0.1f);
    EXPECT_FALSE(soup || salad);
}

TEST_F(AssetProviderTest, WhatCantBeLoadedFailsTheTask) {
    EXPECT_FALSE(Await(loader.Load<Recipe>("recipes/Burnt")));
    // A label without paths fails a single load, whereas a group load of it gives an empty list.
    EXPECT_FALSE(Await(loader.Load<Recipe>(AssetLabel("nothing"))));
    EXPECT_FALSE(Await(factory.Instantiate("templates/Cup")));
    EXPECT_FALSE(Await(scenes.LoadSceneAsync("Cellar", SceneLoader::Mode::BesideOthers)));
}

TEST_F(AssetProviderTest, ACopyBelongsToItsParentUntilItIsDisposed) {
    Transform& table = world.Create("table").GetTransform();
    table.SetPosition({10, 0});
    auto plate = Await(factory.Instantiate("templates/Plate", &table));
    auto other = Await(factory.Instantiate(AssetLabel("tableware")));
    ASSERT_TRUE(plate && other);
    // The template's position counts from the parent: (10, 0) and (1, 2) give (11, 2).
    EXPECT_EQ(plate->Value()->GetTransform().Position(), Vector3(11, 2));
    EXPECT_EQ(other->Value()->GetTransform().Parent(), nullptr);

    Ref<SceneObject> kept = other->Value();
    // Letting go of an entity is not disposing it: the copy stays in the scene.
    other = nullptr;
    plate->Dispose();
    Run(0.1f);
    EXPECT_FALSE(plate->Value());
    EXPECT_TRUE(kept) << "the scene owns it";

    // A parent that has been destroyed makes the call fail. It isn't treated like a parent that
    // was left out, which would put the copy at the top of the scene.
    Ref<Transform> gone = &table;
    world.Destroy(&table.Owner());
    Run(0.1f);
    EXPECT_FALSE(Await(factory.Instantiate("templates/Plate", gone)));
}

TEST_F(AssetProviderTest, DisposingASceneClosesOnlyThatOne) {
    auto kitchen = Await(scenes.LoadSceneAsync("Kitchen", SceneLoader::Mode::BesideOthers));
    ASSERT_TRUE(kitchen);
    EXPECT_TRUE(world.FindByPath("oven"));
    kitchen->Dispose();
    Run(0.1f);
    EXPECT_FALSE(world.FindByPath("oven"));

    // The entity is still held when another scene is loaded, and disposing it afterwards must not
    // close that one.
    kitchen = Await(scenes.LoadSceneAsync("Kitchen", SceneLoader::Mode::BesideOthers));
    SceneLoader::Load("Garden").Forget();
    Run(0.1f);
    kitchen->Dispose();
    Run(0.1f);
    EXPECT_TRUE(world.FindByPath("tree"));
}

TEST_F(AssetProviderTest, ASceneThatIsNotActivatedLeavesTheOpenOneAlone) {
    using enum SceneLoader::Mode;
    ASSERT_TRUE(Await(scenes.LoadSceneAsync("Garden", InPlaceOfOthers)));
    // The last argument puts off the activation. A load that fails or isn't activated yet leaves
    // the garden open, though the mode is to replace it.
    EXPECT_FALSE(Await(scenes.LoadSceneAsync("Cellar", InPlaceOfOthers, false)));
    auto kitchen = Await(scenes.LoadSceneAsync("Kitchen", InPlaceOfOthers, false));
    ASSERT_TRUE(kitchen);
    EXPECT_TRUE(world.FindByPath("tree"));
    EXPECT_FALSE(world.FindByPath("oven"));

    const Task<> opening = kitchen->Activate();
    // A second call while the scene opens does no harm, and the task of the first still completes.
    kitchen->Activate().Forget();
    Run(0.1f);
    EXPECT_EQ(opening.Status(), TaskStatus::Done);
    EXPECT_FALSE(world.FindByPath("tree"));
    EXPECT_EQ(world.FindByPath("oven")->scene, kitchen->Value().Get());
}

TEST_F(AssetProviderTest, ASceneThatIsDisposedWhileItOpensDoesNotStay) {
    auto kitchen = Await(scenes.LoadSceneAsync("Kitchen", SceneLoader::Mode::BesideOthers, false));
    kitchen->Activate().Forget();
    // No frame runs between the two calls, so the scene is disposed before it can have opened. The
    // opening must then not leave it behind, even after the last pointer to the entity is gone.
    kitchen->Dispose();
    EXPECT_THROW(kitchen->Activate().Forget(), ObjectDisposed);
    kitchen = nullptr;
    Run(0.1f);
    EXPECT_FALSE(world.FindByPath("oven"));
}

} // namespace
