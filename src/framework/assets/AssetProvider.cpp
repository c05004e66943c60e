/*
 * Opens scenes and copies templates, and hands out entities through which the caller gives them
 * back. A scene entity is made first and opened by Activate, at once or later. A copy is made only
 * after its template has loaded, and its entity carries the function that destroys it.
 */
#include "framework/assets/AssetProvider.h"

#include "corvane/assets/Content.h"
#include "corvane/scene/World.h"

#include <nlohmann/json.hpp>

namespace Orvel::Template::Vizu {

using namespace Corvane;

std::string AssetLabel::FirstAddress() const {
    std::vector<std::string> addresses = Assets::WithLabel(value);
    if (addresses.empty()) throw Error("no asset has the label \"" + value + "\"");
    return addresses.front();
}

Task<> SceneEntity::Activate() {
    if (isDisposed) throw ObjectDisposed(name, "the scene \"" + name + "\" has been given back");
    if (!opening) opening = Open(shared_from_this());
    return *opening;
}

// The shared pointer is taken by value so that the entity outlives the load even if the caller
// drops it.
Task<> SceneEntity::Open(std::shared_ptr<SceneEntity> entity) {
    entity->scene = co_await SceneLoader::Load(entity->name, entity->mode);
    // A Dispose during the load found no scene to close, so it is repeated now that there is one.
    if (entity->isDisposed) entity->Dispose();
}

void SceneEntity::Dispose() {
    isDisposed = true;
    if (Ref<Scene> open = std::exchange(scene, {})) world->CloseScene(*open);
}

Task<std::shared_ptr<SceneEntity>> SceneProviderService::LoadSceneAsync(std::string sceneName, SceneLoader::Mode mode,
                                                                        bool activateOnLoad) {
    auto entity = std::make_shared<SceneEntity>(sceneName, mode);
    if (activateOnLoad)
        co_await entity->Activate();
    else
        Content::ReadJson("scenes/" + sceneName + ".json");
    co_return entity;
}

Task<EntityPtr<SceneObject>> AssetFactory::Instantiate(std::string address, Ref<Transform> underParent) {
    AssetHandle<SceneObject> source = co_await Assets::Load<SceneObject>(std::move(address));
    // A reference that is empty without being absent named a parent that went during the load; no
    // parent at all is fine.
    if (!underParent && !underParent.IsAbsent()) throw Cancelled();
    Ref<SceneObject> copy = &world->Copy(*source, underParent.Get());
    co_return std::make_shared<AssetEntity<SceneObject>>(*copy, [copy] { world->Destroy(copy.Get()); });
}

Task<EntityPtr<SceneObject>> AssetFactory::Instantiate(AssetLabel label) {
    co_return co_await Instantiate(label.FirstAddress());
}

void BindAssetProvider(Container& container) {
    container.Bind<AssetProviderService>();
    container.Bind<SceneProviderService>();
    container.Bind<AssetFactory>();
}

} // namespace Orvel::Template::Vizu
