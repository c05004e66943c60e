#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Task.h"
#include "corvane/core/Waits.h"

#include <functional>
#include <map>
#include <memory>

namespace Corvane {

class SceneObject;

/// Keeps an asset loaded. When the last handle of an address has gone, the asset goes, too.
template<class T> class AssetHandle {
public:
    AssetHandle() = default;
    AssetHandle(T& asset, std::shared_ptr<void> use) : asset(&asset), use(std::move(use)) {}
    T* operator->() const { return &*asset; }
    T& operator*() const { return *asset; }
    explicit operator bool() const { return asset.IsAlive(); }
    void Release() { *this = {}; }

private:
    Ref<T> asset;
    std::shared_ptr<void> use;
};

/// Everything that is loaded by address. An address is the path of a file below `assets/` without its ending
/// ("templates/Plate", "settings/Levels"), or, for a picture or sound, its name. What the type says decides where it is
/// looked for: scene objects and components mean templates.
class Assets {
public:
    /// Loads it, if it isn't yet, and keeps it for good. Throws an Error that names the address.
    template<class T> static T& Get(const std::string& address) { return As<T>(address, Find(address, TypeFor<T>())); }

    /// The same in a later frame, and only as long as the handle lives.
    template<class T> static Task<AssetHandle<T>> Load(std::string address) {
        co_await NextFrame();
        Entry& entry = Open(address, TypeFor<T>());
        co_return AssetHandle<T>(As<T>(address, *entry.asset), entry.Use());
    }
    static bool Has(const std::string& address);

    /// The addresses that `assets/labels.json` lists under a label, in its order.
    static std::vector<std::string> WithLabel(const std::string& label);

    /// How a kind of asset is loaded, for what isn't a template or a settings file. The loader returns null when there
    /// is none of that name.
    using Loader = std::function<Asset*(const std::string& address)>;
    template<class T> static void SetLoader(Loader loader) { loaders[&TypeOf<T>()] = std::move(loader); }

    /// For references in data: the asset of a class, null standing for any component. It stays loaded.
    static Object& Find(const std::string& address, const TypeInfo* wanted);

    /// The world does so when it ends.
    static void UnloadAll();

private:
    template<class T> static const TypeInfo* TypeFor() {
        if constexpr (std::derived_from<T, Asset>)
            return &TypeOf<T>();
        else
            return nullptr;
    }
    template<class T> static T& As(const std::string& address, Object& found);
    struct Entry {
        Ref<Object> asset;
        std::weak_ptr<void> use; // one count for all handles
        bool stays = false, loading = false;
        std::shared_ptr<void> Use();
    };
    static Entry& Open(const std::string& address, const TypeInfo* wanted);
    static Object& LoadTemplate(const std::string& address);
    static Object& LoadAsset(const std::string& address, const TypeInfo& type);

    static std::map<std::pair<const TypeInfo*, std::string>, Entry> loaded;
    static std::map<const TypeInfo*, Loader> loaders;
};

[[noreturn]] void ThrowWrongAsset(const std::string& address, std::string_view wanted);

} // namespace Corvane

#include "corvane/scene/SceneObject.h"

template<class T> T& Corvane::Assets::As(const std::string& address, Object& found) {
    if (T* asset = FindOn<T>(found)) return *asset;
    ThrowWrongAsset(address, NameOf<T>());
}
