/*
 * Declares free functions that pass a path and a callback to the loader given to Initialize. The
 * JSON and XML loads are templates and so are defined here; they reach the loader through
 * Detail::Note, as the functions in the source file do. GetAssetBundleRequest returns its result,
 * while the other loads answer through their callback.
 */
#pragma once
#include "storage/IFileLoader.h"

/// The file loader for code that has no container. Each call notes who asks, and throws NullReference before
/// Initialize.
namespace Orvel::ToolKit::Storage::FileLoader {

// Serves the log alone: the value goes to Note and isn't handed to the loader, so it doesn't
// change what is loaded.
enum class LoadSet { Default = 0, SHELL = 1, AUDIO_LOADER = 5, CROSS_PROMO = 6 };
ENUM_NAMES(LoadSet, Default, SHELL, AUDIO_LOADER, CROSS_PROMO)

/// Nobody calls the functions below after it has gone.
void Initialize(IFileLoader& loader);

namespace Detail {
// Declared in the header because the templates below call it. It returns the loader or throws, so
// its result needs no null check.
IFileLoader& Note(std::string_view operation, LoadSet loadSet, const std::string& path, std::string_view caching = {});
}

void GetTextBlob(LoadSet loadSet, TextCallback callback, const std::string& resourcePath);
// T has to be written out when the callback is a lambda, because it can't be deduced from one.
template<class T> void GetJsonBlob(LoadSet loadSet, DataCallback<T> callback, const std::string& resourcePath) {
    Detail::Note("GetJsonBlob<T>", loadSet, resourcePath).LoadJsonBlob<T>(resourcePath, std::move(callback));
}
template<class T>
void GetJsonArrayBlob(LoadSet loadSet, DataCallback<std::vector<T>> callback, const std::string& resourcePath) {
    Detail::Note("GetJsonArrayBlob<T>", loadSet, resourcePath).LoadJsonArrayBlob<T>(resourcePath, std::move(callback));
}
template<class T> void GetXmlBlob(LoadSet loadSet, DataCallback<T> callback, const std::string& resourcePath) {
    Detail::Note("GetXmlBlob<T>", loadSet, resourcePath).LoadXmlBlob<T>(resourcePath, std::move(callback));
}
void GetImageBlob(LoadSet loadSet, DataCallback<TextureRef> callback, const std::string& resourcePath);
void GetAudioBlob(LoadSet loadSet, DataCallback<AudioClipRef> callback, const std::string& resourcePath);
void GetBlob(LoadSet loadSet, DataCallback<Bytes> callback, const std::string& resourcePath);

void GetAssetBundle(LoadSet loadSet, DataCallback<AssetBundleRef> callback, const std::string& resourcePath);
void GetAssetBundle(LoadSet loadSet, DataCallback<AssetBundleRef> callback, const std::string& resourcePath,
                    std::uint32_t crc);
void GetAssetBundle(LoadSet loadSet, DataCallback<AssetBundleRef> callback, const std::string& resourcePath,
                    const Corvane::BundleCacheKey& cacheKey, std::uint32_t crc);
std::unique_ptr<RestRequest> GetAssetBundleRequest(LoadSet loadSet, const std::string& resourcePath,
                                                   Corvane::Hash128 hash, std::uint32_t crc);

} // namespace Orvel::ToolKit::Storage::FileLoader
