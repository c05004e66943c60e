#pragma once
#include "menus/rate_app/IReviewSettings.h"

namespace Orvel::ToolKit::StandardMenus {

/// IReviewSettings for code that no container builds. The keys can be had at any time; the switches throw before
/// Initialize.
namespace ReviewSettingManager {

/// They live as long as the world.
void Initialize(IReviewSettings& reviewSettings);

bool IsParentalGateEnabled();
bool IsAlwaysStoreEnabled();
int MaxShowCount();

inline constexpr auto& AnalyticsTopic = IReviewSettings::AnalyticsTopic;
inline constexpr auto& LocalPrefsPrefix = IReviewSettings::LocalPrefsPrefix;
inline constexpr auto& CreateAnalyticsKey = IReviewSettings::CreateAnalyticsKey;
inline constexpr auto& CreateStringAnalyticsKey = IReviewSettings::CreateStringAnalyticsKey;
inline constexpr auto& CreateLocalPrefsKey = IReviewSettings::CreateLocalPrefsKey;

} // namespace ReviewSettingManager

} // namespace Orvel::ToolKit::StandardMenus
