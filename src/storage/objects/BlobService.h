#pragma once
#include "storage/objects/Auth.h"

#include <list>

namespace Orvel::ToolKit::Storage {

/// Gets, puts and deletes the files of the storage. Each call returns at once, and its callback gets the response in a
/// later frame. Nothing is tried twice. What still runs when this or the world goes is broken off, without a call.
class BlobService {
public:
    explicit BlobService(const ObjectStorageClient& client) : client(client) {}
    BlobService(const BlobService&) = delete;

    // These take the path as it is. For the first four an empty file is a failure.
    void GetTextBlob(TextCallback callback, const std::string& resourcePath);
    template<class T> void GetJsonBlob(DataCallback<T> callback, const std::string& resourcePath) {
        Get(resourcePath, [=](RestRequest& request) { request.ParseJson<T>(callback); });
    }
    template<class T> void GetJsonArrayBlob(DataCallback<std::vector<T>> callback, const std::string& resourcePath) {
        Get(resourcePath, [=](RestRequest& request) { request.ParseJsonArray<T>(callback); });
    }
    template<class T> void GetXmlBlob(DataCallback<T> callback, const std::string& resourcePath) {
        Get(resourcePath, [=](RestRequest& request) { request.ParseXML<T>(callback); });
    }
    void GetImageBlob(DataCallback<TextureRef> callback, const std::string& resourcePath);
    void GetAudioBlob(DataCallback<AudioClipRef> callback, const std::string& resourcePath);

    // These pass it through CheckPath.
    void GetAssetBundle(DataCallback<AssetBundleRef> callback, const std::string& resourcePath,
                        const Corvane::BundleWish& wish = {});
    void GetBlob(DataCallback<Bytes> callback, const std::string& resourcePath);
    /// The caller sends it, and completes it with RestRequest::GetAssetBundle.
    Auth::Request GetAssetBundleRequest(const std::string& resourcePath, Corvane::Hash128 hash, std::uint32_t crc);

    /// Into the folder `resourcePath`, under the last part of `filename`.
    void PutBlob(TextCallback callback, Bytes bytes, const std::string& resourcePath, const std::string& filename,
                 std::string contentType, Method method = Method::PUT);
    // The same, always with PUT.
    void PutTextBlob(auto&&... arguments) { PutBlob(arguments..., Method::PUT); }
    void PutImageBlob(auto&&... arguments) { PutBlob(arguments..., Method::PUT); }
    void PutAudioBlob(auto&&... arguments) { PutBlob(arguments..., Method::PUT); }
    void PutAssetBundle(auto&&... arguments) { PutBlob(arguments..., Method::PUT); }
    void DeleteBlob(TextCallback callback, const std::string& resourcePath, const std::string& filename);

    /// With runs of "/" halved, and none at either end. An empty path is an error line.
    static std::string CheckPath(std::string path);

private:
    using Completion = std::function<void(RestRequest&)>;
    void Get(const std::string& resourcePath, Completion complete);
    void Start(Auth::Request request, Completion complete);

    const ObjectStorageClient& client;
    std::list<Auth::Request> running;
};
using IBlobService = BlobService;

} // namespace Orvel::ToolKit::Storage
