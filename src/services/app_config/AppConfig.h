#pragma once
#include "corvane/core/Container.h"
#include "services/app_config/AppCommonConfig.h"

namespace Orvel::ToolKit::App {

/// The brand and the toolkit's constants, for code that no container builds. Before Init the brand's values throw.
namespace AppConfig {

using namespace AppCommonConfig;

/// Both live as long as the world.
void Init(IAppBrandConfig& brandConfig, IAppBrandConfigIos& brandConfigIos);

ZomaAppBrand CurrentBrand();
std::string PrivacyPolicyUrl();
std::string SupportEmail();
std::string HomeUrl();
std::string DefaultBundleIdPrefix();
std::string GetCompanyName();
std::string ObjectStorageAccount();
std::string MarketingCampaignProviderId();
std::string TeamId();

/// Always throws, like GetBrandConfig.
IAppBrandConfigIos& GetBrandConfigIos(ZomaAppBrand brand);

} // namespace AppConfig

/// Hands the bound brand to AppConfig, before any scene asks.
class OutdatedSystemInstaller final : public Corvane::IInitializable {
public:
    OutdatedSystemInstaller(IAppBrandConfig& brand, IAppBrandConfigIos& brandIos) : brand(brand), brandIos(brandIos) {
        Initialize();
    }
    void Initialize() override { AppConfig::Init(brand, brandIos); }

private:
    IAppBrandConfig& brand;
    IAppBrandConfigIos& brandIos;
};

} // namespace Orvel::ToolKit::App
