/*
 * Prepares a web request that yields an asset bundle. ForFile gets two functions, one that looks
 * in the cache and one that handles a downloaded body. Both find the cache entry with EntryOf and
 * wrap the bundle file with MakerOf.
 */
#include "corvane/web/WebRequest.h"

#include "corvane/bundles/AssetBundle.h"

namespace Corvane {

// A version or hash is joined with the address, while a complete entry is taken as it is, whatever
// the address. Without a key there is no entry, and the cache is left out.
static std::optional<CachedAssetBundle> EntryOf(const BundleCacheKey& key, const std::string& url) {
    if (auto* version = std::get_if<std::uint32_t>(&key))
        return CachedAssetBundle::At(url, Hash128::OfVersion(*version));
    if (auto* hash = std::get_if<Hash128>(&key)) return CachedAssetBundle::At(url, *hash);
    if (auto* entry = std::get_if<CachedAssetBundle>(&key)) return *entry;
    return std::nullopt;
}

static std::function<Object&()> MakerOf(BundleFilePtr file, const std::string& url) {
    // No file gives an empty function, which callers can test for.
    if (!file) return {};
    // Holds its own copies of file and name, so it doesn't depend on `url` staying alive.
    return [file, name = CachedAssetBundle::At(url, {}).name]() -> Object& { return AssetBundle::Make(file, name); };
}

std::unique_ptr<WebRequest> WebRequest::ForBundle(std::string url, BundleWish wish) {
    auto fromCache = [wish](const std::string& asked) {
        const auto entry = EntryOf(wish.cacheKey, asked);
        return MakerOf(entry ? BundleCache::Read(*entry, wish.crc) : nullptr, asked);
    };
    auto fromBody = [wish](const std::string& asked, std::string_view body) {
        const auto entry = EntryOf(wish.cacheKey, asked);
        // With an entry the body goes through the cache, otherwise it is opened directly; the
        // checksum goes along both ways.
        return MakerOf(entry ? BundleCache::Store(*entry, body, wish.crc) : BundleFile::Open(body, wish.crc), asked);
    };
    return ForFile(std::move(url), BundleLimits::FileBytes, {NameOf<AssetBundle>(), fromCache, fromBody});
}

Ref<AssetBundle> WebRequest::TakeBundle() { return Take<AssetBundle>(); }

} // namespace Corvane
