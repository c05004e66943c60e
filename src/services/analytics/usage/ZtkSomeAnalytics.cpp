/*
 * Keeps launch count, first launch, time in the game and birth year as whole numbers in the local
 * preferences. The constructor counts the launch; each pause then adds the time since the last
 * change to the stored total. Sums are done in 64 bits and limited to an int at the end.
 */
#include "services/analytics/usage/ZtkSomeAnalytics.h"

#include "services/prefs/CountedUp.h"
#include "services/prefs/LocalPrefs.h"

#include <climits>

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;
using Prefs::LocalPrefs;

// A missing number reads as 0.
static int Stored(const std::string& key) { return LocalPrefs().GetInt(key, 0); }

static void Store(const std::string& key, int value) {
    LocalPrefs().SetInt(key, value);
    LocalPrefs().Save();
}

/// A file may hold any number.
static int Limited(std::int64_t number) { return int(std::clamp<std::int64_t>(number, INT_MIN, INT_MAX)); }

ZtkSomeAnalytics::ZtkSomeAnalytics(ICountryAnalyzer& countryAnalyzer, Ref<IApplicationLifetimeEvents> lifetimeEvents)
    : countryAnalyzer(countryAnalyzer) {
    lifetimeEvents->ApplicationPauseChanged.Add(this, &ZtkSomeAnalytics::OnApplicationPauseChanged);
    SetGameLaunchCount(Prefs::CountedUp(GameLaunchCount()));
    // Asks for the key, not for a value of 0, so the first launch is written once and later
    // launches leave it alone.
    if (!LocalPrefs().HasKey(KeyTimeFirstLaunchInMinutes)) Store(KeyTimeFirstLaunchInMinutes, CurrentTime());
}

int ZtkSomeAnalytics::GameLaunchCount() const { return Stored(KeyCurrentGameLaunchCount); }
void ZtkSomeAnalytics::SetGameLaunchCount(int count) { Store(KeyCurrentGameLaunchCount, count); }

int ZtkSomeAnalytics::FirstLaunch() const { return Stored(KeyTimeFirstLaunchInMinutes); }
int ZtkSomeAnalytics::CurrentTime() const { return Limited(DateTime::Now().ticks / TicksToMinutes); }
// Widened before the subtraction: with a stored INT_MIN, the difference would overflow an int;
// here it ends as INT_MAX.
int ZtkSomeAnalytics::TimeSinceFirstLaunch() const { return Limited(std::int64_t(CurrentTime()) - FirstLaunch()); }

int ZtkSomeAnalytics::TotalGameTimeInMinutes() const { return Stored(KeyTotalGameTimeInMinutes); }
void ZtkSomeAnalytics::SetTotalGameTimeInMinutes(int minutes) { Store(KeyTotalGameTimeInMinutes, minutes); }
int ZtkSomeAnalytics::TotalInGameTime() const {
    // Whole minutes only: a stay of 150 seconds counts as 2.
    const std::int64_t stay = (DateTime::UtcNow().ticks - timeSessionsStart.ticks) / TicksToMinutes;
    return Limited(TotalGameTimeInMinutes() + std::max<std::int64_t>(stay, 0)); // somebody may have set the clock back
}

int ZtkSomeAnalytics::UserBirthYear() const { return Stored(KeyUserBirthYear); }
void ZtkSomeAnalytics::SetUserBirthYear(int year) { Store(KeyUserBirthYear, year); }
int ZtkSomeAnalytics::UserAge() const {
    const std::int64_t birthYear = UserBirthYear();
    // A year of 0 means none is stored, and gives the age 0. Otherwise only the years are
    // compared: born in 1990, the user is 34 throughout 2024, before the birthday too.
    return birthYear == 0 ? 0 : Limited(DateTime::UtcNow().Parts().year - birthYear);
}

void ZtkSomeAnalytics::OnApplicationPauseChanged(bool pause) {
    // With 100 minutes stored and a stay of 12, 112 is stored. On return nothing is added, and the
    // new start keeps the break out of the total.
    if (pause) SetTotalGameTimeInMinutes(TotalInGameTime());
    timeSessionsStart = DateTime::UtcNow(); // also at a pause, or the stay would be in the total twice
}

} // namespace Orvel::ToolKit::Analytics
