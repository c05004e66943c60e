#include "game/cross_promo_glue/CrossPromoButton.h"

#include "corvane/scene/Layers.h"
#include "corvane/ui/Canvas.h"
#include "game/ReadyAds.h"
#include "game/ThreeIcons.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/cross_promo_glue/NewCrossPromo.h"
#include "game/levels/IGameplayModel.h"
#include "game/tutorial/TutorialFixture.h"

namespace Orvel::Yumbalo {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using ToolKit::App::AMEvents::closeUIView;
using Way = OpenerDouble::Way;

/// The whole game, with three other games to show.
class CrossPromoButtonTest : public TutorialTest {
protected:
    CrossPromoButtonTest() { Preferences::Set("TutorialPassed", 1); }
    ~CrossPromoButtonTest() override { EndWorld(); }

    /// Until the blinds are open.
    void Begin() {
        Play();
        Run(1.7f, 0.1f);
        button = world.Find<CrossPromoButton>();
        button->OnPromoBannerClosed.Add(this, [this] { ++closings; });
    }
    void NextLevel() {
        world.Find<GameUI>()->EndLevel();
        EXPECT_THAT(Shown(), IsEmpty());
        Run(2, 0.1f);
        world.FindByPath("Continue")->Get<Button>()->Click();
        Run(1.7f, 0.1f);
    }
    /// The games whose icons are on the screen.
    std::vector<std::string> Shown() {
        std::vector<std::string> games;
        for (PromoIconCopy* icon : world.FindAll<PromoIconCopy>())
            if (Rect{0, 0, 1, 1}.Contains(OnScreen(icon->GetTransform().Position()))) games.push_back(icon->appTag);
        return games;
    }
    void TapIcon(Way way = Way::Gallery) {
        if (auto* opener = world.Find<OpenerDouble>()) opener->way = way;
        Tap(OnScreen(button->GetTransform().Position()));
    }
    void GoAwayAndComeBack() {
        world.SetFocused(false);
        world.SetPaused(true);
        world.SetPaused(false);
        world.SetFocused(true);
    }
    bool IsHeld() { return Service<IGameplayModel>().IsPaused() && !Service<DragNDropInput>().Enabled; }

