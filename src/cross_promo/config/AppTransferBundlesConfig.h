#pragma once
#include "corvane/core/Injected.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/config/BaseConfig.h"
#include "cross_promo/config/BundleInfo.h"

namespace Orvel::ToolKit::CrossPromotion {

class AppAvailabilityService;

/// Which app-transfer banners there are.
class AppTransferBundlesConfig : public BaseConfig<AppTransferBundlesConfig> {
    FIELDS(AppTransferBundlesConfig, codeVersion, bundles)
public:
    static constexpr char LocalPrefsTopic[] = "ipb";
    static constexpr ConfigPathProvider PathProvider{"interpromobundles", 1};

    /// Before all else. The services outlive it.
    void Initialize(AppAvailabilityService& availability, AppsIdentifiersController& registry);

    /// As listed: those of other apps for this platform that have this language and may be shown in the user's country.
    /// Each call logs the entries that shouldn't be there.
    std::vector<BundleInfo> GetBundlesForLanguage(ZomaAppUILang language) const;

private:
    bool IsOtherAppOfThisPlatform(const std::string& appTag) const;

    std::vector<BundleInfo> bundles;

    Corvane::Injected<AppAvailabilityService> availabilityService;
    Corvane::Injected<AppsIdentifiersController> appsIdentifiers;
};

} // namespace Orvel::ToolKit::CrossPromotion
