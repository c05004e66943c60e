#pragma once
#include <string>

/// How far the gallery that follows the first purchase has come. It outlasts the launch.
namespace Orvel::ToolKit::CrossPromotion::InAppPrefs {

inline constexpr char PreferencesKeyPrefix[] = "banner.inapp.";

/// Empty before the purchase.
std::string ProductName();
void SetProductName(const std::string& name);

/// The gallery has been shown.
bool BannerDisplayIsDisabled();
void DisableBannerDisplay();

/// Seconds of play since the purchase.
int Timer();
void SetTimer(int seconds);

void Clear();

} // namespace Orvel::ToolKit::CrossPromotion::InAppPrefs
