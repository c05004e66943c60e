#pragma once
#include "storage/objects/IObjectStorageAccountProvider.h"
#include "storage/rest/RestClient.h"

namespace Orvel::ToolKit::Storage {

class BlobService;

/// The client of the maker's storage. The provider outlives it.
class ObjectStorageClient final : public RestClient {
public:
    explicit ObjectStorageClient(const IObjectStorageAccountProvider& accountProvider)
        : RestClient(false),
          accountProvider(accountProvider) {}

    std::string PrimaryEndpoint() const { return accountProvider.PrimaryEndpoint(); }
    std::string Account() const { return accountProvider.Account(); }
    std::string AuthToken() const { return accountProvider.StorageToken(); }

    /// The client outlives it.
    BlobService CreateBlobService() const;

private:
    std::string GetUrl() const override { return PrimaryEndpoint(); }

    const IObjectStorageAccountProvider& accountProvider;
};

} // namespace Orvel::ToolKit::Storage
