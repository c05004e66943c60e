#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/bundles/BundleCache.h"

namespace Corvane {

class Atlas;

/// Content that has come from elsewhere. What it refers to is looked for in it alone, and it can't run anything
/// (BundleTypes.h). It stays until it is unloaded or the world ends; keep it as a `Ref`.
///
///     AssetHandle<SceneObject> icon = co_await bundle->Load<SceneObject>("otter");
///     if (icon) world->Copy(*icon);
class AssetBundle final : public Object {
public:
    /// Its name is what error lines call it. Each needs a file of its own: two of one file would share their assets.
    /// If the file is kept in the cache, a load that finds it damaged removes it from there.
    static AssetBundle& Make(BundleFilePtr file, std::string name, std::optional<CachedAssetBundle> keptAs = {});
    ~AssetBundle() override;

    /// A template, clip, script, picture or sound, in a later frame; it is read and decoded on worker threads. The
    /// handle is empty when there is none of that name, when the bundle was unloaded meanwhile, and, after an error
    /// line that says why, when it is damaged or refused. What is loaded stays at least as long as the bundle.
    template<class T> Task<AssetHandle<T>> Load(std::string address) { return LoadFrom<T>(this, std::move(address)); }

    enum class Loaded {
        Keep,   // for as long as a handle or a copy holds it
        Destroy // at the end of this frame; copies stay, but their pictures draw nothing and their clips are gone
    };
    /// Ends the bundle at once, and says what becomes of all that was loaded from it.
    void Unload(Loaded loaded);

private:
    AssetBundle();
    template<class T> friend T* Build();

    template<class T> static Task<AssetHandle<T>> LoadFrom(Ref<AssetBundle> bundle, std::string address) {
        const AssetHold hold = co_await Fetch(bundle, Assets::TypeFor<T>(), std::move(address));
        T* asset = hold.Origin() ? FindOn<T>(Assets::AssetOf(hold)) : nullptr;
        co_return asset ? AssetHandle<T>(*asset, hold) : AssetHandle<T>();
    }
    static Task<AssetHold> Fetch(Ref<AssetBundle> bundle, const TypeInfo* type, std::string address);
    Task<> ReadPictures();
    void Refuse(const std::exception& error);

    BundleFilePtr file;
    std::optional<CachedAssetBundle> keptAs;
    std::unique_ptr<Atlas> atlas; // from the first load on
    std::map<AssetOrigin*, AssetHold> holds;
};

} // namespace Corvane
