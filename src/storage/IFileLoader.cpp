/*
 * Loads files by handing each request to a blob service built on the given account provider. Each
 * load notes its operation and path at debug level, then moves the callback into the service.
 * CachingText is shared with the FileLoader functions, so both describe a bundle's version, hash
 * and CRC alike.
 */
#include "storage/IFileLoader.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Storage {

using namespace Corvane;

// A variant holds one alternative, so at most one of the tests below matches. Version 7 with a CRC
// of 0 gives "; Version: 7; CRC: 0"; if none matches, key stays empty and the CRC part stands
// alone.
std::string CachingText(const BundleCacheKey& cacheKey, std::uint32_t crc) {
    std::string key;
    if (auto* version = std::get_if<std::uint32_t>(&cacheKey)) key = Format("; Version: {0}", *version);
    if (auto* hash = std::get_if<Hash128>(&cacheKey)) key = "; Hash: " + hash->ToText();
    if (auto* cached = std::get_if<CachedAssetBundle>(&cacheKey)) key = "; CachedAssetBundle: " + cached->ToText();
    return Format("{0}; CRC: {1}", key, crc);
}

// The blob service is created from the client, so the class has to declare storageClient before
// blobService: members are initialised in the order of their declaration.
FileLoaderImpl::FileLoaderImpl(IObjectStorageAccountProvider& accountProvider)
    : logger(LogFactory::CreateFor<FileLoaderImpl>()),
      storageClient(accountProvider),
      blobService(storageClient.CreateBlobService()) {}

// Expects the operation with its brackets, as in "GetBlob()", unlike the note of the FileLoader
// functions, which adds them itself.
void FileLoaderImpl::Note(std::string_view operation, const std::string& resourcePath, std::string_view caching) {
    logger.Debug("FileLoader:{0}; Path: {1}{2}", operation, resourcePath, caching);
}

void FileLoaderImpl::LoadTextBlob(const std::string& resourcePath, TextCallback onLoaded) {
    Note("LoadTextBlob()", resourcePath);
    blobService.GetTextBlob(std::move(onLoaded), resourcePath);
}

void FileLoaderImpl::LoadByteBlob(const std::string& resourcePath, DataCallback<Bytes> onLoaded) {
    // The log calls this GetBlob(), not LoadByteBlob(); look for that name when tracing a load.
    Note("GetBlob()", resourcePath);
    blobService.GetBlob(std::move(onLoaded), resourcePath);
}

void FileLoaderImpl::LoadImageBlob(const std::string& resourcePath, DataCallback<TextureRef> onLoaded) {
    Note("GetImageBlob()", resourcePath);
    blobService.GetImageBlob(std::move(onLoaded), resourcePath);
}

void FileLoaderImpl::LoadAudioBlob(const std::string& resourcePath, DataCallback<AudioClipRef> onLoaded) {
    Note("GetAudioBlob()", resourcePath);
    blobService.GetAudioBlob(std::move(onLoaded), resourcePath);
}

void FileLoaderImpl::LoadAssetBundle(const std::string& resourcePath, DataCallback<AssetBundleRef> onLoaded) {
    Note("GetAssetBundle()", resourcePath);
    blobService.GetAssetBundle(std::move(onLoaded), resourcePath);
}

void FileLoaderImpl::LoadAssetBundle(const std::string& resourcePath, std::uint32_t crc,
                                     DataCallback<AssetBundleRef> onLoaded) {
    // Goes through the keyed overload with a default key, so the CRC reaches both the note and the
    // service.
    LoadAssetBundle(resourcePath, BundleCacheKey(), crc, std::move(onLoaded));
}

void FileLoaderImpl::LoadAssetBundle(const std::string& resourcePath, const BundleCacheKey& cacheKey, std::uint32_t crc,
                                     DataCallback<AssetBundleRef> onLoaded) {
    const bool isVersion = std::holds_alternative<std::uint32_t>(cacheKey);
    Note(isVersion ? "GetAssetBundle(" : "GetAssetBundle()", resourcePath, CachingText(cacheKey, crc));
    blobService.GetAssetBundle(std::move(onLoaded), resourcePath, {cacheKey, crc});
}

std::unique_ptr<RestRequest> FileLoaderImpl::CreateAssetBundleRequest(const std::string& resourcePath, Hash128 hash,
                                                                      std::uint32_t crc) {
    Note("GetAssetBundle()", resourcePath, CachingText(hash, crc));
    return blobService.GetAssetBundleRequest(resourcePath, hash, crc);
}

} // namespace Orvel::ToolKit::Storage
