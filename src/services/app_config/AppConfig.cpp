/*
 * Keeps one pair of brand pointers for each world and lets free functions answer from them. Init
 * fills both, and each query then goes through Bound to the brand itself, so Init must come first.
 */
#include "services/app_config/AppConfig.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::App::AppConfig {

namespace {
struct Configs {
    Corvane::Injected<IAppBrandConfig> brand;
    Corvane::Injected<IAppBrandConfigIos> ios;
};
Configs& Bound() { return Corvane::PerWorld<Configs>(); }
} // namespace

void Init(IAppBrandConfig& brandConfig, IAppBrandConfigIos& brandConfigIos) {
    // Only pointers are stored. A second call replaces both, and later queries go to the new
    // brands.
    Bound().brand = &brandConfig;
    Bound().ios = &brandConfigIos;
}

// Nothing is cached here: the brand is asked again at each call.
ZomaAppBrand CurrentBrand() { return Bound().brand->Brand(); }
std::string PrivacyPolicyUrl() { return Bound().brand->PrivacyPolicyUrl(); }
std::string SupportEmail() { return Bound().brand->SupportEmail(); }
std::string HomeUrl() { return Bound().brand->HomeUrl(); }
std::string DefaultBundleIdPrefix() { return Bound().brand->DefaultBundleIdPrefix(); }
std::string GetCompanyName() { return Bound().brand->CompanyName(); }
std::string ObjectStorageAccount() { return Bound().brand->ObjectStorageAccount(); }
std::string MarketingCampaignProviderId() { return Bound().ios->MarketingCampaignProviderId(); }
std::string TeamId() { return Bound().ios->TeamId(); }

IAppBrandConfigIos& GetBrandConfigIos(ZomaAppBrand) {
    throw Corvane::NotSupported("GetBrandConfigIos is not implemented");
}

} // namespace Orvel::ToolKit::App::AppConfig
