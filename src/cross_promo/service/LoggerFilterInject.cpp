/*
 * Lets an app silence chosen loggers of cross-promotion. Each filter is a small type that gives
 * its tag to TagLogFilter, and each Bind... method registers one of them. BindCrossPromoLogFilters
 * does the same for several at once, by flags. Nothing is silenced until one of these has been
 * called.
 */
#include "cross_promo/service/LoggerFilterInject.h"

#include "cross_promo/config/BundlesConfig.h"
#include "cross_promo/config/ConfigUpdater.h"
#include "cross_promo/config/CrossPromoConfig.h"
#include "cross_promo/service/LogConstants.h"
#include "cross_promo/service/TypeExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using TypeExtensions::GetNiceName;

namespace {

/// Drops the lines of one tag, and keeps all others.
class TagLogFilter : public ILoggerFilter {
public:
    // True keeps the line. Only the tag is compared, and it must match in full; the level isn't
    // looked at, so errors under the dropped tag vanish as well.
    bool Accepts(LogLevel, SourceType, std::string_view tag, const std::exception_ptr&) final {
        return tag != droppedTag;
    }

protected:
    // Protected, so a filter exists only as one of the types below. They need no constructor
    // arguments, because Bind is told nothing but the type.
    explicit TagLogFilter(std::string droppedTag) : droppedTag(std::move(droppedTag)) {}

private:
    std::string droppedTag;
};

// The tag here is the readable name of a type, not a constant. BundlesConfig is part of it, so the
// updater of CrossPromoConfig has another tag and goes on logging.
struct CrossPromoBundlesLogFilter final : TagLogFilter {
    CrossPromoBundlesLogFilter() : TagLogFilter(GetNiceName<ConfigUpdater<BundlesConfig>>()) {}
};
// Drops what is logged under the updater of CrossPromoConfig; the lines of CrossPromoState aren't
// touched.
struct CrossPromoStateLogFilter final : TagLogFilter {
    CrossPromoStateLogFilter() : TagLogFilter(GetNiceName<ConfigUpdater<CrossPromoConfig>>()) {}
};
// From here on the tags come from LogConstants. A logger has to be made with the same constant, or
// its lines pass.
struct InappBannerUsageLogFilter final : TagLogFilter {
    InappBannerUsageLogFilter() : TagLogFilter(LogConstants::InappBannerUsageLog) {}
};
struct LoadingBundlesLogFilter final : TagLogFilter {
    LoadingBundlesLogFilter() : TagLogFilter(LogConstants::LoadingBundlesLog) {}
};
struct PromoUsageLogAnimationFilter final : TagLogFilter {
    PromoUsageLogAnimationFilter() : TagLogFilter(LogConstants::PromoUsageLogAnimation) {}
};
struct AppsCountriesStateLogFilter final : TagLogFilter {
    AppsCountriesStateLogFilter() : TagLogFilter(LogConstants::AppsCountriesStateLog) {}
};

} // namespace

LoggerFilterInject& LoggerFilterInject::BindCrossPromoBundlesLogFilter() { return Bind<CrossPromoBundlesLogFilter>(); }
LoggerFilterInject& LoggerFilterInject::BindCrossPromoStateLogFilter() { return Bind<CrossPromoStateLogFilter>(); }
LoggerFilterInject& LoggerFilterInject::BindInappBannerUsageLogFilter() { return Bind<InappBannerUsageLogFilter>(); }
LoggerFilterInject& LoggerFilterInject::BindLoadingBundlesLogFilter() { return Bind<LoadingBundlesLogFilter>(); }
LoggerFilterInject& LoggerFilterInject::BindPromoUsageLogAnimationFilter() {
    return Bind<PromoUsageLogAnimationFilter>();
}
LoggerFilterInject& LoggerFilterInject::BindAppsCountriesStateLogFilter() {
    return Bind<AppsCountriesStateLogFilter>();
}

// A true silences, a false leaves things as they are and doesn't take back a filter bound earlier.
// With true for crossPromoBundle and loadingBundles alone, two filters are bound and the other
// four tags keep logging. All six are plain bools, so the compiler won't notice two that are
// swapped.
LoggerFilterInject& LoggerFilterInject::BindCrossPromoLogFilters(bool crossPromoBundle, bool promoState,
                                                                 bool inappBannerUsage, bool loadingBundles,
                                                                 bool promoUsageLogAnimation,
                                                                 bool appsCountriesStateLog) {
    if (crossPromoBundle) BindCrossPromoBundlesLogFilter();
    if (promoState) BindCrossPromoStateLogFilter();
    if (inappBannerUsage) BindInappBannerUsageLogFilter();
    if (loadingBundles) BindLoadingBundlesLogFilter();
    if (promoUsageLogAnimation) BindPromoUsageLogAnimationFilter();
    if (appsCountriesStateLog) BindAppsCountriesStateLogFilter();
    return *this;
}

} // namespace Orvel::ToolKit::CrossPromotion
