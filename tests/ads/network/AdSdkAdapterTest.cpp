/*
 * Drives ads of four formats from the side of the SDK: HandSdk hands out a view that does nothing,
 * and a test calls the listener that the ad gave it, to say that it was filled, failed, opened or
 * paid. What comes of it is read from the state of the ad, its task, the events that were heard
 * and the lines of the tracker. The result of a load is in its task at once, while heard events
 * are read after time has been played.
 */
#include "ads/NetworkFixture.h"
#include "ads/network/AdSdkConversions.h"

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;

namespace {

/// It does nothing by itself: the test calls its listener, also when a real one wouldn't any more.
struct HandView final : Sdk::IBannerView {
    // Weak, so the view never keeps an ad alive: one that the test drops really goes.
    std::weak_ptr<Sdk::IAdListener> listener;
    std::optional<Sdk::AdRequest> request;
    bool isVisible = false, isDestroyed = false;

    void Load(const Sdk::AdRequest& given, std::weak_ptr<Sdk::IAdListener> to) override {
        request = given;
        listener = to;
    }
    void Show() override { isVisible = true; }
    void Hide() override { isVisible = false; }
    void Destroy() override { isDestroyed = true; }
    std::string MediationAdapterClassName() const override { return "Hand"; }
    void SetPosition(Sdk::AdPosition) override {}
    void SetPosition(int, int) override {}
    float HeightInPixels() const override { return 0; }
    float WidthInPixels() const override { return 0; }
};

struct HandSdk final : Sdk::IAdSdk {
    Sdk::RequestConfiguration configuration;
    // Kept, not called, so that a test decides when the initialization ends and with which
    // adapters.
    std::function<void(const Sdk::InitializationStatus&)> done;
    // Shared, so the view outlives its ad and isDestroyed can still be read.
    std::shared_ptr<HandView> view; // the last one

    void SetRequestConfiguration(const Sdk::RequestConfiguration& given) override { configuration = given; }
    void Initialize(std::function<void(const Sdk::InitializationStatus&)> given) override { done = given; }
    std::shared_ptr<Sdk::IBannerView> CreateBannerView(const std::string&, Sdk::AdSize, Sdk::AdPosition) override {
        return view = std::make_shared<HandView>();
    }
    std::shared_ptr<Sdk::IAdView> CreateFullScreenAd(const std::string&, AdType) override {
        return view = std::make_shared<HandView>();
    }
};

class AdSdkAdapter : public AdNetworkTest {
protected:
    AdSdkAdapter() {
        Services().Bind<Sdk::IAdSdk>().FromInstance(sdk);
        Start();
        ListenToAll();
    }

    // The listener of the last view made. Tests that call it keep the ad in a variable, as the
    // view doesn't hold it.
    std::shared_ptr<Sdk::IAdListener> Tell() const { return sdk.view->listener.lock(); }
    // The view becomes visible before it reports, as if it came up by itself; a banner that should
    // be hidden has to hide it again.
    void FillBanner() const {
        sdk.view->Show();
        Tell()->OnLoaded();
    }
    std::shared_ptr<IBannerAd> LoadingBanner() {
        auto banner = Factory().CreateBanner({"strip"});
        // The 7 comes back as number_request=7 in the tracker's line.
        task = banner->Load(settings, {7});
        return banner;
    }
    static std::shared_ptr<IAd> Create(AdType type, const std::string& id = "unit") {
        if (type == AdType::Banner) return Factory().CreateBanner({id});
        if (type == AdType::Interstitial) return Factory().CreateInterstitial({id});
        if (type == AdType::Rewarded) return Factory().CreateReward({id});
        return Factory().CreateRewardedInterstitial({id});
    }

