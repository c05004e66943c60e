/*
 * Checks what is reported and stored about the use of an app across launches: first opening,
 * sessions, minutes of play, age and the analytics id. Launch builds a new world on the
 * preferences left by the last one and returns the lines its client receives. Tests then move the
 * simulated clock by hand, and Away wraps such a move in a pause. Expected values therefore follow
 * from the fixed first day, the number of launches and the moves made since.
 */
#include "corvane/system/Random.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/analytics/AnalyticsFixture.h"
#include "services/analytics/ids/OrvelAnalyticsId.h"
#include "services/analytics/usage/FirstOpenTime.h"
#include "services/analytics/usage/ZtkSomeAnalytics.h"
#include "services/prefs/LocalPrefs.h"

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Analytics;
using Corvane::DateTime;
using Corvane::Time;
using Prefs::LocalPrefs;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// All in clock ticks, the unit of utcNow and localOffset.
constexpr std::int64_t second = Corvane::Clock::TicksPerSecond, minute = 60 * second, hour = 60 * minute;
// The year matters to the age test: 2023 - 2018 = 5, and the next launch, a day later, is still in
// 2023.
const DateTime firstDay = DateTime::FromUnix(1'700'000'001); // in 2023

// Stands in for the country lookup and answers with an empty code.
struct Nowhere final : ICountryAnalyzer {
    ZomaAppCountryCode UserCountry() const override { return {}; }
    Corvane::Task<ZomaAppCountryCode> GetUserCountry() override { co_return UserCountry(); }
};

class UsageTest : public AnalyticsTest {
protected:
    /// What is reported from now on; each launch is a day after the last.
    std::vector<std::string>& Launch() {
        Relaunch();
        // Sets the clock outright, so whatever a test added or took away during the previous
        // launch is forgotten. The first launch is at firstDay itself, the second 24 hours later.
        Time().utcNow = firstDay.ticks + launches++ * 24 * hour;
        Time().localOffset = 2 * hour;
        BindCorvaneDispatcher(Services());
        BindSomeAnalytics(Services()).Bind<Nowhere>().To<ICountryAnalyzer>();
        Install().BindFirstOpenTime().BindFirsOpen();
        auto& client = AddClient();
        // The client is initialized before Start, so that the events of the start are sent at once
        // and are in the list when it is returned.
        client.SetInitialized();
        Start();
        return client.sent;
    }
    // Moves the clock between pause and resume, so the time counts as absence and not as play. The
    // second argument shifts the local offset alone, as a change of time zone would.
    static void Away(std::int64_t ticks, std::int64_t clocksChange = 0) {
        Corvane::world->SetPaused(true);
        Time().utcNow += ticks;
        Time().localOffset += clocksChange;
        Corvane::world->SetPaused(false);
    }
    static ZtkSomeAnalytics& Figures() { return Services().Resolve<ZtkSomeAnalytics>(); }

    int launches = 0;
};

TEST_F(UsageTest, OnlyTheFirstLaunchOfAnInstallationIsAFirstOpening) {
    EXPECT_THAT(Launch(), ElementsAre("ztk_an_firstOpen firstOpenTimestamp=1700000001 isReinstallation=0",
                                      "ztk_an_sessionStart sessionNumber=1"));
    EXPECT_THAT(Launch(), ElementsAre("ztk_an_sessionStart sessionNumber=2"));
    EXPECT_EQ(Services().Resolve<IFirstOpenTime>().Time(), firstDay);
    EXPECT_EQ(Figures().GameLaunchCount(), 2);
    // The first launch is kept in minutes of local time, hence the offset of 2 hours.
    EXPECT_EQ(Figures().FirstLaunch(), (firstDay.ticks + 2 * hour) / minute);
    EXPECT_EQ(Figures().TimeSinceFirstLaunch(), 24 * 60);

    // Clearing the local preferences plays a reinstallation. The session number starts again at 1,
    // but the earlier opening is remembered elsewhere, per application id, so another id counts as
    // new.
    LocalPrefs().Reset();
    EXPECT_THAT(Launch(), ElementsAre(EndsWith("isReinstallation=1"), EndsWith("sessionNumber=1")));
    LocalPrefs().Reset();
    Corvane::ThisDevice().applicationId = "another.app";
    EXPECT_THAT(Launch(), ElementsAre(EndsWith("isReinstallation=0"), EndsWith("sessionNumber=1")));
}

// Exactly 30 minutes away keep the session and one tick more ends it. The offset moves by an hour
// in both directions to show that absence is measured in UTC: 5 minutes with the clock put forward
// are still 5 minutes.
TEST_F(UsageTest, ASessionEndsAfterMoreThanHalfAnHourAwayWhateverTheClocksSay) {
    auto& sent = Launch();
    sent.clear();
    Time().utcNow += hour; // of play
    Away(30 * minute);
    Away(5 * minute, hour);
    EXPECT_THAT(sent, IsEmpty());
    Away(30 * minute + 1, -hour);
    EXPECT_THAT(sent, ElementsAre("ztk_an_sessionStart sessionNumber=2"));
    EXPECT_THAT(Launch(), ElementsAre("ztk_an_sessionStart sessionNumber=3"));
}

// Each stretch is cut to whole minutes on its own: 2:50 gives 2 and 1:50 gives 1, together 3,
// although the sum of 4:40 would give 4. The second stretch is lost at the relaunch because no
// pause ended it, which leaves 2.
TEST_F(UsageTest, WholeMinutesInTheForegroundCountWhenAPauseEndsThem) {
    Launch();
    Time().utcNow += 2 * minute + 50 * second;
    Time().localOffset -= hour;
    Away(hour);
    Time().utcNow += minute + 50 * second;
    EXPECT_EQ(Figures().TotalInGameTime(), 3);
    Launch();
    EXPECT_EQ(Figures().TotalInGameTime(), 2);
    // The stretch is now negative, and it must not be taken off the total.
    Time().utcNow -= 24 * hour; // a wrong date is put right
    Away(minute);
    EXPECT_EQ(Figures().TotalGameTimeInMinutes(), 2);
}

TEST_F(UsageTest, TheAgeIsZeroUntilTheYearOfBirthIsKnown) {
    Launch();
    EXPECT_EQ(Figures().UserAge(), 0);
    Figures().SetUserBirthYear(2018);
    Launch();
    EXPECT_EQ(Figures().UserAge(), 5);
}

TEST_F(UsageTest, OddStoredValuesDoNoHarm) {
    // Text that is no number counts as 0, so the next number is 1. INT_MAX stays where it is
    // instead of overflowing, and INT_MIN goes up by one as usual.
    const std::tuple<const char*, int> cases[] = {{"many", 1}, {"2147483647", INT_MAX}, {"-2147483648", INT_MIN + 1}};
    for (auto [stored, next] : cases) {
        for (const char* key : {"tk_session_number", "tk_first_open_time", "CurrentGameLaunchCount",
                                "TimeFristLaunchInMinutes", "TotalGameTimeInMinutes", "UserBirthYear"})
            LocalPrefs().SetBy(key, stored);
        LocalPrefs().Save();
        EXPECT_EQ(Launch().back(), "ztk_an_sessionStart sessionNumber=" + std::to_string(next));
        EXPECT_EQ(Figures().GameLaunchCount(), next);
        // The unusable time of first opening is replaced by the time of this launch. This has to
        // be compared before the clock moves on.
        EXPECT_EQ(LocalPrefs().GetBy("tk_first_open_time"), DateTime::UtcNow().ToText());
        Time().utcNow += hour;
        // After an hour of play the total must not have wrapped round. For INT_MAX this leaves
        // INT_MAX as the one value that passes.
        EXPECT_GT(Figures().TotalInGameTime(), next - 1);
        // An age is shown just for the hugely negative birth year, whose distance to 2023 does not
        // fit an int; year 0 and a year in the future give none.
        EXPECT_EQ(Figures().UserAge() > 0, next < 0);
    }
}

TEST_F(UsageTest, TheSharedIdWinsTheLocalOneRestoresItAndANewOneComesLast) {
    Prefs::AndroidShareService shared;
    const std::string key = "ztk_sa_userId";
    Corvane::Random::Seed(1);
    const std::string made = OrvelAnalyticsId(shared).AnalyticsId();
    EXPECT_THAT(made, testing::MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
    EXPECT_EQ(shared.GetBy(key), made);

    // An empty shared id counts as missing, and the local copy is written back to the shared
    // store.
    shared.Set(key, "");
    EXPECT_EQ(OrvelAnalyticsId(shared).AnalyticsId(), made);
    EXPECT_EQ(shared.GetBy(key), made);

    shared.Set(key, "another app's");
    EXPECT_EQ(OrvelAnalyticsId(shared).AnalyticsId(), "another app's");
    EXPECT_EQ(LocalPrefs().GetBy(key), "another app's");

    shared.DeleteKey(key);
    LocalPrefs().DeleteKey(key);
    // The same seed as for the first id: if the id came from the seeded generator, the two would
    // be equal.
    Corvane::Random::Seed(1);
    EXPECT_NE(OrvelAnalyticsId(shared).AnalyticsId(), made);
}

TEST_F(UsageTest, ALaunchNeedsNoSharedStore) {
    // A file where the shared store expects its folder makes that store fail. Launch and id carry
    // on without it, and the failure is logged once although both use the store.
    WriteData("Orvel", "a file in the folder's place");
    EXPECT_THAT(Launch(), ElementsAre(EndsWith("isReinstallation=0"), EndsWith("sessionNumber=1")));
    EXPECT_NE(OrvelAnalyticsId(Services().Resolve<Prefs::ISharedPrefs>()).AnalyticsId(), "");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("the store that the apps share has failed")));
}

} // namespace
