/*
 * Tests how the game's ad classes turn requests and ad service events into banners, interstitials
 * and rewards. ReadyAds takes the ad service's place: its ready set decides which formats can
 * appear, and Take gives what was shown or hidden since the last look. AdvertisementProvider
 * announces the showing and hiding of banners, which the fixture collects in events. Replacing a
 * banner and BannerAdCaller need time, so those tests run frames between their steps.
 */
#include "corvane/system/Preferences.h"
#include "game/GameFixture.h"
#include "game/ReadyAds.h"
#include "game/ads_glue/AdCallers.h"
#include "game/ads_glue/AdvertisementView.h"
#include "game/ads_glue/BannerAdCaller.h"
#include "game/ads_glue/DeviceInfoService.h"
#include "game/levels/GameplayModel.h"
#include "game/reward_character/RewardAdEventsHandler.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Orvel::Yumbalo {
namespace {

using enum Ads::AdType;

class AdsGlueTest : public GameTest {
protected:
    AdsGlueTest() {
        provider.Initialize();
        provider.BannerShow.Add(this, [this] { events += "show "; });
        provider.BannerHide.Add(this, [this] { events += "hide "; });
        LoadBannerArtboard(*world.container);
        Frames(2);
    }
    // Ends the world while events still exists. GameTest's destructor would do it only after this
    // class's members are gone, and the provider's handlers write to events.
    ~AdsGlueTest() override { EndWorld(); }

    void Frames(int count) {
        while (count-- > 0) world.Frame(1 / 60.0f);
    }
    template<class T> T& Add() { return world.container->Add<T>(world.Create("object")); }
    static float StoredShare() { return Preferences::Get("BannerScreenPercent", -1.0f); }

