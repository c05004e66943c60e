#pragma once

/// The tags of the talkative loggers, which LoggerFilterInject can silence.
namespace Orvel::ToolKit::CrossPromotion::LogConstants {

inline constexpr char LoadingBundlesLog[] = "LoadingBundlesLog";
inline constexpr char InappBannerUsageLog[] = "InappBannerUsageLog";
inline constexpr char PromoUsageLogAnimation[] = "PromoUsageLogAnimation";
inline constexpr char AppsCountriesStateLog[] = "AppsCountriesStateLog";

} // namespace Orvel::ToolKit::CrossPromotion::LogConstants
