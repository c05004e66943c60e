#include "framework/assets/AssetProvider.h"

#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

std::string AssetLabel::FirstAddress() const {
    std::vector<std::string> addresses = Assets::WithLabel(value);
    if (addresses.empty()) throw Error("no asset has the label \"" + value + "\"");
    return addresses.front();
}

Task<EntityPtr<Scene>> SceneProviderService::LoadSceneAsync(std::string sceneName, SceneLoader::Mode mode) {
    Ref<Scene> scene = co_await SceneLoader::Load(std::move(sceneName), mode);
    co_return std::make_shared<AssetEntity<Scene>>(*scene, [scene] {
        if (scene) world->CloseScene(*scene);
    });
}

Task<EntityPtr<SceneObject>> AssetFactory::Instantiate(std::string address, Ref<Transform> underParent) {
    AssetHandle<SceneObject> source = co_await Assets::Load<SceneObject>(std::move(address));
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
