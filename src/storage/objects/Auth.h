#pragma once
#include "storage/objects/ObjectStorageClient.h"
#include "storage/rest/RestRequest.h"

namespace Orvel::ToolKit::Storage {

using StorageRequest = RestRequest;

/// Builds requests for a path in the client's container; none is sent yet. Each carries the client's token, if there
/// is one and the address is https or of this machine.
namespace Auth {

inline constexpr char TokenHeader[] = "X-Auth-Token";
using Request = std::unique_ptr<StorageRequest>;

/// Empty for a path with a part "..", so that its request fails with the status 0 and asks nobody.
std::string RequestUrl(const ObjectStorageClient& client, const TextPairs& queryParams,
                       const std::string& resourcePath);

Request CreateAuthorizedStorageRequest(const ObjectStorageClient& client, Method method,
                                       const std::string& resourcePath, const TextPairs& queryParams = {});
Request GetAuthorizedStorageRequest(const ObjectStorageClient& client, const std::string& resourcePath,
                                    const TextPairs& queryParams = {});
Request GetAuthorizedStorageRequestTexture(const ObjectStorageClient& client, const std::string& resourcePath,
                                           const TextPairs& queryParams = {});
/// For a WAV file.
Request GetAuthorizedStorageRequestAudioClip(const ObjectStorageClient& client, const std::string& resourcePath,
                                             const TextPairs& queryParams = {});
Request GetAuthorizedStorageRequestAssetBundle(const ObjectStorageClient& client, const std::string& resourcePath,
                                               const Corvane::BundleWish& wish = {}, const TextPairs& queryParams = {});

} // namespace Auth

} // namespace Orvel::ToolKit::Storage
