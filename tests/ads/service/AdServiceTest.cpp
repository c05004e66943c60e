/*
 * Runs the ad service against a network by hand: when it starts, what it answers before and after,
 * and how it deals with a network that fails or a connection that changes. Nothing is initialized
 * until Start; RunTo then moves the clock to a given second. What a test binds or wraps has to be
 * there before Start.
 */
#include "ads/service/AdService.h"

#include "ads/AdServiceFixture.h"
#include "ads/service/AdServiceDebugConsoleStatus.h"

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;
using Orvel::ToolKit::Prefs::LocalPrefs;

namespace {

struct AdServiceTest : AdServiceFixture {
    AdServiceTest() { network.ids.Reward = {{"a"}}; }
};

TEST_F(AdServiceTest, NothingBeginsBeforeTheRemoteConfiguration) {
    // Before the start even None is simply answered with false; once started, the same call
    // throws.
    EXPECT_FALSE(Service().ShowAd(AdType::None));
    RunTo(5);
    EXPECT_THAT(network.initializations, IsEmpty());
    EXPECT_THAT(reports.lines, IsEmpty());

    ThisDevice().networkSpeed = 127;
    Start();
    EXPECT_THAT(network.initializations, SizeIs(1));
    // 127 lies just below the limit of 128, so the connection counts as 0. The key begins with two
    // escaped bytes instead of a plain c, and the whole line is compared, so the word can't be
    // retyped.
    EXPECT_THAT(reports.lines, ElementsAre("app_an_internetStatusAtStart \xD1\x81onnection=0 speed=127"));
    Relaunch();
    EXPECT_EQ(LocalPrefs().GetInt("ad_CountOfStartGame"), 1);
}

TEST_F(AdServiceTest, ItAlsoStartsWhenItIsMadeAfterIt) {
    Load().Forget();
    // The report comes before the service is made, so the service must find out by itself that the
    // wait is over. Broken is enough for that.
    server.Report(Orvel::ToolKit::Configuration::ProviderState::Broken);
    Service();
    RunTo(1);
    EXPECT_TRUE(Service().IsReadyAd(AdType::Rewarded));
}

TEST_F(AdServiceTest, WhatIsNoFormatIsRefused) {
    Start();
    RunTo(1);
    EXPECT_THROW(Service().IsReadyAd(AdType::None), OutOfRange);
    EXPECT_THROW(Service().IsReadyAd(AdType(3)), OutOfRange);
    EXPECT_THROW(Service().ShowAd(AdType::None), InvalidOperation);
    EXPECT_THROW(Service().ShowAd(AdType(3)), OutOfRange);
}

TEST_F(AdServiceTest, TheDevelopersSwitchKeepsBackAnAdThatIsLoaded) {
    Services().Bind<EnableStatusForDebugConsole>();
    Services().Wrap<IAdServiceStatus, AdServiceDebugConsoleStatus>();
    Start();
    RunTo(1);
    // True holds ads back. Each call makes a new object, so the switch has to be kept outside it.
    EnableStatusForDebugConsole().SetEnabled(true);
    EXPECT_FALSE(Service().IsReadyAd(AdType::Rewarded));
    EXPECT_FALSE(Service().ShowAd(AdType::Rewarded));
    EXPECT_EQ(network.rewards[0]->shows, 0);

    EnableStatusForDebugConsole().SetEnabled(false);
    EXPECT_TRUE(Service().IsReadyAd(AdType::Rewarded));
    // With the developer's switch off, the wrapped status still decides.
    adsSwitch.isOn = false;
    EXPECT_FALSE(Service().IsReadyAd(AdType::Rewarded));
}

TEST_F(AdServiceTest, TheLastBannersSizeIsRemembered) {
    network.ids.Banner = {{"b"}}, network.replies["b"] = {Reply::Fill, Reply::NoFill};
    Start();
    EXPECT_EQ(Service().GetBannerWidthInPixels(), -1);
    RunTo(1);
    // The second look comes after the banner is destroyed, and NoFill keeps a new one away, so the
    // size must be a remembered one.
    for (int look = 0; look < 2; ++look) {
        EXPECT_EQ(Service().GetBannerHeightInPixels(), 72);
        EXPECT_EQ(Service().GetBannerWidthInPixels(), 1280);
        network.banners[0]->Destroy();
    }
}

TEST_F(AdServiceTest, ABrokenNetworkIsTriedEveryTenSecondsButNotWhileOffline) {
    network.statusWhenInitialized = NetworkStatus::Broken;
    ThisDevice().reachability = Reachability::None;
    Start();
    RunTo(15);
    ThisDevice().reachability = Reachability::Carrier;
    RunTo(35);
    ThisDevice().reachability = Reachability::None;
    RunTo(45);
    ThisDevice().reachability = Reachability::Carrier;
    network.statusWhenInitialized = NetworkStatus::IsReady;
    RunTo(90);

    // Offline until 15, it first tries at 20. The tries at 20 and 30 fail, 40 falls into the
    // second offline time, and 50 succeeds; up to 90 no other follows.
    EXPECT_THAT(network.initializations, ElementsAre(20, 30, 50));
    EXPECT_THAT(TakeErrors(), AllOf(SizeIs(2), Each(HasSubstr("ad network by hand initialization error"))));
    EXPECT_THAT(TakeLines(), Contains(HasSubstr("Waiting for 10s to try again")).Times(3));
    EXPECT_THAT(network.requests, SizeIs(1)); // one loader, however often the checker has spoken
}

TEST_F(AdServiceTest, TheCheckerSpeaksWhenNoFurtherNetworkHasComeAndAtTheEnd) {
    NetworkByHand slow;
    slow.alias = "slow", slow.statusWhenInitialized = NetworkStatus::InProgressInitialization;
    Services().Bind<IAdNetwork>().FromInstance(slow);
    auto checker = Services().Make<AdNetworkHealthCheckerService>();
    std::vector<int> seconds;
    checker->InitializationComplete.Add(this, [&] { seconds.push_back(int(Time().unscaled)); });
    checker->Start();
    RunTo(3);
    slow.status = NetworkStatus::IsReady;
    RunTo(9);
    // slow is still busy at 2 and 3, and the checker speaks without it; at 4 slow is ready, and up
    // to 9 nothing follows.
    EXPECT_THAT(seconds, ElementsAre(2, 3, 4));

    // Two networks under one alias are refused when the checker is made.
    slow.alias = network.alias;
    EXPECT_THROW(Services().Make<AdNetworkHealthCheckerService>(), InvalidOperation);
}

TEST_F(AdServiceTest, OnlyChangesOfTheConnectionAreReported) {
    server.values["app_an_internetConnection"] = R"({"Timer": false})";
    Start();
    reports.lines.clear();
    auto ask = [](RequestAction action, int speed) {
        ThisDevice().networkSpeed = speed;
        return Services().Resolve<NetworkReachabilityService>().HasInternetConnection(action);
    };
    EXPECT_FALSE(ask(RequestAction::rewardRequest, 127));
    EXPECT_FALSE(ask(RequestAction::rewardRequest, 127));
    EXPECT_FALSE(ask(RequestAction::bannerRequest, 127));
    EXPECT_TRUE(ask(RequestAction::timer, 128));
    EXPECT_TRUE(ask(RequestAction::rewardedInterstitialRequest, 500));
    // This gives connection=0 but no new speed line, as rewardRequest was already reported with
    // 127; bannerRequest got a line of its own.
    EXPECT_FALSE(ask(RequestAction::rewardRequest, 127));
    EXPECT_THAT(reports.lines, ElementsAre("app_an_internetSpeedStatus action=rewardRequest speed=127",
                                           "app_an_internetSpeedStatus action=bannerRequest speed=127",
                                           "app_an_internetConnectionStatus connection=1",
                                           "app_an_internetConnectionStatus connection=0"));
}

TEST_F(AdServiceTest, AKnownAgeDecidesTheContentRating) {
    SetToFixedTime(Time());
    server.values["ztk_ad_restrictions"] = R"({"ContentRating": "MA", "ForChild": null})";
    Start();
    auto& settings = Services().Resolve<ICommonAdSettings>();
    // No year of birth is stored yet, so the server's rating holds, and a null ForChild leaves
    // that setting on.
    EXPECT_EQ(settings.ContentRating(), "MA");
    EXPECT_TRUE(settings.ForChild());

    // The age is this year less the year of birth, and it overrides the server's MA: 7 still gives
    // G, 8 and 12 give PG, 13 gives T. A birth in the next year, -1, also gives G.
    for (auto [age, rating] : {std::pair{-1, "G"}, {7, "G"}, {8, "PG"}, {12, "PG"}, {13, "T"}}) {
        LocalPrefs().SetInt("UserBirthYear", DateTime::UtcNow().Parts().year - age);
        EXPECT_EQ(settings.ContentRating(), rating) << age;
    }
}

} // namespace