    HandSdk sdk;
    std::shared_ptr<AdLoadingTask> task;
};

TEST_F(AdSdkAdapter, TellsTheNetworkOfAChildButNeverOfAnAdult) {
    settings.forUnderAge = false;
    settings.testIds = {"mine"};
    Network().Initialize(settings);
    EXPECT_EQ(sdk.configuration.isChildDirected, true);
    // A no is not told to the SDK: false becomes an empty optional, and only true is passed on.
    EXPECT_EQ(sdk.configuration.isUnderAgeOfConsent, std::nullopt);
    EXPECT_EQ(sdk.configuration.maxAdContentRating, "PG");
    EXPECT_THAT(sdk.configuration.testDeviceIds, IsEmpty());

    // After the swap forChild is false and forUnderAge is true. The test ids count only now that
    // the device has a development build, with SIMULATOR added behind them.
    std::swap(settings.forChild, settings.forUnderAge);
    ThisDevice().isDevelopmentBuild = true;
    Network().Initialize(settings);
    EXPECT_EQ(sdk.configuration.isChildDirected, std::nullopt);
    EXPECT_EQ(sdk.configuration.isUnderAgeOfConsent, true);
    EXPECT_THAT(sdk.configuration.testDeviceIds, ElementsAre("mine", "SIMULATOR"));
}

TEST_F(AdSdkAdapter, OneReadyAdapterIsEnoughAndEndsTheTasksOfAllCalls) {
    EXPECT_EQ(Network().Status(), NetworkStatus::Created);
    const auto first = Network().Initialize(settings);
    // An empty list has no ready adapter, so the network is Broken and the task faulted.
    sdk.done({});
    Play(frame);
    EXPECT_EQ(Network().Status(), NetworkStatus::Broken);
    EXPECT_EQ(first->status, Status::Faulted);

    Network().Initialize(settings); // whose task nobody keeps
    const auto third = Network().Initialize(settings);
    EXPECT_EQ(Network().Status(), NetworkStatus::InProgressInitialization);
    // One of two adapters is ready, and that is enough. The status changes within the call, while
    // the tasks end with the next frame, also that of the first call, which had faulted.
    sdk.done({{"a", {false, "", 0}}, {"b", {true, "", 0}}});
    EXPECT_EQ(Network().Status(), NetworkStatus::IsReady);
    EXPECT_EQ(third->status, Status::Undefine);
    Play(frame);
    EXPECT_EQ(first->status, Status::Completed);
    EXPECT_EQ(third->status, Status::Completed);
}

TEST_F(AdSdkAdapter, UnitsThatTheServerHasNotSentAreAWarningAndLaterOnesCount) {
    const auto warning = HasSubstr("Remote configs 'AdSdkAdIds' not received");
    Network().Initialize(settings);
    EXPECT_THAT(TakeLines(), Contains(warning));
    EXPECT_THAT(TakeErrors(), IsEmpty());

    ids.ofServer.emplace().Reward = {{"later"}};
    Network().Initialize(settings);
    EXPECT_THAT(TakeLines(), Not(Contains(warning)));
    EXPECT_THAT(Network().AdUnitConfiguration().RewardIds(), ElementsAre(Field(&AdUnitId::Id, "later")));
}

TEST_F(AdSdkAdapter, RefusesBannersThatTheNetworkHasNot) {
    for (BannerAdSize size : {BannerAdSize::Fixed, BannerAdSize::Adaptive, BannerAdSize(9)}) {
        display.size = size;
        EXPECT_THROW(Factory().CreateBanner({"strip"}), OutOfRange);
    }
    display.size = BannerAdSize::Leaderboard;
    EXPECT_EQ(Factory().CreateBanner({"strip"})->Size(), BannerAdSize::Leaderboard);
    // The size is accepted by now, so the throw can only come from the position.
    display.position = BannerPosition(7);
    EXPECT_THROW(Factory().CreateBanner({"strip"}), OutOfRange);
}

TEST(AdErrorText, IsOneLineOfAHundredCharacters) {
    // With 99 letters before it, a hundredth y still fits. " z" is cut after the blank, which is
    // then trimmed. Of "äö" the ä stays whole although it takes two bytes, as characters are
    // counted. A tab or line break becomes one blank, so two line breaks give two.
    const std::string x99(99, 'x');
    const std::pair<std::string, std::string> cases[] = {
        {x99 + "y", x99 + "y"}, {x99 + " z", x99}, {x99 + "äö", x99 + "ä"}, {" a\tb\n\nc\n", "a b  c"}};
    for (const auto& [message, line] : cases) EXPECT_EQ(ToAnalyticsString({0, message}), line);
}

TEST_F(AdSdkAdapter, EachFormatReportsUnderItsOwnNames) {
    // The same series of calls goes to all four formats, and the lists show what each passes on.
    // Only Rewarded gives the reason for a failed show; a banner and an interstitial are silent
    // about that and about a reward.
    const std::pair<AdType, std::vector<std::string>> cases[] = {
        {AdType::Banner,
         {"BannerAdLoaded: success", "BannerAdShowing", "BannerAdPaid", "BannerAdClicked", "BannerAdClosed"}},
        {AdType::Interstitial,
         {"InterstitialAdLoaded: success", "InterstitialAdOpening", "InterstitialAdDidRecordImpression",
          "InterstitialAdPaid", "InterstitialAdClicked", "InterstitialAdClosed"}},
        {AdType::Rewarded,
         {"RewardAdLoaded: success", "RewardAdFailedToShow: busy", "RewardAdOpening", "RewardAdDidRecordImpression",
          "RewardAdPaid", "RewardAdClicked", "RewardAdUserEarnedReward", "RewardAdClosed"}},
        {AdType::RewardedInterstitial,
         {"RewardedInterstitialAdLoaded: success", "RewardedInterstitialAdFailedToShow",
          "RewardedInterstitialAdOpening", "RewardedInterstitialAdDidRecordImpression", "RewardedInterstitialAdPaid",
          "RewardedInterstitialAdClicked", "RewardedInterstitialAdUserEarnedReward", "RewardedInterstitialAdClosed"}}};
    for (const auto& [type, events] : cases) {
        const auto ad = Create(type);
        task = ad->Load(settings, {1});
        EXPECT_THAT(sdk.view->request->extras, ElementsAre(Pair("max_ad_content_rating", "PG")));
        Tell()->OnLoaded();
        EXPECT_EQ(task->status, Status::Completed);
        // A failed show doesn't use up the ad: it is still loaded.
        Tell()->OnShowFailed({0, "busy"});
        EXPECT_EQ(ad->AdEntityState(), State::Loaded);
        Tell()->OnOpened();
        Tell()->OnImpression();
        Tell()->OnPaid({});
        Tell()->OnClicked();
        Tell()->OnRewarded({});
        Tell()->OnClosed();
        // Closing ends a full-screen ad for good, while a banner stays loaded.
        EXPECT_EQ(ad->AdEntityState(), type == AdType::Banner ? State::Loaded : State::Destroyed);
        Play(frame);
        EXPECT_EQ(TakeHeard(), events);
    }
}

TEST_F(AdSdkAdapter, AnalyticsGetEachStepOfAFullScreenAdAndCountEachFormatByItself) {
    // Plays one ad through: 1 second to the fill and 2 more to the opening give time=1000 and
    // time=3000, both counted from Load. The amount comes in millionths, so 2'500'000 is reported
    // as 2.5.
    const auto watch = [&](AdType type) {
        const auto ad = Create(type);
        ad->Load(settings, {4});
        Play(1);
        Tell()->OnLoaded();
        Play(2);
        Tell()->OnOpened();
        Tell()->OnPaid({2'500'000, "EUR", 3});
        Tell()->OnClicked();
        Tell()->OnRewarded({"coins", 2});
        return ad->UniqueId();
    };
    const std::string id = " impression_id=" + watch(AdType::Rewarded) + " source=adsdk";
    EXPECT_THAT(tracker.Take(),
                ElementsAre("app_ad_matchedRequest format=reward unit_id=unit answer=success number_request=4 "
                            "source=adsdk mediator=null time=1000",
                            "app_ad_impression format=reward unit_id=unit number_impression=1" + id + " time=3000",
                            "app_ad_impression_rev value=2.5 unit_id=unit precision=3" + id +
                                " country_code=null currency=EUR format=reward",
                            "ztk_ad_click format=reward unit_id=unit" + id, "app_ad_reward received=True"));

    for (AdType type : {AdType::Interstitial, AdType::RewardedInterstitial, AdType::Interstitial}) watch(type);
    const auto lines = tracker.Take();
    // An interstitial leaves 4 lines and the rewarded one 5, as it alone has a reward line: 4 + 5
    // + 4 = 13.
    EXPECT_THAT(lines, SizeIs(13));
    EXPECT_THAT(lines, IsSupersetOf({HasSubstr("format=inter unit_id=unit number_impression=1"),
                                     HasSubstr("format=inter unit_id=unit number_impression=2"),
                                     HasSubstr("format=rewardedInterstitial unit_id=unit number_impression=1"),
                                     HasSubstr("ztk_ad_click format=inter "),
                                     HasSubstr("ztk_ad_click format=rewardedInterstitial "),
                                     HasSubstr("app_ad_rewardedInterstitial received=True")}));
}

TEST_F(AdSdkAdapter, DisposedAnalyticsHearNothing) {
    auto& analytics = dynamic_cast<AdvertisingAnalytics&>(Services().Resolve<IInitializable>());
    analytics.Dispose();
    analytics.Dispose();
    // A blank unit fails at once, which would leave a line if the analytics still listened.
    Create(AdType::Rewarded, "")->Load(settings, {1});
    EXPECT_THAT(tracker.Take(), IsEmpty());
}

TEST_F(AdSdkAdapter, AHiddenBannerStaysHiddenAndAShownOneBeginsItsPeriodAnew) {
    const auto banner = LoadingBanner();
    FillBanner();
    EXPECT_FALSE(sdk.view->isVisible);

    banner->Show();
    Play(10);
    // Showing what already shows is no new period: no event is heard, and the 10 seconds stay
    // counted.
    banner->Show();
    banner->Hide();
    Play(5);
    banner->Hide();
    banner->Show();
    Play(55.5f);
    // 10 + 55.5 seconds, cut down to whole ones; the 5 hidden seconds don't count.
    EXPECT_EQ(banner->ShowingTimeLenghtInSeconds(), 65);
    EXPECT_THAT(TakeHeard(),
                ElementsAre("BannerAdLoaded: success", "BannerAdShowing", "BannerAdHiding", "BannerAdShowing"));

    FillBanner();
    EXPECT_TRUE(sdk.view->isVisible);
    // The new fill sets back only the period that is running: the 55.5 seconds are gone, the 10
    // before the hiding stay.
    EXPECT_EQ(banner->ShowingTimeLenghtInSeconds(), 10);
    EXPECT_EQ(banner->LoadingTime(), DateTime::UtcNow());
    Time().utcNow -= 24 * 3600 * Clock::TicksPerSecond; // a wrong date is put right
    EXPECT_EQ(banner->ShowingTimeLenghtInSeconds(), 10);
}

TEST_F(AdSdkAdapter, AnalyticsHearOfABannerOneStepLate) {
    const auto banner = LoadingBanner();
    // Reads UniqueId when it is called, so it must be called before the next fill gives the banner
    // another id.
    const auto impression = [&](int number, int time) {
        return Format("app_ad_impression format=banner unit_id=strip number_impression={0} impression_id={1} "
                      "source=adsdk time={2}",
                      number, banner->UniqueId(), time);
    };
    Play(2);
    FillBanner();
    EXPECT_THAT(tracker.Take(), ElementsAre(EndsWith("number_request=7 source=adsdk mediator=null time=2000")));
    banner->Show();
    Tell()->OnPaid({1'000'000, "USD", 1});
    const std::string firstId = banner->UniqueId();
    EXPECT_THAT(tracker.Take(), ElementsAre(impression(1, 2000)));

    Play(1);
    FillBanner();
    Tell()->OnPaid({2'000'000, "USD", 1});
    EXPECT_NE(banner->UniqueId(), firstId);
    // The first payment is told only now, and under the id that the banner had when it was paid,
    // not under its new one.
    EXPECT_THAT(tracker.Take(), ElementsAre(EndsWith("time=0"), AllOf(HasSubstr("value=1 "), HasSubstr(firstId))));

    const std::string second = impression(2, 0);
    FillBanner();
    // Ends the banner. The Hide and the second Destroy after it add no line, and the payment of 2
    // is told once.
    banner->Destroy();
    banner->Hide();
    banner->Destroy();
    EXPECT_THAT(tracker.Take(), ElementsAre(second, HasSubstr("matchedRequest"), HasSubstr("value=2 ")));
}

TEST_F(AdSdkAdapter, AFailedRefreshDestroysTheBannerAndLeavesItsTask) {
    const auto banner = LoadingBanner();
    FillBanner();
    banner->Show();
    // The first fill has completed the task, and a later failure doesn't change that.
    Tell()->OnLoadFailed({3, "none"});
    EXPECT_EQ(banner->AdEntityState(), State::Destroyed);
    EXPECT_FALSE(banner->IsShowing());
    EXPECT_EQ(task->status, Status::Completed);
}

TEST_F(AdSdkAdapter, AnAdThatFailedIsDestroyedAlsoWhenASubscriberThrows) {
    // Throws while the failure is being told. The error is logged with the name of the ad, where
    // Hand comes from MediationAdapterClassName, and the ad and its task still come to their end.
    Services().Resolve<IBannerEventsHandler>().BannerAdFailedToLoad.Add(
        this, [](IAd*, const AdLoadingEventArgs&) { throw Error("out of order"); });
    const auto banner = LoadingBanner();
    Tell()->OnLoadFailed({3, "none"});
    EXPECT_THAT(TakeErrors(),
                ElementsAre(AllOf(HasSubstr("BannerAd with id: strip; mediation: Hand"), HasSubstr("out of order"))));
    EXPECT_EQ(banner->AdEntityState(), State::Destroyed);
    EXPECT_EQ(task->status, Status::Faulted);
}

// Its tests run once for each of the four formats, so they say only what holds for all of them.
class EachAdFormat : public AdSdkAdapter, public WithParamInterface<AdType> {};
INSTANTIATE_TEST_SUITE_P(, EachAdFormat,
                         Values(AdType::Banner, AdType::Interstitial, AdType::Rewarded, AdType::RewardedInterstitial),
                         [](const auto& info) { return EnumText(info.param); });

TEST_P(EachAdFormat, AFailureReachesTheTaskWithItsCode) {
    const auto ad = Create(GetParam());
    task = ad->Load(settings, {1});
    // The message is put on one line and trimmed, so the tracker and the subscriber get "No fill",
    // while the task gets the code 3.
    Tell()->OnLoadFailed({3, "No\nfill "});
    EXPECT_EQ(task->status, Status::Faulted);
    EXPECT_THAT(task->Error, Optional(Field(&AdLoadError::Code, 3)));
    EXPECT_EQ(ad->AdEntityState(), State::Destroyed);
    EXPECT_TRUE(sdk.view->isDestroyed);
    EXPECT_THAT(tracker.Take(), ElementsAre(HasSubstr("answer=No fill number_request=1")));
    Play(frame);
    EXPECT_THAT(heard, ElementsAre(EndsWith("AdFailedToLoad: No fill")));
}

TEST_P(EachAdFormat, ABlankUnitFailsWithoutTheNetwork) {
    const auto ad = Create(GetParam(), " \t");
    task = ad->Load(settings, {1});
    EXPECT_EQ(task->status, Status::Faulted);
    // The network was never asked and gave no code, so the task is faulted with an empty Error.
    EXPECT_FALSE(task->Error);
    EXPECT_FALSE(sdk.view->request);
    EXPECT_EQ(ad->AdEntityState(), State::Destroyed);
    EXPECT_THAT(tracker.Take(), ElementsAre(HasSubstr("answer=AdUnitId IsNullOrWhiteSpace")));
}

TEST_P(EachAdFormat, ALateAdComesButLeavesItsTaskCancelled) {
    const auto ad = Create(GetParam());
    task = ad->Load(settings, {1});
    task->CancelAfter(1);
    while (task->KeepWaiting()) Play(frame);
    Tell()->OnLoaded();
    EXPECT_EQ(task->status, Status::Canceled);
    EXPECT_EQ(ad->AdEntityState(), State::Loaded);
}

TEST_P(EachAdFormat, DestroyedIsFinal) {
    const auto ad = Create(GetParam());
    task = ad->Load(settings, {1});
    // Disposed in the middle of its loading. The ad is still held here, so the late calls really
    // reach its listener and have to be ignored.
    ad->Dispose();
    Tell()->OnLoaded();
    Tell()->OnPaid({});
    Tell()->OnRewarded({});
    Tell()->OnLoadFailed({});
    ad->Show();
    ad->Destroy();
    EXPECT_THROW(ad->Load(settings, {2}), InvalidOperation);
    Play(frame);
    EXPECT_EQ(ad->AdEntityState(), State::Destroyed);
    EXPECT_EQ(task->status, Status::Canceled);
    EXPECT_FALSE(sdk.view->isVisible);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_P(EachAdFormat, OneThatIsDroppedLeavesNothingAtTheNetwork) {
    // The ad is a temporary and goes at the end of this statement, still loading; its end has to
    // destroy the view.
    Create(GetParam())->Load(settings, {1});
    EXPECT_TRUE(sdk.view->isDestroyed);
}

struct OwnRequest final : IRequestFactory {
    Sdk::AdRequest BuildRequest(const ICommonAdSettings&, AdType) override { return {.extras = {{"own", "yes"}}}; }
};

// Uses the plain AdNetworkTest, since AdSdkAdapter calls Start in its constructor and OwnRequest
// is bound before that.
TEST_F(AdNetworkTest, AnAppsOwnRequestsTakeThePlaceOfTheUsualOnes) {
    HandSdk sdk;
    Services().Bind<Sdk::IAdSdk>().FromInstance(sdk);
    BindCustomAdSdkRequestFactory<OwnRequest>(builder);
    Start();
    const auto ad = Factory().CreateReward({"unit"});
    const auto task = ad->Load(settings, {1});
    EXPECT_THAT(sdk.view->request->extras, ElementsAre(Pair("own", "yes")));
    EndWorld(); // before the network that it knows
}

} // namespace
