/*
 * Keeps its state in the local preferences alone: four counters, and one list of tags as JSON.
 * Each query reads the preferences anew and each change ends in a Save, so there is no copy in
 * memory to keep in step.
 */
#include "cross_promo/app_transfer/AppTransferTracker.h"

#include "corvane/core/JsonText.h"
#include "services/prefs/CountedUp.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

using Prefs::LocalPrefs;

BannerList BannerList::FromString(const std::string& text) try {
    return Corvane::FromJson<BannerList>(text);
} catch (const Corvane::Error&) {
    // A text that can't be parsed counts as no banners shown, and the next ShowBanner writes a new
    // list over it.
    return {};
}

namespace AppTransferTracker {

static int Count(const char* key) { return LocalPrefs().GetInt(key, 0); }

static void CountUp(const char* key) {
    LocalPrefs().SetInt(key, Prefs::CountedUp(Count(key)));
    LocalPrefs().Save();
}

static void Forget(std::initializer_list<const char*> keys) {
    for (const char* key : keys) LocalPrefs().DeleteKey(key);
    LocalPrefs().Save();
}

int StartedGameCount() { return Count(StartedGameCountKey); }
int FinishedGameCount() { return Count(FinishedGameCountKey); }
int ShownBannerCount() { return Count(ShownBannerCountKey); }
int ShownBannerCountOverSession() { return Count(ShownBannerCountOverSessionKey); }

std::vector<std::string> ShownBannerList() {
    const std::optional<std::string> text = LocalPrefs().GetBy(ShownBannerListKey);
    return text ? BannerList::FromString(*text).Banners : std::vector<std::string>();
}

void StartGame() { CountUp(StartedGameCountKey); }
void FinishGame() { CountUp(FinishedGameCountKey); }

void ShowBanner(const std::string& bannerTag) {
    BannerList list{ShownBannerList()};
    list.Banners.push_back(bannerTag);
    // Not saved here: the Save in the CountUp below writes the list too. A banner shown twice is
    // in the list twice.
    LocalPrefs().SetBy(ShownBannerListKey, Corvane::ToJson(list));
    CountUp(ShownBannerCountKey);
    CountUp(ShownBannerCountOverSessionKey);
}

bool IsAllTracked(const std::vector<std::string>& banners) {
    const std::vector<std::string> shown = ShownBannerList();
    // For a and b against a shown list of a, a this is false, as b is missing; for no banners at
    // all it is true.
    return std::ranges::all_of(banners, [&](const std::string& tag) { return std::ranges::count(shown, tag) > 0; });
}

void ResetBannersTracking() { Forget({ShownBannerListKey}); }

void PrepareForNewSession() {
    Forget({StartedGameCountKey, FinishedGameCountKey, ShownBannerCountKey, ShownBannerListKey});
}

void ClearAll() {
    PrepareForNewSession();
    Forget({ShownBannerCountOverSessionKey});
}

} // namespace AppTransferTracker

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
