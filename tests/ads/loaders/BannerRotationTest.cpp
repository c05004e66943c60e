/*
 * Plays the banner loader second by second and compares the units it asks for, and when, with what
 * is on the screen. An entry such as a@61 is a unit and the second of its request. StartWith
 * brings a test to second 1 with the last unit showing and then empties the list, so only later
 * requests are compared; replies for the first units must be set before it.
 */
#include "ads/AdServiceFixture.h"

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;
using enum Reply;

namespace {

struct BannerRotationTest : AdServiceFixture {
    /// The last of the units fills at first, and is on the screen from second 1.
    void StartWith(std::vector<AdUnitId> units, std::string mode = "auto") {
        network.ids.Banner = units;
        // The refusal goes to the front, so replies that a test has set before are used from the
        // second round on: with a, b and z, a and b refuse once and z fills.
        for (std::size_t i = 0; i + 1 < units.size(); ++i) network.replies[units[i].Id].push_front(NoFill);
        server.values["ztk_ad_optionalSettings"] = R"({"BannerLoaderMode": ")" + mode + "\"}";
        Start();
        Run(1.05f);
        Service().ShowAd(AdType::Banner);
        RunTo(1);
        network.requests.clear();
    }
    // Joins the ids of all banners that show, so a single letter also proves that there is no
    // second one.
    std::string OnScreen() const {
        std::string units;
        for (const auto& banner : network.banners) units += banner->IsShowing() ? banner->unit.Id : "";
        return units;
    }
};

struct Rotation {
    const char *name, *mode;
    std::vector<AdUnitId> units;
    std::deque<Reply> a, b;
    std::vector<std::string> requests;
    const char* atLast;
};
struct BannerUpgradeTest : BannerRotationTest, WithParamInterface<Rotation> {};

TEST_P(BannerUpgradeTest, BetterUnitsAreAskedAfterATimeOnTheScreen) {
    network.replies = {{"a", GetParam().a}, {"b", GetParam().b}};
    StartWith(GetParam().units, GetParam().mode);
    RunTo(65);
    EXPECT_EQ(network.requests, GetParam().requests);
    EXPECT_EQ(OnScreen(), GetParam().atLast);
    EXPECT_THAT(TakeErrors(), Each(HasSubstr("Unknown load error")));
}
const std::vector<AdUnitId> two{{"a", 0}, {"z", 9}}, three{{"a", 0}, {"b", 1}, {"z", 9}};
// With one unit before that on the screen, auto asks after 60 seconds (1 + 60 = 61); with two, the
// first is asked at 31 and the second at 61. Backup begins after 20 seconds, manual after 10, and
// manual asks again at once after an error without a code.
INSTANTIATE_TEST_SUITE_P(
    , BannerUpgradeTest,
    Values(
        Rotation{"TheBestStays", "auto", {{"a"}}, {}, {}, {}, "a"},
        Rotation{"OneAfterAMinute", "auto", two, {Fill}, {}, {"a@61"}, "a"},
        Rotation{"TheFirstOfTwoSooner", "auto", three, {NoFill}, {Fill}, {"a@31", "b@61"}, "b"},
        Rotation{"NoRepeatWithoutACode", "auto", three, {ErrorWithoutCode}, {NoFill}, {"a@31", "b@61"}, "z"},
        Rotation{"BackupAsksEarlier", "backup", two, {NoFill}, {}, {"a@21", "a@51"}, "z"},
        Rotation{
            "ManualToo", "manual", three, {ErrorWithoutCode, NoFill}, {Fill}, {"a@11", "a@11", "b@11", "a@51"}, "b"}),
    [](const auto& info) { return info.param.name; });

TEST_F(BannerRotationTest, AModeThatItDoesntKnowIsBackup) {
    network.ids.Banner = two, network.replies["a"] = {NoFill};
    // A number stands here instead of a string; a is asked again 20 seconds after z came, as in
    // backup mode.
    server.values["ztk_ad_optionalSettings"] = R"({"BannerLoaderMode": 7})";
    Start();
    RunTo(1);
    Service().ShowAd(AdType::Banner);
    RunTo(25);
    EXPECT_THAT(network.requests, ElementsAre("a@1", "z@1", "a@21"));
}

TEST_F(BannerRotationTest, TheStopgapKeepsItsThirtySeconds) {
    network.replies["a"] = {Fill};
    StartWith(two, "backup");
    RunTo(30);
    EXPECT_THAT(network.requests, ElementsAre("a@21"));
    EXPECT_EQ(OnScreen(), "z");
    // a has been loaded since 21, yet z stays until 31. That wait goes on while the scaled time
    // stands still.
    Time().scale = 0;
    RunTo(32);
    EXPECT_EQ(OnScreen(), "a");
    EXPECT_EQ(network.banners[1]->state, AdEntityState::Destroyed);
}

TEST_F(BannerRotationTest, OnlyTimeOnTheScreenCountsAndAPauseHoldsTheWait) {
    StartWith(two);
    RunTo(20);
    Service().HideBanner();
    RunTo(200);
    Service().ShowAd(AdType::Banner);
    Time().scale = 0;
    RunTo(300);
    EXPECT_THAT(network.requests, IsEmpty());
    // 19 seconds were counted before the hiding, so 41 of the 60 remain: 300 + 41 = 341.
    Time().scale = 1;
    RunTo(345);
    EXPECT_THAT(network.requests, ElementsAre("a@341"));
}

TEST_F(BannerRotationTest, OneThatIsLostWhileHiddenIsReplacedAndTheNewOneWaitsToBeWanted) {
    network.replies["a"] = {Fill};
    StartWith(two);
    Service().HideBanner();
    RunTo(20);
    network.banners[1]->Destroy();
    RunTo(21);
    EXPECT_TRUE(Service().IsReadyAd(AdType::Banner));
    EXPECT_EQ(OnScreen(), "");
    Service().ShowAd(AdType::Banner);
    EXPECT_EQ(OnScreen(), "a");
    EXPECT_TRUE(Service().IsBannerAdShowing());
}

TEST_F(BannerRotationTest, ItStaysWhenNoUnitIsListedAnyMoreButNotBeyondItsHour) {
    StartWith(two);
    network.ids.Banner.clear();
    RunTo(200);
    EXPECT_EQ(OnScreen(), "z");
    // Only the date moves on by the hour, and that is enough to take z away.
    Time().utcNow += 60 * 60 * Clock::TicksPerSecond;
    RunTo(235);
    EXPECT_EQ(OnScreen(), "");
    EXPECT_THAT(network.requests, IsEmpty());
}

TEST_F(BannerRotationTest, AnyQuestionBeforeTheStartIsAnInterestInBanners) {
    network.ids.Banner = {{"a"}};
    Start();
    Service().IsReadyAd(AdType::Interstitial);
    EXPECT_EQ(Service().GetBannerHeightInPixels(), -1);
    RunTo(5);
    EXPECT_THAT(network.requests, ElementsAre("a@1"));
}

TEST_F(BannerRotationTest, LaterOnlyAQuestionForABannerStartsItsLoaderAndOnlyOnce) {
    network.ids.Banner = {{"a"}}, network.replies["a"] = {NoFill};
    Start();
    RunTo(2);
    Service().IsReadyAd(AdType::Interstitial);
    RunTo(20);
    Service().IsReadyAd(AdType::Banner);
    // A second loader would ask for a twice at 20.
    Service().IsReadyAd(AdType::Banner);
    RunTo(25);
    EXPECT_THAT(network.requests, ElementsAre("a@20"));
}

} // namespace
