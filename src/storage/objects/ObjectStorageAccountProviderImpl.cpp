#include "storage/objects/ObjectStorageAccountProviderImpl.h"

#include "services/app_config/AppCommonConfig.h"

namespace Orvel::ToolKit::Storage {

using namespace App::AppCommonConfig;

static AnalyticsKey Key(std::string_view action) { return ZtkAnalyticsKey("ss", action).SetStore(); }

ObjectStorageAccountProviderImpl::ObjectStorageAccountProviderImpl(Configuration::IOptionsFactory& options,
                                                                   App::IAppBrandConfig& brand)
    : token(options.Create<std::string>(Key("stoToken"), ObjectStorageToken)),
      useToken(options.CreateValueTypeOption(Key("stoUseToken"), false)),
      account(options.Create(Key("stoAcc"), brand.ObjectStorageAccount())),
      baseUrl(options.Create<std::string>(Key("stoUrl"), ObjectStorageUrl)) {}

std::string ObjectStorageAccountProviderImpl::PrimaryEndpoint() const {
    return baseUrl.Value() + "AUTH_" + Account() + "/" + ObjectStorageContainer;
}

} // namespace Orvel::ToolKit::Storage
