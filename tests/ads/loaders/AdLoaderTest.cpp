/*
 * Pins down when the loaders ask which unit, by the requests that the network notes with their
 * seconds. A pass goes through the units from the lowest number up and stops at the first fill. By
 * default the next pass comes 30 seconds after the last has ended, or 10 once an ad has come, and
 * a silent ad is given 15 seconds. Settings, units and replies have to be in place before Start.
 */
#include "ads/AdServiceFixture.h"
#include "services/prefs/LocalPrefs.h"

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;
using enum Reply;

namespace {

using Texts = std::vector<std::string>;

struct AdLoaderTest : AdServiceFixture {
    AdLoaderTest() { network.ids.Reward = {{"a"}}; }
    static bool IsReady() { return Service().IsReadyAd(AdType::Rewarded); }
};

struct Pass {
    const char* name;
    std::deque<Reply> a, b;
    Texts requests;
    bool delivers;
    const char* repeats = "true";
};
struct AdPassTest : AdLoaderTest, WithParamInterface<Pass> {};

TEST_P(AdPassTest, AsksTheUnitsInTurn) {
    // Listed in reverse, so the cases also show that the number and not the place in the list
    // decides: `a` with 0 is asked before `b` with 1.
    network.ids.Reward = {{"b", 1}, {"a", 0}};
    network.replies = {{"a", GetParam().a}, {"b", GetParam().b}};
    server.values["ztk_ad_repeatedRequests"] = GetParam().repeats;
    Start();
    // Ends at 29.5, before a second pass could begin in second 31, so the requests belong to one
    // pass.
    RunTo(29);

    EXPECT_EQ(network.requests, GetParam().requests);
    EXPECT_EQ(IsReady(), GetParam().delivers);
    // The number runs on through repeats and units, so a, a, b ends with 3.
    EXPECT_EQ(network.requestNumbers.back(), int(network.requests.size()));
    EXPECT_THAT(TakeErrors(), Each(HasSubstr("Unknown load error")));
}
INSTANTIATE_TEST_SUITE_P(
    , AdPassTest,
    Values(Pass{"TheBestFills", {Fill}, {Fill}, {"a@1"}, true},
           Pass{"NoFillIsNotRepeated", {NoFill}, {Fill}, {"a@1", "b@1"}, true},
           Pass{"AnErrorIsRepeated", {Reply::Error, Fill}, {Fill}, {"a@1", "a@1"}, true},
           Pass{"OnceAndNotOnTheLast", {Reply::Error}, {Reply::Error}, {"a@1", "a@1", "b@1"}, false},
           Pass{"AlsoWithoutACode", {ErrorWithoutCode}, {Fill}, {"a@1", "a@1", "b@1"}, true},
           Pass{"UnlessTheServerForbidsIt", {Reply::Error}, {Fill}, {"a@1", "b@1"}, true, "false"},
           Pass{"SilenceTakesFifteenSeconds", {Silence}, {Fill}, {"a@1", "b@16"}, true},
           Pass{"AlsoOnTheRepeat", {Reply::Error, Silence}, {NoFill}, {"a@1", "a@1", "b@16"}, false}),
    [](const auto& info) { return info.param.name; });

TEST_F(AdLoaderTest, EqualUnitsKeepTheOrderOfTheNetworksThatAreReady) {
    NetworkByHand second, unready;
    second.alias = "second", second.ids.Reward = {{"c"}, {"best", -1}}, second.replies["best"] = {Silence};
    unready.alias = "unready", unready.ids.Reward = {{"d", -5}};
    unready.statusWhenInitialized = NetworkStatus::InProgressInitialization;
    network.ids.Reward = {{"b"}, {"a"}}, network.replies = {{"a", {NoFill}}, {"b", {Silence}}};
    Services().Bind<IAdNetwork>().FromInstance(second);
    Services().Bind<IAdNetwork>().FromInstance(unready);
    Start();
    RunTo(40);

    // The order is best with -1, then b, a and c, which have equal numbers; `unready` is passed
    // over in spite of its -5. Two silences of 15 seconds lead from 2 to 17 and 32, where NoFill
    // sends the loader on to c at once.
    EXPECT_THAT(second.requests, ElementsAre("best@2", "c@32"));
    EXPECT_THAT(network.requests, ElementsAre("b@17", "a@32"));
    EXPECT_THAT(unready.requests, IsEmpty());
    // The two local networks end before the fixture does, so the world that was given them has to
    // go first.
    EndWorld();
}

TEST_F(AdLoaderTest, ALateAdIsUsedAndItsUnitRestsUntilThen) {
    network.replies["a"] = {Silence};
    Start();
    RunTo(50); // a pass has found it still on its way
    network.rewards[0]->Arrive();
    // The wait for the ad ended in second 16, so passes fall in 46 and 76. An ad that arrives at
    // 50 isn't picked up until the latter, and its unit isn't asked again meanwhile.
    EXPECT_FALSE(IsReady());
    RunTo(76);
    EXPECT_TRUE(IsReady());
    EXPECT_THAT(network.requests, ElementsAre("a@1"));
}

TEST_F(AdLoaderTest, ALateFailureFreesItsUnitForThePassAfterNext) {
    network.replies["a"] = {Silence, Fill};
    Start();
    RunTo(20);
    network.rewards[0]->Destroy();
    // The pass in second 46 finds the failure and frees the unit; the one in 76 asks again.
    RunTo(80);
    EXPECT_THAT(network.requests, ElementsAre("a@1", "a@76"));
}

TEST_F(AdLoaderTest, AfterItsFirstAdItAsksAgainSoonerAlsoWhileTheGameStands) {
    network.replies["a"] = {NoFill, Fill, NoFill};
    // Stops the game's time only; the loaders go on because they count unscaled seconds.
    Time().scale = 0;
    Start();
    RunTo(35);
    EXPECT_TRUE(Service().ShowAd(AdType::Rewarded));
    EXPECT_EQ(network.rewards[1]->shows, 1);
    network.rewards[1]->Destroy();
    EXPECT_FALSE(Service().ShowAd(AdType::Rewarded));
    RunTo(55);
    EXPECT_THAT(network.requests, ElementsAre("a@1", "a@31", "a@41", "a@51"));
}

TEST_F(AdLoaderTest, AnAdIsKeptForAnHour) {
    Start();
    RunTo(2);
    // Puts the ad's age just under an hour at 60.5 and past it at 71.5, by when a pass has
    // destroyed the ad and asked anew.
    Time().utcNow += 59 * 60 * Clock::TicksPerSecond;
    RunTo(60);
    EXPECT_THAT(network.requests, SizeIs(1));
    RunTo(71);
    EXPECT_THAT(network.requests, SizeIs(2));
    EXPECT_EQ(network.rewards[0]->state, AdEntityState::Destroyed);
}

TEST_F(AdLoaderTest, WhatThrowsInAPassIsLoggedAndTriedAgain) {
    network.replies["a"] = {Reply::Throw, Fill};
    Start();
    RunTo(32);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("fallen over")));
    EXPECT_THAT(network.requests, ElementsAre("a@1", "a@31"));
    EXPECT_TRUE(IsReady());
}

