/*
 * Tests how the game's wrapper around the ad service shares the screen with a banner, and when it
 * announces an interstitial. Calls go through Wrapper to the real service and the network by hand.
 * The results are read from the camera's rect, the strip's anchor and a stored preference, after
 * the test has turned the frames that they need.
 */
#include "ads/artboard/AdvertisementService.h"

#include "ads/AdServiceFixture.h"
#include "ads/events/FormatEventsHandlers.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Camera.h"
#include "corvane/system/Preferences.h"

#include <sanitizer/allocator_interface.h>

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;
namespace Vizu = Orvel::Template::Vizu;

namespace {

struct AdvertisementServiceTest : AdServiceFixture {
    AdvertisementServiceTest() {
        Content::AddFolder(ORVEL_ASSETS);
        Vizu::BindAssetProvider(Services());
        Vizu::BindAdvertisementService(Services());
        network.ids.Banner = {{"banner"}};
        camera->Owner().tag = "MainCamera";
    }
    // The artboard is waited for with frames of length 0, so the wait takes no time on the clock
    // that RunTo reads.
    void StartAndLoad() {
        Start();
        while (!Artboard().Initialized()) world.Frame(0);
        Service().StartBannerPreloading();
        RunTo(1);
    }
    static Vizu::AdvertisementService& Wrapper() { return Services().Resolve<Vizu::AdvertisementService>(); }
    static Vizu::BannerArtboardService& Artboard() { return Services().Resolve<Vizu::BannerArtboardService>(); }
    Vizu::BannerArtboard& Strip() { return *world.Find<Vizu::BannerArtboard>(Search::InactiveToo); }
    float StripHeight() { return Strip().View->GetElement().AnchorMax().y; }
    void Frame() { world.Frame(1 / 64.0f); }
    // Reports a load straight to the handler, without a request to the network; the ad is null.
    static void ReportLoad() {
        Services().Resolve<BannerEventsHandler>().HandleBannerAdLoaded(nullptr, std::make_shared<AdLoadingEventArgs>());
    }

