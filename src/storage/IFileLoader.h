#pragma once
#include "storage/objects/BlobService.h"

namespace Orvel::ToolKit {
class ILog;
}

namespace Orvel::ToolKit::Storage {

/// The cache key of bundles whose every version has an address of its own.
inline constexpr Corvane::Hash128 FixedCacheHash{1, 1, 1, 1};

/// The one door to the files in the maker's storage, by their paths in its container. Main thread only.
///
///     fileLoader.LoadTextBlob("app-config/release/list.json", [self = Ref(this)](const RestResponse& response) {
///         if (self && !response.IsError) self->Take(response.Content);
///     });
///
/// Each call is an exchange of its own, tried once. Its callback runs once, in a later frame, unless the loader has
/// gone by then; a caller that may go before the loader has to look for that itself: a scene object by a Ref, a
/// service by LifeOf. It still has to free a texture, clip or bundle that comes too late.
class FileLoaderImpl {
public:
    explicit FileLoaderImpl(IObjectStorageAccountProvider& accountProvider);

    // For these four an empty file is a failure. T is a registered record.
    void LoadTextBlob(const std::string& resourcePath, TextCallback onLoaded);
    template<class T> void LoadJsonBlob(const std::string& resourcePath, DataCallback<T> onLoaded) {
        Note("GetJsonBlob<T>()", resourcePath);
        blobService.GetJsonBlob<T>(std::move(onLoaded), resourcePath);
    }
    template<class T> void LoadJsonArrayBlob(const std::string& resourcePath, DataCallback<std::vector<T>> onLoaded) {
        Note("GetJsonArrayBlob<T>()", resourcePath);
        blobService.GetJsonArrayBlob<T>(std::move(onLoaded), resourcePath);
    }
    template<class T> void LoadXmlBlob(const std::string& resourcePath, DataCallback<T> onLoaded) {
        Note("GetXmlBlob<T>()", resourcePath);
        blobService.GetXmlBlob<T>(std::move(onLoaded), resourcePath);
    }
    void LoadByteBlob(const std::string& resourcePath, DataCallback<Bytes> onLoaded);

    // The receiver destroys the texture or the clip, which comes from a WAV file.
    void LoadImageBlob(const std::string& resourcePath, DataCallback<TextureRef> onLoaded);
    void LoadAudioBlob(const std::string& resourcePath, DataCallback<AudioClipRef> onLoaded);

    // The receiver unloads the bundle. A `crc` of 0 checks nothing.
    void LoadAssetBundle(const std::string& resourcePath, DataCallback<AssetBundleRef> onLoaded);
    void LoadAssetBundle(const std::string& resourcePath, std::uint32_t crc, DataCallback<AssetBundleRef> onLoaded);
    /// From the cache, or else into it: under a version, a hash, or a name with a hash.
    void LoadAssetBundle(const std::string& resourcePath, const Corvane::BundleCacheKey& cacheKey, std::uint32_t crc,
                         DataCallback<AssetBundleRef> onLoaded);
    /// The caller sends it, and completes it with RestRequest::GetAssetBundle.
    std::unique_ptr<RestRequest> CreateAssetBundleRequest(const std::string& resourcePath, Corvane::Hash128 hash,
                                                          std::uint32_t crc);

private:
    void Note(std::string_view operation, const std::string& resourcePath, std::string_view caching = {});

    ILog& logger;
    ObjectStorageClient storageClient;
    BlobService blobService;
};
using IFileLoader = FileLoaderImpl;

/// What a line of the log says of a bundle's caching: "; Hash: ...; CRC: 0".
std::string CachingText(const Corvane::BundleCacheKey& cacheKey, std::uint32_t crc);

} // namespace Orvel::ToolKit::Storage
