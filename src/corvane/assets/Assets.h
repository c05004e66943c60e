#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/assets/AssetHold.h"
#include "corvane/assets/AssetLoader.h"
#include "corvane/core/Task.h"
#include "corvane/core/Waits.h"
#include "corvane/scene/SceneObject.h"

namespace Corvane {

/// An asset, and a hold on it.
template<class T> class AssetHandle {
public:
    AssetHandle() = default;
    AssetHandle(T& asset, const AssetHold& hold) : asset(&asset), hold(hold) {}
    T* operator->() const { return &*asset; }
    T& operator*() const { return *asset; }
    explicit operator bool() const { return asset.IsAlive(); }
    void Release() { *this = {}; }

private:
    Ref<T> asset;
    AssetHold hold;
};

/// Everything that is loaded by address. An address is the path of a file below `assets/` without its ending
/// ("templates/Plate", "settings/Levels"), or, for a picture or sound, its name. What the type says decides where it is
/// looked for: scene objects and components mean templates.
///
/// An asset stays while it is held, or while the data of something that is held refers to it; then it goes at the end
/// of the frame. Handles hold, and so do an open scene, each object that came from a scene or is a copy of a template,
/// and a source that plays a sound. A `Ref` that code has set holds nothing: keep an `AssetHold(asset.origin)` with it.
class Assets {
public:
    /// Loads it now, if it isn't yet, and keeps it for good. Throws an Error that names the address: NoSuchContent
    /// when there is no such T.
    template<class T> static T& Get(const std::string& address) { return As<T>(address, Keep(address, TypeFor<T>())); }

    /// The same in a later frame, and only as long as it is held. Its files, and those that it refers to, are read and
    /// decoded on a worker thread. Loads that are ready in the same frame end in the order in which they began.
    template<class T> static Task<AssetHandle<T>> Load(std::string address, SourcePtr source = ContentSource()) {
        AssetHold hold = co_await Fetch(Key{std::move(source), TypeFor<T>(), address});
        co_return AssetHandle<T>(As<T>(address, AssetOf(hold)), hold);
    }
    static bool Has(const std::string& address);
    /// The addresses in and below a folder at which a T may be, sorted; an empty name means all. Templates and settings
    /// aren't told apart. Throws NotSupported for a kind whose loader came without a list.
    template<class T = SceneObject> static std::vector<std::string> Below(const std::string& folder) {
        return Below(folder, TypeFor<T>());
    }

    /// The addresses that `assets/labels.json` lists under a label, in its order.
    static std::vector<std::string> WithLabel(const std::string& label);

    /// How a kind of asset is loaded, and which of them the content has, for what isn't a template or a settings file.
    using Lister = std::vector<std::string> (*)();
    template<class T> static void SetLoader(AssetLoader loader, Lister lister = nullptr) {
        SetLoader(TypeOf<T>(), loader, lister);
    }

    /// Holds all that is loaded now: from the end of one scene until the next has taken what it needs of that.
    static AssetHold HoldAll();

    // For who reads data. What it refers to comes from its own source, and stays as long as its origin is held.

    /// The origin of data that is no asset itself, such as a scene.
    static AssetHold NewOrigin();
    static const AssetSource& SourceOf(const AssetHold& origin);
    /// The asset of a class, null standing for any component. In a circle of references it is still being read.
    static Object& Find(const AssetHold& referrer, const std::string& address, const TypeInfo* wanted);
    /// A template to be copied, which therefore has to be complete.
    static SceneObject& FindTemplate(const AssetHold& referrer, const std::string& address);

    // The world does so at the end of each frame, and at its own.
    static void UnloadUnheld();
    static void UnloadAll();

private:
    friend class AssetBundle;

    struct Key {
        SourcePtr source;
        const TypeInfo* type = nullptr; // null for a template
        std::string address;
    };
    struct Entry;

    template<class T> static const TypeInfo* TypeFor() {
        if constexpr (std::derived_from<T, Asset>)
            return &TypeOf<T>();
        else
            return nullptr;
    }
    template<class T> static T& As(const std::string& address, Object& found) {
        if (T* asset = FindOn<T>(found)) return *asset;
        ThrowWrongAsset(address, NameOf<T>());
    }
    [[noreturn]] static void ThrowWrongAsset(const std::string& address, std::string_view wanted);
    static void SetLoader(const TypeInfo& type, AssetLoader loader, Lister lister);
    static std::vector<std::string> Below(const std::string& folder, const TypeInfo* type);
    static Object& Keep(const std::string& address, const TypeInfo* type);
    static Task<AssetHold> Fetch(Key key);
    static Object& AssetOf(const AssetHold& hold);
    /// At the end of this frame, whoever holds it.
    static void DestroyAllFrom(const AssetSource& source);
};

} // namespace Corvane
