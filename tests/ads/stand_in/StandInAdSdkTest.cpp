#include "ads/NetworkFixture.h"
#include "ads/stand_in/StandInBanner.h"
#include "corvane/graphics/Screen.h"

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;

namespace {

class StandInNetwork : public AdNetworkTest {
protected:
    StandInNetwork() {
        Start();
        ListenToAll();
    }

    Status StartNetwork(const std::string& file = {}) {
        if (!file.empty()) WriteData("ads.json", file);
        const auto task = Network().Initialize(settings);
        EXPECT_EQ(Network().Status(), NetworkStatus::InProgressInitialization);
        Play(frame);
        return task->status;
    }
    // Plays frames until the load has ended, well or badly, so the ad that comes back may also be
    // Destroyed, as after a faulty start.
    template<class Ad> Ad Loaded(Ad ad) {
        for (auto task = ad->Load(settings, {1}); task->KeepWaiting();) Play(frame);
        return ad;
    }
    // Touch and release fall in separate frames, and one more frame follows for what they set off.
    static void Tap(Vector2 fromTopLeft) {
        for (auto kind : {DeviceEvent::Kind::TouchBegan, DeviceEvent::Kind::TouchEnded}) {
            Overlays::Feed({kind, 0, fromTopLeft, {}});
            Play(frame);
        }
        Play(frame);
    }
    // On a screen 720 high this is 36 pixels above the bottom, inside a bottom banner 72 high.
    static constexpr Vector2 lowerEdge{0.5f, 0.95f};
};

TEST_F(StandInNetwork, WithoutAFileItFillsAfterASecondOnAnotherThreadThoughGameTimeStands) {
    ASSERT_EQ(StartNetwork(), Status::Completed);
    Time().scale = 0;
    Services().Resolve<IRewardEventsHandler>().RewardAdLoaded.Add(
        this, [](IAd*, const AdLoadingEventArgs&) { EXPECT_FALSE(MainThread::IsCurrent()); });
    const auto ad = Factory().CreateReward({"any"});
    const auto task = ad->Load(settings, {1});
    // One second isn't quite enough; the frame after it completes the load, although a scale of 0
    // stops the game's clock.
    Play(1);
    EXPECT_EQ(task->status, Status::Undefine);
    Play(frame);
    EXPECT_EQ(task->status, Status::Completed);
    EXPECT_THAT(heard, ElementsAre("RewardAdLoaded: success")) << "in that very frame";
}

TEST_F(StandInNetwork, EachUnitGivesItsAnswersInTurnAndTheLastOneStays) {
    // Each ad is new, but the unit counts its answers across them: a gives no fill (3), error (0),
    // fill (-1), then no fill for good, and b, which the file doesn't name, fills.
    StartNetwork(R"({"units": {"a": {"answers": ["no fill", "error", "fill", "no fill"], "seconds": 0}}})");
    std::vector<int> codes;
    for (const char* unit : {"a", "b", "a", "a", "a", "a"}) {
        const auto ad = Factory().CreateInterstitial({unit});
        const auto task = ad->Load(settings, {1});
        EXPECT_EQ(task->status, Status::Undefine) << "never inside the call";
        Play(2);
        codes.push_back(task->status == Status::Completed ? -1 : task->Error.value().Code);
    }
    EXPECT_THAT(codes, ElementsAre(3, -1, 0, -1, 3, 3));
}

TEST_F(StandInNetwork, AFaultyFileIsNamedWithItsFaultAndAMendedOneWorks) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"ready": false})", "ready: false"},
        {R"({"ready": )", ""},
        {"[]", ""},
        {R"({"unit": {}})", "unit: "},
        {R"({"refresh": 0})", "refresh: "},
        {R"({"units": {"a": {"seconds": -1}}})", "units: a: seconds: "},
        {R"({"units": {"a": {"answers": []}}})", "units: a: answers: "},
        {R"({"units": {"a": {"answers": ["nofill"]}}})", "units: a: answers: \"nofill\""}};
    for (const auto& [file, fault] : cases) {
        EXPECT_EQ(StartNetwork(file), Status::Faulted) << file;
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(std::string("ads.json: ") + fault)));
    }
    EXPECT_EQ(Loaded(Factory().CreateReward({"a"}))->AdEntityState(), State::Destroyed);
    EXPECT_EQ(StartNetwork(R"({"ready": true})"), Status::Completed);
    EXPECT_EQ(Loaded(Factory().CreateReward({"a"}))->AdEntityState(), State::Loaded);
}

TEST_F(StandInNetwork, ItWorksOnUnderAnAdAndTheGameHearsOfAllAfterwards) {
    StartNetwork();
    const auto ad = Loaded(Factory().CreateReward({"a"}));
    const auto other = Factory().CreateInterstitial({"b"});
    // This load is still under way when the other ad is shown, so its end falls while the game is
    // covered.
    other->Load(settings, {1});
    TakeHeard();
    tracker.Take();

    ad->Show();
    Play(3);
    ASSERT_TRUE(Overlays::IsCovered());
    EXPECT_EQ(other->AdEntityState(), State::Loaded);
    Tap({0.5f, 0.5f});
    Play(8);
    EXPECT_THAT(tracker.Take(), ElementsAre(StartsWith("app_ad_impression "), StartsWith("app_ad_impression_rev"),
                                            StartsWith("app_ad_matchedRequest"), StartsWith("ztk_ad_click"),
                                            StartsWith("app_ad_reward")));
    // The tracker has its entries while the screen is covered, but the game's events wait, and
    // then come in the order in which they happened.
    EXPECT_THAT(heard, IsEmpty());

    Play(10);
    EXPECT_EQ(ad->AdEntityState(), State::Destroyed);
    EXPECT_THAT(heard, ElementsAre("RewardAdOpening", "RewardAdDidRecordImpression", "RewardAdPaid",
                                   "InterstitialAdLoaded: success", "RewardAdClicked", "RewardAdUserEarnedReward",
                                   "RewardAdClosed"));
}

