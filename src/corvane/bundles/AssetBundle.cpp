/*
 * A bundle loads assets out of its one file and holds each until it ends itself. Load goes through
 * Fetch, which reads the asset and the atlas pictures side by side and turns most failures into an
 * empty hold. Every bundle is listed for its world, which unloads those still there when it ends.
 */
#include "corvane/bundles/AssetBundle.h"

#include "corvane/assets/Content.h"
#include "corvane/core/Log.h"
#include "corvane/core/MainThread.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Atlas.h"

namespace Corvane {

namespace {

constexpr char AtlasFile[] = "art/atlas.json";

struct LoadedBundles {
    std::vector<Ref<AssetBundle>> all;

    ~LoadedBundles() {
        for (const Ref<AssetBundle>& bundle : all)
            if (bundle) bundle->Unload(AssetBundle::Loaded::Keep);
    }
};

} // namespace

AssetBundle::AssetBundle() = default;

AssetBundle::~AssetBundle() {
    if (atlas) atlas->LeavePagesToSprites();
}

AssetBundle& AssetBundle::Make(BundleFilePtr file, std::string name, std::optional<CachedAssetBundle> keptAs) {
    if (!file) throw InvalidOperation("the bundle " + name + " has no file");
    AssetBundle& bundle = *Build<AssetBundle>();
    bundle.file = std::move(file);
    bundle.keptAs = std::move(keptAs);
    bundle.name = std::move(name);
    std::vector<Ref<AssetBundle>>& all = PerWorld<LoadedBundles>().all;
    // Bundles that have gone read as null here, and are dropped so that the list doesn't grow with
    // each one made.
    std::erase(all, nullptr);
    all.push_back(&bundle);
    return bundle;
}

Task<> AssetBundle::ReadPictures() {
    if (!atlas && file->Has(AtlasFile)) atlas = std::make_unique<Atlas>(AtlasFile, file);
    if (!atlas) return {};
    const Task<> reading = atlas->ReadAll();
    reading.State()->observed = true; // the load may fail for another reason first
    return reading;
}

/// Each use renews an entry, so a damaged one would never expire.
void AssetBundle::Refuse(const std::exception& error) {
    Log(LogLevel::Error, "The bundle " + name + ": " + error.what());
    // Taking the entry out of keptAs makes the removal happen once, however many loads fail. The
    // worker gets its own copy, since the bundle may be gone before it runs.
    if (keptAs) WorkerThreads::Run([entry = *std::exchange(keptAs, {})] { BundleCache::Remove(entry); });
}

Task<AssetHold> AssetBundle::Fetch(Ref<AssetBundle> bundle, const TypeInfo* type, std::string address) {
    const long firstFrame = Time().frame;
    try {
        // The pictures are begun before the asset is awaited, so neither waits for the other to
        // start.
        const Task<> pictures = bundle->ReadPictures();
        const AssetHold hold = co_await Assets::Fetch(Assets::Key{bundle->file, type, address});
        co_await pictures; // or the first frame that shows one would have to wait for them
        // The bundle may have been unloaded during either wait, so it is asked again before its
        // members are touched.
        if (!bundle) co_return AssetHold();
        // The map has one hold for each origin; loading the same asset again adds none.
        bundle->holds.emplace(hold.Origin(), hold);
        co_return hold;
    } catch (const Cancelled&) {
        throw;
    } catch (const NoSuchContent&) { // what it refers to and can't find is a plain Error
    } catch (const std::exception& error) {
        if (bundle) bundle->Refuse(error);
    }
    // A failure found at once is still answered in a later frame. It waits here because a catch
    // block can't contain co_await.
    if (Time().frame == firstFrame) co_await NextFrame();
    co_return AssetHold();
}

void AssetBundle::Unload(Loaded loaded) {
    // A second call does nothing.
    if (!IsAlive()) return;
    if (loaded == Loaded::Destroy) Assets::DestroyAllFrom(*file);
    Kill();
    End();
}

} // namespace Corvane
