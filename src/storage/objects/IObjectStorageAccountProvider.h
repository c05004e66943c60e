#pragma once
#include <string>

namespace Orvel::ToolKit::Storage {

enum class ZomaAppStorageServices { OBJECT_STORAGE = 1 };

/// Where the maker's storage is, and what opens it. Each request asks anew.
class IObjectStorageAccountProvider {
public:
    virtual ~IObjectStorageAccountProvider() = default;

    virtual std::string Account() const = 0;
    /// The address of the container: "https://HOST/v1/AUTH_ACCOUNT/K3D/".
    virtual std::string PrimaryEndpoint() const = 0;
    /// Empty when none is used.
    virtual std::string StorageToken() const = 0;
};

} // namespace Orvel::ToolKit::Storage
