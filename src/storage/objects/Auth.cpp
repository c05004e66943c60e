#include "storage/objects/Auth.h"

#include "storage/Debug.h"

namespace Orvel::ToolKit::Storage::Auth {

using Corvane::WebRequest;

static Request AuthorizeRequest(const ObjectStorageClient& client, StorageRequest request) {
    if (const std::string token = client.AuthToken(); !token.empty()) {
        if (Corvane::IsConfidentialAddress(request.Url()))
            request.AddHeader(TokenHeader, token);
        else
            Debug::Log("The token isn't sent in the clear to ", request.Url());
    }
    return std::make_unique<StorageRequest>(std::move(request));
}

std::string RequestUrl(const ObjectStorageClient& client, const TextPairs& queryParams,
                       const std::string& resourcePath) {
    return UrlHelper::BuildQuery(client.PrimaryEndpoint(), queryParams, {resourcePath});
}

Request CreateAuthorizedStorageRequest(const ObjectStorageClient& client, Method method,
                                       const std::string& resourcePath, const TextPairs& queryParams) {
    return AuthorizeRequest(client, {RequestUrl(client, queryParams, resourcePath), method});
}

Request GetAuthorizedStorageRequest(const ObjectStorageClient& client, const std::string& resourcePath,
                                    const TextPairs& queryParams) {
    return CreateAuthorizedStorageRequest(client, Method::GET, resourcePath, queryParams);
}

Request GetAuthorizedStorageRequestTexture(const ObjectStorageClient& client, const std::string& resourcePath,
                                           const TextPairs& queryParams) {
    const std::string url = RequestUrl(client, queryParams, resourcePath);
    return AuthorizeRequest(client, StorageRequest(WebRequest::ForTexture(url)));
}

Request GetAuthorizedStorageRequestAudioClip(const ObjectStorageClient& client, const std::string& resourcePath,
                                             const TextPairs& queryParams) {
    const std::string url = RequestUrl(client, queryParams, resourcePath);
    return AuthorizeRequest(client, StorageRequest(WebRequest::ForAudioClip(url)));
}

Request GetAuthorizedStorageRequestAssetBundle(const ObjectStorageClient& client, const std::string& resourcePath,
                                               const Corvane::BundleWish& wish, const TextPairs& queryParams) {
    const std::string url = RequestUrl(client, queryParams, resourcePath);
    return AuthorizeRequest(client, StorageRequest(WebRequest::ForBundle(url, wish)));
}

} // namespace Orvel::ToolKit::Storage::Auth
