#include "storage/objects/BlobService.h"

#include "storage/Debug.h"

namespace Orvel::ToolKit::Storage {

using namespace Corvane;

namespace {

using Running = std::list<Auth::Request>;

/// The list is only touched after a wait that has come to its end, which that of a request that has gone never does.
Task<> Exchange(Running* running, Running::iterator place, std::function<void(RestRequest&)> complete) {
    co_await (*place)->Send();
    const Auth::Request request = std::move(*place);
    running->erase(place);
    complete(*request);
}

std::string ReplaceRuns(std::string_view path, std::string_view run) {
    std::string shorter;
    for (; !path.empty(); path.remove_prefix(path.starts_with(run) ? run.size() : 1)) shorter += path.front();
    return shorter;
}

std::string Below(const std::string& folder, const std::string& name) {
    return folder.empty() ? name : folder + "/" + name;
}

} // namespace

BlobService ObjectStorageClient::CreateBlobService() const { return BlobService(*this); }

void BlobService::Start(Auth::Request request, Completion complete) {
    Exchange(&running, running.insert(running.end(), std::move(request)), std::move(complete)).Forget();
}

void BlobService::Get(const std::string& resourcePath, Completion complete) {
    Start(Auth::GetAuthorizedStorageRequest(client, resourcePath), std::move(complete));
}

void BlobService::GetTextBlob(TextCallback callback, const std::string& resourcePath) {
    Get(resourcePath, [=](RestRequest& request) { request.GetText(callback, true); });
}

// Without a callback no texture, clip or bundle is made: nobody would ever free it.

void BlobService::GetImageBlob(DataCallback<TextureRef> callback, const std::string& resourcePath) {
    Start(Auth::GetAuthorizedStorageRequestTexture(client, resourcePath), [=](RestRequest& request) {
        if (callback) request.GetTexture(callback);
    });
}

void BlobService::GetAudioBlob(DataCallback<AudioClipRef> callback, const std::string& resourcePath) {
    Start(Auth::GetAuthorizedStorageRequestAudioClip(client, resourcePath), [=](RestRequest& request) {
        if (callback) request.GetAudioClip(callback);
    });
}

void BlobService::GetAssetBundle(DataCallback<AssetBundleRef> callback, const std::string& resourcePath,
                                 const BundleWish& wish) {
    Start(Auth::GetAuthorizedStorageRequestAssetBundle(client, CheckPath(resourcePath), wish),
          [=](RestRequest& request) {
              if (callback) request.GetAssetBundle(callback);
          });
}

void BlobService::GetBlob(DataCallback<Bytes> callback, const std::string& resourcePath) {
    Auth::Request request = Auth::GetAuthorizedStorageRequest(client, CheckPath(resourcePath));
    request->Request->question.limits.bytes = WebLimits::FileBytes;
    Start(std::move(request), [=](RestRequest& ended) { ended.GetBytes(callback); });
}

Auth::Request BlobService::GetAssetBundleRequest(const std::string& resourcePath, Hash128 hash, std::uint32_t crc) {
    return Auth::GetAuthorizedStorageRequestAssetBundle(client, CheckPath(resourcePath), {hash, crc});
}

void BlobService::PutBlob(TextCallback callback, Bytes bytes, const std::string& resourcePath,
                          const std::string& filename, std::string contentType, Storage::Method method) {
    const std::string name = filename.substr(filename.rfind('/') + 1);
    Auth::Request request = Auth::CreateAuthorizedStorageRequest(client, method, Below(resourcePath, name));
    request->AddBody(std::move(bytes), std::move(contentType));
    Start(std::move(request), [=](RestRequest& ended) { ended.Result(callback); });
}

void BlobService::DeleteBlob(TextCallback callback, const std::string& resourcePath, const std::string& filename) {
    Start(Auth::CreateAuthorizedStorageRequest(client, Storage::Method::DELETE, Below(resourcePath, filename)),
          [=](RestRequest& request) { request.Result(callback); });
}

std::string BlobService::CheckPath(std::string path) {
    path = ReplaceRuns(ReplaceRuns(path, "//"), "///");
    if (path.starts_with('/')) path.erase(0, 1);
    if (path.ends_with('/')) path.pop_back();
    if (path.empty()) Debug::LogError("BlobService: error in path. it is empty.");
    return path;
}

} // namespace Orvel::ToolKit::Storage
