/*
 * Holds brands as plain data behind the brand interfaces, so that code asking for a brand needn't
 * know whether it was built in or loaded. Brands.cpp fills a BrandData in code, while the two
 * asset types add storage to the same structs. AppConfigInject copies the data part out of a
 * loaded asset and binds that.
 */
#pragma once
#include "corvane/assets/Asset.h"
#include "services/app_config/IAppBrandConfig.h"

namespace Orvel::ToolKit::App {

/// A brand that answers with what has been written into it.
struct BrandData : IAppBrandConfig {
    // A brand into which nothing has been written calls itself ORVEL and has empty texts.
    ZomaAppBrand brand = ZomaAppBrand::ORVEL;
    std::string privacyPolicyUrl, termsOfUseUrl, supportEmail, homeUrl;
    std::string companyName, defaultBundleIdPrefix, objectStorageAccount;

    ZomaAppBrand Brand() const override { return brand; }
    std::string PrivacyPolicyUrl() const override { return privacyPolicyUrl; }
    std::string TermsOfUseUrl() const override { return termsOfUseUrl; }
    std::string SupportEmail() const override { return supportEmail; }
    std::string HomeUrl() const override { return homeUrl; }
    std::string CompanyName() const override { return companyName; }
    std::string DefaultBundleIdPrefix() const override { return defaultBundleIdPrefix; }
    std::string ObjectStorageAccount() const override { return objectStorageAccount; }
};

struct BrandDataIos : IAppBrandConfigIos {
    // Has to be declared because the constructor below suppresses the implicit one, and
    // BrandConfigIosAsset relies on it for its own default constructor.
    BrandDataIos() = default;
    BrandDataIos(std::string providerId, std::string teamId)
        : marketingCampaignProviderId(std::move(providerId)),
          teamId(std::move(teamId)) {}

    std::string marketingCampaignProviderId, teamId;

    std::string MarketingCampaignProviderId() const override { return marketingCampaignProviderId; }
    std::string TeamId() const override { return teamId; }
};

// For a project that keeps its brand among its settings, in place of one of Brands.h.
struct BrandConfigAsset final : Corvane::Asset, BrandData {
    // Lists members inherited from BrandData, which has no FIELDS of its own. A new member there
    // must be added here as well to be stored with the asset.
    FIELDS(BrandConfigAsset, brand, privacyPolicyUrl, termsOfUseUrl, supportEmail, homeUrl, defaultBundleIdPrefix,
           companyName, objectStorageAccount)
};
struct BrandConfigIosAsset final : Corvane::Asset, BrandDataIos {
    FIELDS(BrandConfigIosAsset, marketingCampaignProviderId, teamId)
};

} // namespace Orvel::ToolKit::App
