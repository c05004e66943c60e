#include "storage/objects/Auth.h"

#include "storage/Debug.h"

#include <regex>

namespace Orvel::ToolKit::Storage::Auth {

using Corvane::WebRequest;

static Request AuthorizeRequest(const ObjectStorageClient& client, StorageRequest request) {
    if (const std::string token = client.AuthToken(); !token.empty() && !request.Url().empty()) {
        if (Corvane::IsConfidentialAddress(request.Url()))
            request.AddHeader(TokenHeader, token);
        else
            Debug::Log("The token isn't sent in the clear to ", request.Url());
    }
    return std::make_unique<StorageRequest>(std::move(request));
}

/// Paths hold names from downloaded lists. Some servers decode a path before they follow its "..".
static bool Climbs(const std::string& path) {
    static const std::regex upwards(R"((^|[/\\]|%2f|%5c)(\.|%2e){2}($|[/\\?#]|%2f|%5c))", std::regex::icase);
    return std::regex_search(path, upwards);
}

std::string RequestUrl(const ObjectStorageClient& client, const TextPairs& queryParams,
                       const std::string& resourcePath) {
    if (!Climbs(resourcePath)) return UrlHelper::BuildQuery(client.PrimaryEndpoint(), queryParams, {resourcePath});
    Debug::LogError("A path would lead out of its folder: ", resourcePath);
    return {};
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
