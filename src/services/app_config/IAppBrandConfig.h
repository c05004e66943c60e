#pragma once
#include "corvane/core/EnumNames.h"

#include <string>

namespace Orvel::ToolKit::App {

/// The names under which the maker publishes.
enum class ZomaAppBrand { ORVEL = 2, LUMORA = 20, QUISTARO = 40, DRUMLO = 50 };
ENUM_NAMES(ZomaAppBrand, ORVEL, LUMORA, QUISTARO, DRUMLO)

/// Whose app this is: where a parent finds the legal pages and help, and where the app's files are stored.
class IAppBrandConfig {
public:
    virtual ~IAppBrandConfig() = default;

    virtual ZomaAppBrand Brand() const = 0;
    virtual std::string PrivacyPolicyUrl() const = 0;
    virtual std::string TermsOfUseUrl() const = 0;
    virtual std::string SupportEmail() const = 0;
    virtual std::string HomeUrl() const = 0;
    virtual std::string CompanyName() const = 0;
    virtual std::string DefaultBundleIdPrefix() const = 0;
    virtual std::string ObjectStorageAccount() const = 0;
};

/// By what the store of iOS knows the brand.
class IAppBrandConfigIos {
public:
    virtual ~IAppBrandConfigIos() = default;

    virtual std::string MarketingCampaignProviderId() const = 0;
    virtual std::string TeamId() const = 0;
};

} // namespace Orvel::ToolKit::App
