#pragma once
#include "corvane/core/Fields.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

/// App tags, as the preferences keep them.
struct BannerList {
    FIELDS(BannerList, Banners)
    std::vector<std::string> Banners{};

    /// Empty for a text that is no such list.
    static BannerList FromString(const std::string& text);
};

/// Counts games and banners in the local preferences, and saves each change at once.
namespace AppTransferTracker {

inline constexpr char StartedGameCountKey[] = "tk_apptransfer_StartedGameCount";
inline constexpr char FinishedGameCountKey[] = "tk_apptransfer_FinishedGameCount";
inline constexpr char ShownBannerCountKey[] = "tk_apptransfer_ShownBannerCount";
inline constexpr char ShownBannerCountOverSessionKey[] = "tk_apptransfer_ShownBannerCountOverSession";
inline constexpr char ShownBannerListKey[] = "tk_apptransfer_ShownBannerList";

// In this session.
int StartedGameCount();
int FinishedGameCount();
int ShownBannerCount();
std::vector<std::string> ShownBannerList();
/// In all sessions.
int ShownBannerCountOverSession();

void StartGame();
void FinishGame();
void ShowBanner(const std::string& bannerTag);

/// Whether each of these is in the list of shown ones.
bool IsAllTracked(const std::vector<std::string>& banners);
/// Forgets which were shown, but not how many.
void ResetBannersTracking();
/// Forgets all but the count of all sessions.
void PrepareForNewSession();
void ClearAll();

} // namespace AppTransferTracker

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
