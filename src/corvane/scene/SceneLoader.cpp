/*
 * Loads scenes as tasks that wait for a frame between closing the old scenes and making the new
 * one. The file is read before anything is closed, so an unreadable one changes nothing.
 * `SceneReader` then makes the objects, and `Begin` binds, injects and wakes them.
 */
#include "corvane/scene/SceneLoader.h"

#include "corvane/assets/Content.h"
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"
#include "corvane/scene/SceneReader.h"
#include "corvane/scene/World.h"

#include <nlohmann/json.hpp>

namespace Corvane {

void SceneLoader::Begin(Scene& scene, const std::vector<SceneObject*>& roots) {
    scene.container = std::make_unique<Container>(world->container.get());
    for (SceneObject* root : roots)
        for (auto* installer : root->GetAllInChildren<ISceneInstaller>(Search::InactiveToo))
            installer->InstallBindings(*scene.container);
    // Only after all installers have run, so that a service may depend on what any of them binds.
    scene.container->BuildEagerServices();
    for (SceneObject* root : roots) scene.container->Inject(*root);
    world->Rouse(roots);
    scene.container->Initialize();
}

Task<Scene*> SceneLoader::Load(std::string name, Mode mode) {
    std::string path = "scenes/" + name + ".json";
    Json objects = Content::ReadJson(path);
    AssetHold ofFormerScenes = Assets::HoldAll();
    if (mode == Mode::InPlaceOfOthers) {
        ++world->replacingLoads;
        world->CloseScenes();
    }
    // Shows after the wait whether a replacing load came later. If this one noted 1 and another
    // has since raised the count to 2, this one ends as cancelled, even if it was to open beside
    // others.
    int turn = world->replacingLoads;
    co_await NextFrame();
    if (world->IsClearingScenes()) co_await NextFrame(); // asked for between two frames: the others go with this one
    if (turn != world->replacingLoads) throw Cancelled();

    Scene& scene = world->OpenScene(name, path);
    try {
        Begin(scene, SceneReader(scene).Read(objects));
    } catch (const std::exception& error) {
        // Closes the half-made scene before the error goes on, now with the path in front.
        world->CloseScene(scene);
        throw Error(path + ": " + error.what());
    }
    OnOpened(scene, mode);
    co_return &scene;
}

Task<Scene*> SceneLoader::Load(int number, Mode mode) {
    const Json names = Content::ReadJson("scenes.json");
    if (number < 0 || std::size_t(number) >= names.size() || !names.at(std::size_t(number)).is_string())
        throw OutOfRange("scenes.json has no scene number " + std::to_string(number));
    co_return co_await Load(names.at(std::size_t(number)).get<std::string>(), mode);
}

} // namespace Corvane
