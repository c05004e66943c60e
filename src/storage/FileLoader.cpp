/*
 * Forwards free function calls to the file loader that Initialize stored for the current world.
 * Each load goes through Note first, which writes the log line and then returns that loader, so
 * logging and the check for a missing loader sit in one place.
 */
#include "storage/FileLoader.h"

#include "corvane/core/PerWorld.h"
#include "storage/Debug.h"

namespace Orvel::ToolKit::Storage::FileLoader {

using namespace Corvane;
using Detail::Note;

namespace {
// Doesn't own the loader; a second Initialize simply replaces the pointer.
struct Facade {
    IFileLoader* fileLoader = nullptr;
};
} // namespace

void Initialize(IFileLoader& loader) { PerWorld<Facade>().fileLoader = &loader; }

IFileLoader& Detail::Note(std::string_view operation, LoadSet loadSet, const std::string& path,
                          std::string_view caching) {
    // Written before the check below, so a call that comes too early still leaves its note. For
    // GetBlob on a/b.bin the line starts with "FileLoader:GetBlob() LoadSet: " and ends with ";
    // Path: a/b.bin" and the caching text, if there is one.
    Debug::Log("FileLoader:", operation, "() LoadSet: ", loadSet, "; Path: ", path, caching);
    if (IFileLoader* loader = PerWorld<Facade>().fileLoader) return *loader;
    throw NullReference("FileLoader isn't initialized");
}

void GetTextBlob(LoadSet loadSet, TextCallback callback, const std::string& resourcePath) {
    Note("GetTextBlob", loadSet, resourcePath).LoadTextBlob(resourcePath, std::move(callback));
}

void GetImageBlob(LoadSet loadSet, DataCallback<TextureRef> callback, const std::string& resourcePath) {
    Note("GetImageBlob", loadSet, resourcePath).LoadImageBlob(resourcePath, std::move(callback));
}

void GetAudioBlob(LoadSet loadSet, DataCallback<AudioClipRef> callback, const std::string& resourcePath) {
    Note("GetAudioBlob", loadSet, resourcePath).LoadAudioBlob(resourcePath, std::move(callback));
}

void GetBlob(LoadSet loadSet, DataCallback<Bytes> callback, const std::string& resourcePath) {
    Note("GetBlob", loadSet, resourcePath).LoadByteBlob(resourcePath, std::move(callback));
}

void GetAssetBundle(LoadSet loadSet, DataCallback<AssetBundleRef> callback, const std::string& resourcePath) {
    Note("GetAssetBundle", loadSet, resourcePath).LoadAssetBundle(resourcePath, std::move(callback));
}

void GetAssetBundle(LoadSet loadSet, DataCallback<AssetBundleRef> callback, const std::string& resourcePath,
                    std::uint32_t crc) {
    // Passes a default key to the overload below, which does the logging, so one call leaves one
    // note here.
    GetAssetBundle(loadSet, std::move(callback), resourcePath, BundleCacheKey(), crc);
}

void GetAssetBundle(LoadSet loadSet, DataCallback<AssetBundleRef> callback, const std::string& resourcePath,
                    const BundleCacheKey& cacheKey, std::uint32_t crc) {
    // CachingText returns a temporary string that lives to the end of this statement, so the view
    // Note takes of it stays valid throughout the call.
    Note("GetAssetBundle", loadSet, resourcePath, CachingText(cacheKey, crc))
        .LoadAssetBundle(resourcePath, cacheKey, crc, std::move(callback));
}

std::unique_ptr<RestRequest> GetAssetBundleRequest(LoadSet loadSet, const std::string& resourcePath, Hash128 hash,
                                                   std::uint32_t crc) {
    return Note("GetAssetBundle", loadSet, resourcePath, CachingText(hash, crc))
        .CreateAssetBundleRequest(resourcePath, hash, crc);
}

} // namespace Orvel::ToolKit::Storage::FileLoader
