#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/scene/SceneLoader.h"
#include "framework/assets/AssetEntity.h"

namespace Orvel::Template::Vizu {

/// A label of `assets/labels.json`: it stands for all assets there, or, where one is wanted, for the first.
struct AssetLabel {
    std::string value;

    /// Throws an Error when no asset has it.
    std::string FirstAddress() const;
};

// The services below load by address, as Assets does. A task fails when its asset can't be loaded.

class AssetProviderService {
public:
    template<class T> Corvane::Task<EntityPtr<T>> Load(std::string address) {
        Corvane::AssetHandle<T> asset = co_await Corvane::Assets::Load<T>(std::move(address));
        co_return std::make_shared<AssetEntity<T>>(*asset, [asset]() mutable { asset.Release(); });
    }
    template<class T> Corvane::Task<EntityPtr<T>> Load(AssetLabel label) {
        co_return co_await Load<T>(label.FirstAddress());
    }

    /// All assets of a label, one after another. Those that can't be loaded are logged, and their entities are empty.
    template<class T> Corvane::Task<std::vector<EntityPtr<T>>> LoadGroup(AssetLabel label) {
        std::vector<EntityPtr<T>> group;
        for (const std::string& address : Corvane::Assets::WithLabel(label.value)) {
            Corvane::Task<EntityPtr<T>> loading = Load<T>(address);
            if (co_await loading.Settled() == Corvane::TaskStatus::Failed) {
                Corvane::Log(Corvane::LogLevel::Error, Corvane::Describe(loading.State()->error));
                group.push_back(std::make_shared<AssetEntity<T>>());
            } else
                group.push_back(co_await loading);
        }
        co_return group;
    }
};

/// A scene that is open, or waits to be opened. It stays when nobody holds its entity any more.
class SceneEntity final : public IEntity, public std::enable_shared_from_this<SceneEntity> {
public:
    SceneEntity(std::string name, Corvane::SceneLoader::Mode mode) : name(std::move(name)), mode(mode) {}

    /// Absent until it is open.
    Corvane::Ref<Corvane::Scene> Value() const { return scene; }
    /// Opens it as SceneLoader::Load does; a second call gives the same task. Throws ObjectDisposed after Dispose.
    Corvane::Task<> Activate();
    /// Closes the scene: now, or as soon as it is open.
    void Dispose() override;

private:
    static Corvane::Task<> Open(std::shared_ptr<SceneEntity> entity);

    const std::string name;
    const Corvane::SceneLoader::Mode mode;
    Corvane::Ref<Corvane::Scene> scene;
    std::optional<Corvane::Task<>> opening;
    bool isDisposed = false;
};

class SceneProviderService {
public:
    /// Without `activateOnLoad` it only makes sure that the scene can be read: the open ones stay until Activate.
    Corvane::Task<std::shared_ptr<SceneEntity>> LoadSceneAsync(std::string sceneName, Corvane::SceneLoader::Mode mode,
                                                               bool activateOnLoad = true);
};

class AssetFactory {
public:
    /// A copy of a template. It isn't injected, and wakes at once if its parent is active. Disposing its entity
    /// destroys it. The template stays loaded as long as a copy is there. When the parent goes while it loads, the
    /// task is cancelled.
    Corvane::Task<EntityPtr<Corvane::SceneObject>> Instantiate(std::string address,
                                                               Corvane::Ref<Corvane::Transform> underParent = {});
    Corvane::Task<EntityPtr<Corvane::SceneObject>> Instantiate(AssetLabel label);
};

/// All three.
void BindAssetProvider(Corvane::Container& container);

} // namespace Orvel::Template::Vizu
