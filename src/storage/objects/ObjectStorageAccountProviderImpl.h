#pragma once
#include "services/app_config/IAppBrandConfig.h"
#include "services/options/OptionsFactory.h"
#include "storage/objects/IObjectStorageAccountProvider.h"

namespace Orvel::ToolKit::Storage {

/// The brand's account, unless the remote configuration says otherwise: "ztk_ss_stoUrl", which ends with "/",
/// "ztk_ss_stoAcc", and "ztk_ss_stoToken", which counts only with "ztk_ss_stoUseToken".
class ObjectStorageAccountProviderImpl final : public IObjectStorageAccountProvider {
public:
    ObjectStorageAccountProviderImpl(Configuration::IOptionsFactory& options, App::IAppBrandConfig& brand);

    std::string Account() const override { return account.Value(); }
    std::string PrimaryEndpoint() const override;
    std::string StorageToken() const override { return useToken.Value() ? token.Value() : ""; }

private:
    Configuration::IOptions<std::string>& token;
    Configuration::IOptions<bool>& useToken;
    Configuration::IOptions<std::string>& account;
    Configuration::IOptions<std::string>& baseUrl;
};

} // namespace Orvel::ToolKit::Storage
