#pragma once
#include "corvane/system/DateTime.h"
#include "foundation/threading/IApplicationLifetimeEvents.h"
#include "services/analytics/usage/ICountryAnalyzer.h"

namespace Orvel::ToolKit::Analytics {

/// A few figures on how the game is used, kept in the local preferences; each change is saved at once. One that is
/// missing or can't be read is 0.
class ZtkSomeAnalytics {
public:
    static constexpr std::int64_t TicksToMinutes = 600'000'000;
    static inline const std::string KeyCurrentGameLaunchCount = "CurrentGameLaunchCount";
    static inline const std::string KeyTimeFirstLaunchInMinutes = "TimeFristLaunchInMinutes"; // so it is on devices
    static inline const std::string KeyTotalGameTimeInMinutes = "TotalGameTimeInMinutes";
    static inline const std::string KeyUserBirthYear = "UserBirthYear";

    /// Counts a launch.
    ZtkSomeAnalytics(ICountryAnalyzer& countryAnalyzer, Corvane::Ref<IApplicationLifetimeEvents> lifetimeEvents);

    /// This one included.
    int GameLaunchCount() const;
    void SetGameLaunchCount(int count);

    // Whole minutes of the local clock, from the beginning of year 1.
    int FirstLaunch() const;
    int CurrentTime() const;
    int TimeSinceFirstLaunch() const;

    /// Up to the last pause. Each stay in the foreground counts with its whole minutes, and only if a pause ends it.
    int TotalGameTimeInMinutes() const;
    void SetTotalGameTimeInMinutes(int minutes);
    /// The same with the present stay.
    int TotalInGameTime() const;

    int UserBirthYear() const;
    void SetUserBirthYear(int year);
    /// 0 while the year of birth isn't known.
    int UserAge() const;

    ZomaAppCountryCode CountryCode() const { return countryAnalyzer.UserCountry(); }

private:
    void OnApplicationPauseChanged(bool pause);

    ICountryAnalyzer& countryAnalyzer;
    Corvane::DateTime timeSessionsStart = Corvane::DateTime::UtcNow();
};

} // namespace Orvel::ToolKit::Analytics