    Corvane::Ref<Camera> camera = &Make<Camera>();
};

TEST_F(AdvertisementServiceTest, TheGameMakesRoomForTheBannerAndTakesItBack) {
    StartAndLoad();
    EXPECT_FALSE(Strip().Owner().IsActive());
    EXPECT_TRUE(Wrapper().ShowBanner().Showed);
    Frame();
    EXPECT_TRUE(Service().IsBannerAdShowing());
    // The camera gives up 0.15 at the bottom and keeps 0.85. The strip reaches 0.1725, which is
    // 0.15 times 1.15, and so overlaps the camera's lower edge by 0.0225.
    EXPECT_EQ(camera->rect, (Rect{0, 0.15f, 1, 0.85f}));
    EXPECT_FLOAT_EQ(StripHeight(), 0.1725f);

    Wrapper().HideBanner(false);
    Frame();
    EXPECT_FALSE(Service().IsBannerAdShowing());
    EXPECT_EQ(camera->rect, (Rect{0, 0, 1, 1}));
    EXPECT_EQ(StripHeight(), 0);
    // HideBanner(false) brings the strip down to height 0 but leaves it active; it goes off after
    // HideBanner(true), which here has to manage without a camera.
    EXPECT_TRUE(Strip().Owner().IsActive());

    world.Destroy(&camera->Owner()); // as between two scenes
    Wrapper().HideBanner(true);
    RunTo(2);
    EXPECT_FALSE(Strip().Owner().IsActive());
}

TEST_F(AdvertisementServiceTest, WithBannersOffNothingMoves) {
    server.values["ztk_ad_mainSettings"] = "{}";
    StartAndLoad();
    EXPECT_FALSE(Wrapper().ShowBanner().Showed);
    Frame();
    EXPECT_FALSE(Wrapper().BannerAdShowing());
    EXPECT_EQ(camera->rect, (Rect{0, 0, 1, 1}));
}

TEST_F(AdvertisementServiceTest, ABannerThatIsLateAppearsWhenItComes) {
    network.replies["banner"] = {Reply::NoFill, Reply::Fill};
    StartAndLoad();
    EXPECT_FALSE(Wrapper().ShowBanner().Showed);
    // The first pass in second 1 gets NoFill, and the next comes 30 seconds later. ShowBanner
    // isn't called again: the wish from the refused call still holds.
    RunTo(31);
    EXPECT_TRUE(Service().IsBannerAdShowing());
}

TEST_F(AdvertisementServiceTest, AReloadShowsItAnewOnlyIfItIsStillWanted) {
    StartAndLoad();
    for (bool isStillWanted : {true, false}) {
        Wrapper().ShowBanner();
        ReportLoad();
        // Waits at most three frames for the reload to take the banner down. HideBanner has to
        // fall into that gap, before the next frame would show it again.
        for (int i = 0; i < 3 && Service().IsBannerAdShowing(); ++i) Frame();
        ASSERT_FALSE(Service().IsBannerAdShowing());
        if (!isStillWanted) Wrapper().HideBanner(false);
        Frame();
        EXPECT_EQ(Service().IsBannerAdShowing(), isStillWanted);
    }
}

TEST_F(AdvertisementServiceTest, OnlyWhatCanBeABannersShareIsStoredOrUsed) {
    StartAndLoad();
    const int height = Screen::height;
    // The banner is 72 pixels high, so 720 gives 0.1 and 360 gives 0.2. A height of 72 would give
    // 1 and 7200 would give 0.01; neither is stored, and the earlier 0.1 stays. After height 0 the
    // default of 0.15 still comes back.
    for (auto [screen, share] : {std::pair{0, 0.15f}, {720, 0.1f}, {72, 0.1f}, {7200, 0.1f}, {360, 0.2f}}) {
        Screen::height = screen;
        ReportLoad();
        Run(1.1f);
        EXPECT_FLOAT_EQ(Preferences::Get("BannerScreenPercent", 0.15f), share) << screen;
    }
    Screen::height = height;

    Wrapper().ShowBanner();
    for (float damaged : {1.0f, -0.2f, std::numeric_limits<float>::infinity()}) {
        Preferences::Set("BannerScreenPercent", damaged);
        Frame();
        EXPECT_EQ(camera->rect.y, 0.15f) << damaged;
    }
}

TEST_F(AdvertisementServiceTest, HoldingAndBeingAskedForAllFormatsAllocatesNothing) {
    // The hooks are plain function pointers and can't capture, so the counter is static;
    // thread_local leaves out what other threads allocate.
    static thread_local int allocations;
    ASSERT_TRUE(__sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                                          [](const volatile void*) {}));
    network.ids.Interstitial = network.ids.Reward = network.ids.RewardedInterstitial = {{"unit"}};
    StartAndLoad();
    Wrapper().ShowBanner();
    RunTo(12);

    IAdService& service = Service();
    int misses = allocations = 0;
    // From 12.5 to 25 there are about 800 frames with four questions each. That is longer than the
    // 10 seconds between passes, so the loaders' own work is measured too.
    for (; Time().unscaled < 25; Frame())
        for (AdType type : {AdType::Banner, AdType::Interstitial, AdType::Rewarded, AdType::RewardedInterstitial})
            misses += !service.IsReadyAd(type);
    EXPECT_EQ(allocations, 0);
    EXPECT_EQ(misses, 0);
}

TEST_F(AdvertisementServiceTest, AnInterstitialIsAnnouncedOnlyWhenThereIsOne) {
    network.ids.Interstitial = {{"interstitial"}}, network.replies["interstitial"] = {Reply::NoFill, Reply::Fill};
    StartAndLoad();
    int announced = 0;
    Wrapper().OnInterstitialAdShow.Add(this, [&] { ++announced; });
    EXPECT_FALSE(Wrapper().ShowInterstitial().Showed);
    RunTo(31);
    EXPECT_TRUE(Wrapper().ShowInterstitial().Showed);
    EXPECT_EQ(announced, 1);
}

} // namespace