TEST_F(StandInNetwork, AnAdThatCannotBeShownLeavesTheGameAsItWas) {
    StartNetwork(R"({"units": {"a": {"answers": ["no show"]}}})");
    const auto ad = Loaded(Factory().CreateReward({"a"}));
    ad->Show();
    Play(1);
    EXPECT_FALSE(Overlays::IsCovered());
    EXPECT_THAT(heard, ElementsAre("RewardAdLoaded: success", StartsWith("RewardAdFailedToShow: ")));
    EXPECT_EQ(ad->AdEntityState(), State::Loaded) << "it may be tried again";
}

TEST_F(StandInNetwork, OfThreeShowsInOneFrameOneCountsAndTheOtherAdKeeps) {
    StartNetwork();
    const auto first = Loaded(Factory().CreateReward({"a"})), second = Loaded(Factory().CreateReward({"a"}));
    // The repeated call on `first` fails just as the call on `second` does, which makes the two
    // failures counted below.
    for (const auto& ad : {first, first, second}) ad->Show();
    Play(45);
    EXPECT_THAT(heard, Contains(StartsWith("RewardAdFailedToShow")).Times(2));
    EXPECT_THAT(heard, Contains("RewardAdUserEarnedReward").Times(1));
    second->Show();
    Play(1);
    EXPECT_TRUE(Overlays::IsCovered()); // and so the program ends under it
}

TEST_F(StandInNetwork, ABannerIsOnTheScreenOnlyWhileItIsShownAndPaysOnceALoad) {
    StartNetwork(R"({"refresh": 10, "units": {"a": {"answers": ["fill", "fill", "no fill"]}}})");
    const auto banner = Loaded(Factory().CreateBanner({"a"}));
    Tap(lowerEdge);
    EXPECT_THAT(TakeHeard(), ElementsAre("BannerAdLoaded: success"));

    banner->Show();
    Play(frame);
    Tap(lowerEdge);
    // This is 108 pixels above the bottom and so above the banner: no second click comes of it.
    Tap({0.5f, 0.85f});
    banner->Hide();
    Play(frame);
    Tap(lowerEdge);
    banner->Show();
    Play(1);
    EXPECT_THAT(TakeHeard(),
                ElementsAre("BannerAdShowing", "BannerAdPaid", "BannerAdClicked", "BannerAdHiding", "BannerAdShowing"));

    Play(10);
    EXPECT_THAT(TakeHeard(), ElementsAre("BannerAdLoaded: success", "BannerAdPaid"));
    // The second refresh gets no fill. The tap then finds no banner to click, and 20 further
    // seconds bring no new attempt.
    Play(10);
    Tap(lowerEdge);
    Play(20);
    EXPECT_THAT(TakeHeard(), ElementsAre(StartsWith("BannerAdFailedToLoad")));
}

TEST_F(StandInNetwork, ABannerNeverHasLongerOnTheScreenThanItsRefresh) {
    StartNetwork(R"({"refresh": 59})");
    const auto banner = Loaded(Factory().CreateBanner({"a"}));
    banner->Show();
    int longest = 0;
    // 130 seconds leave room for two refreshes of 59, so the time must start again in between
    // instead of running on.
    for (float passed = 0; passed < 130; passed += frame, Play(frame))
        longest = std::max(longest, banner->ShowingTimeLenghtInSeconds());
    EXPECT_EQ(longest, 58);
}

TEST(StandInBannerArea, FollowsSizeAndPosition) {
    using Kind = Sdk::AdSize::Kind;
    using enum Sdk::AdPosition;
    ASSERT_EQ(std::pair(Screen::width, Screen::height), std::pair(1280, 720));
    // Areas count from the lower left. The second case is 400 wide at the top: x is (1280 - 400) /
    // 2 = 440 and y is 720 - 72 = 648. A width of 9000 is cut to the screen's 1280.
    const std::tuple<Sdk::AdSize, Sdk::AdPosition, Rect> cases[] = {
        {{}, Bottom, {0, 0, 1280, 72}},
        {{Kind::AnchoredAdaptive, 400}, Top, {440, 648, 400, 72}},
        {{Kind::AnchoredAdaptive, 9000}, BottomLeft, {0, 0, 1280, 72}},
        {{Kind::Banner}, TopRight, {960, 670, 320, 50}},
        {{Kind::Leaderboard}, BottomRight, {552, 0, 728, 90}},
        {{Kind::MediumRectangle}, Center, {490, 235, 300, 250}}};
    for (const auto& [size, position, area] : cases)
        EXPECT_EQ(StandIn::StandInBanner("a", size, position).Area(), area);

    StandIn::StandInBanner moved("a", {Kind::Banner}, Top);
    // This position counts from the top left, while Area counts from the bottom: 720 - 20 - 50 =
    // 650.
    moved.SetPosition(10, 20);
    EXPECT_EQ(moved.Area(), (Rect{10, 650, 320, 50}));
}

} // namespace
