/*
 * Keeps the numbers of the rate menu in LocalPrefs, each under a key that is built once in the
 * constructor. A counter holds no copy of its number: Get reads the store every time, and
 * Increment goes through Get and Set, so its result is saved as well.
 */
#include "menus/rate_app/RateAppPreferences.h"

#include "menus/rate_app/IReviewSettings.h"
#include "services/prefs/CountedUp.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::StandardMenus {

using Prefs::LocalPrefs;

ReviewCounter::ReviewCounter(std::string_view name) : key(IReviewSettings::CreateLocalPrefsKey(name)) {}

int ReviewCounter::Get() const { return LocalPrefs().GetInt(key, 0); }

void ReviewCounter::Set(int count) {
    LocalPrefs().SetInt(key, count);
    LocalPrefs().Save();
}

void ReviewCounter::Increment() { Set(Prefs::CountedUp(Get())); }

std::string RateAppPreferences::ToString() const {
    return Corvane::Format("===RateAppPreferences===\nGameFinishedCount: {0}\nGameNotFinishedCount: {1}\n"
                           "ShowedCount: {2}\nIsRated: {3}\nIsFirstShowed: {4}\n",
                           GameFinishedCount(), GameNotFinishedCount(), ShowedCount(), IsRated(), IsFirstShowed());
}

} // namespace Orvel::ToolKit::StandardMenus
