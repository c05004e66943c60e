#pragma once
#include "services/logging/LoggerInject.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Silences the talkative loggers of cross-promotion, each by itself:
///
///     DiCLoggerFilter(container).BindLoadingBundlesLogFilter().BindCrossPromoStateLogFilter();
class LoggerFilterInject {
public:
    explicit LoggerFilterInject(Corvane::Container& container) : logger(container) {}

    // The updaters of the bundles file and of the promotion state.
    LoggerFilterInject& BindCrossPromoBundlesLogFilter();
    LoggerFilterInject& BindCrossPromoStateLogFilter();
    // The tags of LogConstants.
    LoggerFilterInject& BindInappBannerUsageLogFilter();
    LoggerFilterInject& BindLoadingBundlesLogFilter();
    LoggerFilterInject& BindPromoUsageLogAnimationFilter();
    LoggerFilterInject& BindAppsCountriesStateLogFilter();

    /// Those of the six whose flag is set.
    LoggerFilterInject& BindCrossPromoLogFilters(bool crossPromoBundle, bool promoState, bool inappBannerUsage,
                                                 bool loadingBundles, bool promoUsageLogAnimation,
                                                 bool appsCountriesStateLog);

private:
    template<class Filter> LoggerFilterInject& Bind() { return logger.BindFilter<Filter>(), *this; }
    LoggerInject logger;
};

inline LoggerFilterInject DiCLoggerFilter(Corvane::Container& container) { return LoggerFilterInject(container); }

} // namespace Orvel::ToolKit::CrossPromotion