TEST_F(AdLoaderTest, ItWaitsForTheSwitchAndForAUsableConnection) {
    adsSwitch.isOn = false;
    Start();
    RunTo(5);
    adsSwitch.isOn = true;
    ThisDevice().networkSpeed = 127;
    RunTo(15);
    // 127 isn't enough and 128 is. The request doesn't follow the change at once but comes in
    // second 21, when the loader looks again.
    ThisDevice().networkSpeed = 128;
    RunTo(25);
    EXPECT_THAT(network.requests, ElementsAre("a@21"));
}

TEST_F(AdLoaderTest, EachFormatHasItsOwnSwitchUnitsAndFirstLaunch) {
    network.ids.Interstitial = {{"i"}}, network.ids.RewardedInterstitial = {{"ri"}}, network.ids.Banner = {{"b"}};
    server.values["ztk_ad_mainSettings"] = R"({"Interstitial": true, "Reward": true, "RewardedInterstitial": true})";
    server.values["ztk_ad_optionalSettings"] = R"({"Reward": {"CountStart": 4}, "Interstitial": {"CountStart": 3}})";
    // Two starts are stored and this one makes three: enough for the interstitial's 3, not for the
    // reward's 4. The banner is missing from the server's main settings, so it stays off although
    // preloading is begun.
    Orvel::ToolKit::Prefs::LocalPrefs().SetInt("ad_CountOfStartGame", 2);
    Start();
    Service().StartBannerPreloading();
    RunTo(30);

    EXPECT_THAT(network.requests, ElementsAre("i@1", "ri@1"));
    EXPECT_TRUE(Service().IsReadyAd(AdType::Interstitial));
    EXPECT_TRUE(Service().IsReadyAd(AdType::RewardedInterstitial));
    EXPECT_FALSE(IsReady());
}

struct NullSettingsTest : AdLoaderTest {
    Texts RequestsWith(const char* optionalSettings) {
        server.values["ztk_ad_optionalSettings"] = optionalSettings;
        network.ids.Banner = {{"b"}};
        // Without a fill each unit is asked again, so the gap between two requests shows the delay
        // in force.
        network.replies = {{"a", {NoFill}}, {"b", {NoFill}}};
        Start();
        Service().StartBannerPreloading();
        RunTo(32);
        return network.requests;
    }
    static constexpr auto withoutBanner = R"({"Banner": null, "TestIds": null, "Reward": {"DelayForRepeatLoad": 20}})";
};

TEST_F(NullSettingsTest, NullIsTheDefault) {
    // The reward's own 20 leads from 1 to 21, while the banner, whose section is null, waits the
    // default 30.
    EXPECT_THAT(RequestsWith(withoutBanner), ElementsAre("b@1", "a@1", "a@21", "b@31"));
}

TEST_F(NullSettingsTest, ADevelopmentBuildComplainsAndTakesAllDefaults) {
    ThisDevice().isDevelopmentBuild = true;
    // Here the reward's 20 is dropped along with the nulls, so both units wait 30.
    EXPECT_THAT(RequestsWith(withoutBanner), ElementsAre("b@1", "a@1", "b@31", "a@31"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("remote ztk_ad_optionalSettings setup not corrected")));
}

} // namespace