    // Declared before provider because members are initialised in this order: the ad service has
    // to be replaced before the provider is resolved.
    ReadyAds& ads = InstallServicesWithReadyAds(*world.container);
    AdvertisementProvider& provider = world.container->Resolve<AdvertisementProvider>();
    std::string events;
};

// The first ShowBanner finds no ready banner and stays silent, while HideBanner is announced
// though nothing was visible.
TEST_F(AdsGlueTest, OnlyABannerThatAppearsIsAnnouncedButEveryHiding) {
    ads.ready.erase(Banner);
    provider.ShowBanner();
    EXPECT_FALSE(provider.BannerAdShowing());
    provider.HideBanner();
    ads.ready.insert(Banner);
    provider.ShowBanner();
    EXPECT_TRUE(provider.BannerAdShowing());
    EXPECT_EQ(events, "hide show ");
}

TEST_F(AdsGlueTest, ANewBannerReplacesOneThatShowsAfterAFrameWithout) {
    ads.LoadBanner();
    Frames(3);
    EXPECT_THAT(ads.Take(), IsEmpty()) << "nobody has asked for one";

    provider.ShowBanner();
    ads.Take();
    ads.LoadBanner();
    Frames(1);
    EXPECT_THAT(ads.Take(), ElementsAre("no banner"));
    Frames(1);
    EXPECT_THAT(ads.Take(), ElementsAre("Banner"));
}

// With 0 frames the hiding comes before the old banner has been removed, with 1 between the
// removal and the new showing. The waiting replacement has to be dropped both times.
TEST_F(AdsGlueTest, ABannerThatIsHiddenWhileItIsReplacedStaysAway) {
    for (int frames : {0, 1}) {
        provider.ShowBanner();
        ads.LoadBanner();
        Frames(frames);
        provider.HideBanner();
        ads.Take();
        Frames(3);
        EXPECT_THAT(ads.Take(), IsEmpty()) << frames;
    }
}

TEST_F(AdsGlueTest, EachBannerIsMeasuredButOnlyAPossibleShareIsKept) {
    Screen::height = 1800;
    ads.bannerHeight = 90;
    ads.LoadBanner();
    EXPECT_EQ(StoredShare(), 0.05f);
    EXPECT_THAT(TakeLines(), Contains(HasSubstr("PercentSize is 0.05")));

    // The shares are 0, about 0.0097, -0.02, infinity, not a number and 1. None may overwrite the
    // 0.05 that 90 of 1800 pixels gave.
    for (auto [banner, screen] : {std::pair(0, 720), {7, 720}, {-1, 50}, {90, 0}, {0, 0}, {90, 90}}) {
        ads.bannerHeight = float(banner);
        Screen::height = screen;
        ads.LoadBanner();
        EXPECT_EQ(StoredShare(), 0.05f) << banner << " of " << screen;
    }
}

TEST_F(AdsGlueTest, TheFirstBannerComesOnceWhenNetworkBannerAndPlayAreAllThere) {
    world.container->Bind<FoodSet>()
        .WithId("DefaultFoodSet")
        .FromInstance(Assets::Get<FoodSet>("settings/food/Favourites"));
    world.container->Bind<GameplayModel>().To<IGameplayModel>();
    auto& level = world.container->Resolve<IGameplayModel>();
    // Each stage lacks one condition: first the network, then a ready banner, then a level that
    // isn't paused. Take is empty after all three.
    ThisDevice().reachability = Reachability::None;
    Add<BannerAdCaller>();
    Run(2);
    ThisDevice().reachability = Reachability::LocalNetwork;
    ads.ready.erase(Banner);
    Run(2);
    ads.ready.insert(Banner);
    level.SetPaused(true); // as under the victory screen
    Run(2);
    EXPECT_THAT(ads.Take(), IsEmpty());

    level.SetPaused(false);
    Run(0.6f);
    EXPECT_THAT(ads.Take(), ElementsAre("Banner"));
    EXPECT_EQ(StoredShare(), 0.1f);
    Run(2);
    EXPECT_THAT(ads.Take(), IsEmpty());
}

TEST_F(AdsGlueTest, EachClickComponentShowsItsOwnFormat) {
    Add<InterstitalAdCaller>().OnPointerClick({});
    Add<RewardAdCaller>().OnPointerClick({});
    Add<RewardInterstitialAdCaller>().OnPointerClick({});
    EXPECT_THAT(ads.Take(), ElementsAre("Interstitial", "Rewarded", "RewardedInterstitial"));
}

TEST_F(AdsGlueTest, EachRewardIsLoggedAsInformation) {
    Add<RewardAdEventsHandler>();
    TakeLines();
    ads.GiveReward(Rewarded);
    ads.GiveReward(RewardedInterstitial);
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("Reward Gained"), HasSubstr("Reward Interstital Gained")));
}

TEST_F(AdsGlueTest, TheViewEndsAtOnceWithAnAdAndWithout) {
    auto& factory = world.container->Resolve<AdvertisementViewFactory>();
    EXPECT_EQ(factory.Create()->Show().Status(), TaskStatus::Done);
    ads.ready.clear();
    // Nothing is ready now, so Show ends without an ad and Take holds just the first one. No frame
    // runs in between, so neither may wait.
    EXPECT_EQ(factory.Create()->Show().Status(), TaskStatus::Done);
    EXPECT_THAT(ads.Take(), ElementsAre("Interstitial"));
}

// 12 has to count as later than 9, which a comparison as text would get wrong. A model without a
// number, or an empty one, gives false.
TEST(DeviceInfoServiceTest, OnlyLaterIPhonesHaveTheLine) {
    for (auto [model, hasLine] : {std::pair("iPhone12,1", true),
                                  {"iPhone9,1", true},
                                  {"iPhone8,4", false},
                                  {"iPhone", false},
                                  {"iPad13,1", false},
                                  {"", false}}) {
        ThisDevice().model = model;
        EXPECT_EQ(DeviceInfoService::HaveDeviceLineOnScreen(), hasLine) << model;
    }
}

} // namespace
} // namespace Orvel::Yumbalo