    ThreeIcons loader;
    Ref<CrossPromoButton> button;
    int closings = 0;
};

TEST_F(CrossPromoButtonTest, EachLevelShowsTheNextOfThoseThatWereThereAtFirst) {
    Begin();
    loader.games.push_back("head_cow");
    Service<CrossPromoService>().CrossPromotionLoaded();
    for (const char* game : {"head_lion", "head_frog", "head_koala", "head_lion"}) {
        EXPECT_THAT(Shown(), ElementsAre(game));
        EXPECT_EQ(world.FindAll<PromoIconCopy>().size(), 1u);
        EXPECT_EQ(world.Find<OpenerDouble>()->Owner().layer, Layers::Find("Popup"));
        NextLevel();
    }
}

TEST_F(CrossPromoButtonTest, ATapHoldsTheGameButNotTheTimeAndTheClosingLetsItGoOnOnce) {
    Begin();
    for (int round = 1; round <= 2; ++round) {
        TapIcon();
        EXPECT_EQ(loader.gallery->shown, "head_lion");
        EXPECT_EQ(Time().scale, 1);
        EXPECT_THAT(Shown(), IsEmpty());
        SceneObject& lateItem = world.Create("item", &loader.gallery->GetTransform());
        Run(0.3f);
        EXPECT_EQ(lateItem.layer, Layers::Find("Popup"));

        Messenger::Send(closeUIView, ToolKit::ZomaAppUIViewMode::ParentalGateView);
        GoAwayAndComeBack();
        EXPECT_TRUE(IsHeld());

        loader.gallery->Close();
        EXPECT_FALSE(IsHeld());
        EXPECT_EQ(closings, round);
        EXPECT_THAT(Shown(), ElementsAre("head_lion"));
    }
}

TEST_F(CrossPromoButtonTest, TheStripOfAdvertisingMakesWayForTheGallery) {
    WriteContent("own/cloud/server.json", R"({"values": {"ztk_ad_mainSettings": {"Banner": true}}})");
    Content::AddFolder(folder / "own"); // comes before the game's
    ReadyAds::Replace(*world.container);
    Begin();
    auto& provider = Service<AdvertisementProvider>();
    provider.ShowBanner();
    ASSERT_TRUE(provider.BannerAdShowing());
    TapIcon();
    EXPECT_FALSE(provider.BannerAdShowing());
    loader.gallery->Close();
    EXPECT_TRUE(provider.BannerAdShowing());
}

TEST_F(CrossPromoButtonTest, AfterAPageInTheStoreTheReturnIsTheClosing) {
    Begin();
    TapIcon(Way::Store);
    Run(1, 0.1f);
    EXPECT_TRUE(IsHeld());
    GoAwayAndComeBack();
    EXPECT_FALSE(IsHeld());

    world.Find<OpenerDouble>()->BannerClosed({}); // as after an installed game
    GoAwayAndComeBack();
    EXPECT_EQ(closings, 1);
}

TEST_F(CrossPromoButtonTest, ALevelThatEndsMeanwhileClosesTheBannerAndStaysEnded) {
    Begin();
    for (Way way : {Way::Gallery, Way::Store}) {
        closings = 0;
        TapIcon(way);
        world.Find<GameUI>()->EndLevel();
        Run(2, 0.1f);
        EXPECT_EQ(closings, 1);
        EXPECT_EQ(loader.gallery->shown, "");
        EXPECT_TRUE(IsHeld());
        NextLevel();
    }
}

TEST_F(CrossPromoButtonTest, WhatARefusedTouchLeavesEndsNoOtherPause) {
    Begin();
    TapIcon(Way::Refused);
    EXPECT_FALSE(IsHeld());
    TapIcon();
    loader.gallery->Close();
    EXPECT_EQ(closings, 1);

    world.FindByPath("Pause")->Get<Button>()->Click(); // which closes the gallery once more
    GoAwayAndComeBack();
    EXPECT_EQ(closings, 1);
    EXPECT_TRUE(IsHeld());
}

TEST_F(CrossPromoButtonTest, AGalleryThatOpensLateOverTheSettingsDoesNotEndTheirPause) {
    Begin();
    TapIcon(Way::Refused); // its opener acts in a later frame
    world.FindByPath("Pause")->Get<Button>()->Click();
    world.Find<OpenerDouble>()->way = Way::Gallery;
    world.Find<OpenerDouble>()->TriggerTouch();
    loader.gallery->Close();
    EXPECT_EQ(closings, 1);
    EXPECT_TRUE(IsHeld());
    EXPECT_EQ(Time().scale, 0);
}

TEST_F(CrossPromoButtonTest, AParentalGateIsPutInItsPlace) {
    Begin();
    TapIcon();
    auto& gate = *Read(R"({"name": "gate", "rect": {}, "components": [{"type": "Canvas"}]})").Get<Canvas>();
    gate.GetTransform().SetParent(&Camera::Main()->GetTransform());
    Messenger::Send(ToolKit::App::AMEvents::pgShowUIView, true);
    EXPECT_EQ(gate.sortingOrder, 10);
}

TEST_F(CrossPromoButtonTest, WithoutIconsNothingIsSeenOrTouched) {
    loader.games.clear();
    Begin();
    EXPECT_FALSE(world.FindByPath("IconBackground"));
    EXPECT_FALSE(button->Owner().Get<CircleCollider2D>()->enabled);
}

TEST_F(CrossPromoButtonTest, ALoaderThatFailsHoldsNoLevelUp) {
    loader.isBroken = true;
    Begin();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("the icons are broken")));
    EXPECT_GT(world.FindByPath("Blinds")->Get<ElementRect>()->AnchoredPosition().y, 900);

    loader.isBroken = false;
    NextLevel();
    EXPECT_THAT(Shown(), ElementsAre("head_lion"));
}

using BannerPartsTest = GameTest;

TEST_F(BannerPartsTest, TellOfClicks) {
    MakeMainCamera();
    SceneObject& part = Read(R"({"name": "part", "components": [{"type": "CircleCollider2D"},
        {"type": "BannerButton", "Action": "DownloadApp"}, {"type": "CrossPromoIcon"}]})");
    std::vector<std::string> heard;
    part.Get<NewCrossPromo::BannerButton>()->Clicked.Add(this, [&](const std::string& what) { heard.push_back(what); });
    part.Get<NewCrossPromo::CrossPromoIcon>()->Clicked.Add(this, [&] { heard.push_back("icon"); });
    Tap({0.5f, 0.5f});
    EXPECT_THAT(heard, ElementsAre("DownloadApp", "icon"));
}

} // namespace
} // namespace Orvel::Yumbalo
