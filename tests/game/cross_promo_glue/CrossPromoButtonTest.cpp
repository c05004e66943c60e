/*
 * Plays the whole game with the promotion button in it and checks that a tap holds the game
 * exactly as long as a gallery or a visit to the store lasts. Begin announces server values,
 * starts the game, waits for the blinds and then counts openings and closings. The tests tap the
 * icon, leave and return, end levels or press pause, and compare those counts with IsHeld.
 * Depending on the server values a tap leads to the gallery, closed by Close, or to the store,
 * where coming back is the closing. The last test looks at the click events of two banner parts
 * alone.
 */
#include "game/cross_promo_glue/CrossPromoButton.h"

#include "corvane/platform/Opener.h"
#include "corvane/scene/Layers.h"
#include "corvane/system/Messenger.h"
#include "corvane/ui/Canvas.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/service/OpenAppLinkButton.h"
#include "game/ReadyAds.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/cross_promo_glue/CrossPromoService.h"
#include "game/cross_promo_glue/NewCrossPromo.h"
#include "game/levels/IGameplayModel.h"
#include "game/tutorial/TutorialFixture.h"
#include "services/app_config/AMEvents.h"
#include "services/cloud/ServerFile.h"
#include "storage/server/SampleStorage.h"

#include <nlohmann/json.hpp>

namespace Orvel::Yumbalo {
namespace {

using namespace ToolKit::CrossPromotion;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using ToolKit::App::AMEvents::closeUIView;

// Turns the gallery off, so that a tap goes straight to the store or to the installed game.
constexpr char WithoutGallery[] = R"({"ztk_cp_enableCustomBanner": false})";

/// The whole game, with the four games of the samples to show.
class CrossPromoButtonTest : public TutorialTest {
protected:
    CrossPromoButtonTest() {
        // Set before Play, so that the game starts as one whose tutorial has been passed.
        Preferences::Set("TutorialPassed", 1);
        // The tests read from this instance which links the game has opened.
        world.container->Bind<Opener>().FromInstance(opener);
    }
    // Ends the world while the server, the opener and the counters that its listeners change are
    // still there.
    ~CrossPromoButtonTest() override { EndWorld(); }

    /// Until the blinds are open, with more values from the server.
    void Begin(const std::string& values = "{}") {
        // Announced before Play, so the values are in force when the game loads its icons.
        ToolKit::Cloud::ServerFile::Announce(ParseJson(values));
        Play();
        Run(1.7f, 0.1f);
        button = world.Find<CrossPromoButton>();
        button->OnPromoBannerOpened.Add(this, [this] { ++openings; });
        button->OnPromoBannerClosed.Add(this, [this] { ++closings; });
    }
    void NextLevel() {
        // The icon must vanish as soon as the level ends. The waits then cover the end of the
        // level and, after Continue, the opening of the blinds.
        world.Find<GameUI>()->EndLevel();
        EXPECT_THAT(Shown(), IsEmpty());
        Run(2, 0.1f);
        world.FindByPath("Continue")->Get<Button>()->Click();
        Run(1.7f, 0.1f);
    }
    /// The games whose icons are on the screen.
    std::vector<std::string> Shown() {
        std::vector<std::string> games;
        // An icon may exist outside the picture, so its position must lie within the unit square
        // of the screen to count as shown.
        for (PromoIconCopy* icon : world.FindAll<PromoIconCopy>())
            if (Rect{0, 0, 1, 1}.Contains(OnScreen(icon->GetTransform().Position()))) games.push_back(icon->appTag);
        return games;
    }
    void TouchIcon() { Tap(OnScreen(button->GetTransform().Position())); }
    /// And waits for what comes of it.
    void TapIcon() { TouchIcon(), Run(1); }
    void GoAwayAndComeBack() {
        world.SetFocused(false);
        world.SetPaused(true);
        world.SetPaused(false);
        world.SetFocused(true);
    }
    // Held means that the model is paused and dragging is off, both at once; false tells that at
    // least one of the two has been released.
    bool IsHeld() { return Service<IGameplayModel>().IsPaused() && !Service<DragNDropInput>().Enabled; }
    BannerGallery& Gallery() { return *world.Find<BannerGallery>(Search::InactiveToo); }

    ToolKit::Storage::StorageServer& server = ToolKit::Storage::ServeSamples("samples");
    Opener opener{""};
    Ref<CrossPromoButton> button;
    int openings = 0, closings = 0;
};

TEST_F(CrossPromoButtonTest, EachLevelShowsTheNextOfThoseThatWereThereAtFirst) {
    // This game is installed at the start and is left out, so three of the four take turns and the
    // fourth level shows the first again. Loading anew later raises the count to 4 but must not
    // change the running order.
    ThisDevice().installedApps = {"com.orvel.tumtum"};
    Begin();
    ThisDevice().installedApps.clear();
    Service<CrossPromoService>().LoadIcons().Forget();
    for (const char* game : {"splish", "moonpaws", "peepahoo", "splish"}) {
        EXPECT_THAT(Shown(), ElementsAre(game));
        EXPECT_EQ(world.FindAll<PromoIconCopy>().size(), 1u);
        EXPECT_EQ(world.Find<PromoIconCopy>()->Owner().GetInChildren<OpenUIViewPromo>()->Owner().layer,
                  Layers::Find("Popup"));
        NextLevel();
    }
    EXPECT_EQ(Service<CrossPromoService>().CountIconsForCurrentLanguage(), 4);
}

TEST_F(CrossPromoButtonTest, TheFirstTwoIconsOpenAllGamesAndTheOthersTheirOwn) {
    Begin();
    for (auto [game, isAlone] : {std::pair("splish", false), {"moonpaws", false}, {"peepahoo", true}}) {
        TapIcon();
        EXPECT_EQ(Gallery().Opening().startingTag, game);
        // The third icon opens a gallery with its own game alone; the first two start at their
        // game and show the others too.
        EXPECT_EQ(Gallery().Opening().isSingleBanner, isAlone);
        Gallery().Close();
        NextLevel();
    }
}

TEST_F(CrossPromoButtonTest, ATapHoldsTheGameButNotTheTimeAndTheClosingLetsItGoOnOnce) {
    Begin();
    for (int round = 1; round <= 2; ++round) {
        TapIcon();
        EXPECT_EQ(openings, round);
        EXPECT_EQ(Gallery().LoadedItemsCount(), 4);
        // The game is held through the model and not by stopping the clock, so the gallery can
        // still move.
        EXPECT_EQ(Time().scale, 1);
        EXPECT_THAT(Shown(), IsEmpty());
        // Added after the gallery has opened: items that arrive late must be moved to the popup
        // layer as well.
        SceneObject& lateItem = world.Create("item", &Gallery().GetTransform());
        Run(0.3f);
        EXPECT_EQ(lateItem.layer, Layers::Find("Popup"));

        // The closing of another view, and a return from the background, must not be taken for the
        // closing of the gallery.
        Messenger::Send(closeUIView, ToolKit::ZomaAppUIViewMode::ParentalGateView);
        GoAwayAndComeBack();
        EXPECT_TRUE(IsHeld());

        Gallery().Close();
        EXPECT_FALSE(IsHeld());
        EXPECT_EQ(closings, round);
        EXPECT_THAT(Shown(), ElementsAre("splish"));
    }
}

TEST_F(CrossPromoButtonTest, NoTouchOnOrBesideTheIconOpensTheGalleryOverARunningGame) {
    Begin();
    const Transform& place = button->GetTransform();
    // The first point is about 107 units from the centre (76 both ways), the second 60, so between
    // them they test the square and the circle separately.
    for (Vector2 at : {Vector2(76, -76), Vector2(60, 0)}) { // in the corner of its square, and in the button's circle
        Tap(OnScreen(place.TransformPoint(at)));
        Run(1);
        // Whether or not a point counts as a hit, the hold and the gallery have to go together.
        EXPECT_EQ(IsHeld(), Gallery().ItemsCount() > 0);
    }
    EXPECT_EQ(openings, 1);
}

TEST_F(CrossPromoButtonTest, AChildThatDrumsOnTheIconOpensOneGallery) {
    Begin();
    for (int tap = 0; tap < 3; ++tap) TouchIcon();
    Run(1);
    EXPECT_EQ(openings, 1);
    Gallery().Close();
    Run(1);
    EXPECT_EQ(closings, 1);
    EXPECT_FALSE(IsHeld());

    TapIcon();
    EXPECT_EQ(openings, 2);
}

TEST_F(CrossPromoButtonTest, TheStripOfAdvertisingMakesWayForTheGallery) {
    // Replaced before the game starts, so that the provider finds ads that are ready to show.
    ReadyAds::Replace(*world.container);
    Begin(R"({"ztk_ad_mainSettings": {"Banner": true}})");
    auto& provider = Service<AdvertisementProvider>();
    provider.ShowBanner();
    ASSERT_TRUE(provider.BannerAdShowing());
    TapIcon();
    EXPECT_FALSE(provider.BannerAdShowing());
    Gallery().Close();
    EXPECT_TRUE(provider.BannerAdShowing());
}

TEST_F(CrossPromoButtonTest, WithoutAGalleryTheReturnIsTheClosing) {
    Begin(WithoutGallery);
    for (int round = 1; round <= 2; ++round) {
        TapIcon();
        EXPECT_TRUE(IsHeld());
        GoAwayAndComeBack();
        EXPECT_FALSE(IsHeld());
        // A second return has nothing left to close, so closings must not go up again.
        GoAwayAndComeBack();
        EXPECT_EQ(closings, round);
        // From the second round on the game is installed, so the tap opens the game itself and not
        // its store page.
        ThisDevice().installedApps = {"com.orvel.splish"};
    }
    EXPECT_THAT(opener.Opened(), ElementsAre(HasSubstr("market:"), "android-app://com.orvel.splish"));
}

TEST_F(CrossPromoButtonTest, AGameThatTheRegistryHasDroppedHoldsNothing) {
    Begin(WithoutGallery);
    const_cast<AppsIdentifiersState&>(Service<AppsIdentifiersController>().State()) = {}; // as a newer list may
    TapIcon();
    EXPECT_THAT(opener.Opened(), IsEmpty());
    // The tap is reported as opened although no link follows, so the closing must come at once to
    // release the game.
    EXPECT_EQ(std::pair(openings, closings), std::pair(1, 1));
    EXPECT_FALSE(IsHeld());
    EXPECT_THAT(Shown(), ElementsAre("splish"));
}

class LevelEndTest : public CrossPromoButtonTest, public testing::WithParamInterface<const char*> {};

TEST_P(LevelEndTest, ClosesTheBannerAndStaysEnded) {
    Begin(GetParam());
    TapIcon();
    world.Find<GameUI>()->EndLevel();
    Run(2, 0.1f);
    EXPECT_EQ(closings, 1);
    EXPECT_EQ(Gallery().ItemsCount(), 0);
    EXPECT_TRUE(IsHeld());
    // Calls EndLevel a second time on a level that has ended, and then continues; the hold must
    // end with the new level.
    NextLevel();
    EXPECT_FALSE(IsHeld());
}

TEST_P(LevelEndTest, RightAfterATapLetsNothingOpenOverTheStars) {
    Begin(GetParam());
    TouchIcon();
    // Comes before the tap has taken effect. Whether the opening was reported or not, it must be
    // matched by a closing, and the hold that remains belongs to the ended level.
    world.Find<GameUI>()->EndLevel();
    Run(2, 0.1f);
    EXPECT_EQ(Gallery().ItemsCount(), 0);
    EXPECT_EQ(openings, closings);
    EXPECT_TRUE(IsHeld());
}
INSTANTIATE_TEST_SUITE_P(GalleryOrStore, LevelEndTest, testing::Values("{}", WithoutGallery));

TEST_F(CrossPromoButtonTest, WhatARefusedTouchLeavesEndsNoOtherPause) {
    Begin();
    // Returns a reference to a shared lock, so the test has to set it back itself before the next
    // tap can work.
    OpenUIViewPromo::lockPromoTouches() = true;
    TapIcon();
    EXPECT_FALSE(IsHeld());
    OpenUIViewPromo::lockPromoTouches() = false;
    TapIcon();
    Gallery().Close();
    EXPECT_EQ(std::pair(openings, closings), std::pair(1, 1));

    world.FindByPath("Pause")->Get<Button>()->Click(); // which closes the gallery once more
    GoAwayAndComeBack();
    // The banner was closed already, so neither the second closing nor the return may count or end
    // the pause that the player asked for.
    EXPECT_EQ(closings, 1);
    EXPECT_TRUE(IsHeld());
}

// Things on the overlay are placed in pixels, while Tap wants fractions of the screen: pixel 480
// of a width of 960 becomes 0.5.
Vector2 OnOverlay(const SceneObject& shown) {
    const Vector3 pixel = shown.GetTransform().Position();
    return {pixel.x / float(Screen::width), pixel.y / float(Screen::height)};
}

/// Presses the pause button as a finger does: in a frame whose game time has passed already.
Task<> PauseInTheNextFrame() {
    co_await NextFrame();
    // The button may be hidden by then because the gallery came first, and in that case nothing is
    // pressed.
    if (SceneObject* pause = world->FindByPath("Pause")) pause->Get<Button>()->Click();
}

TEST_F(CrossPromoButtonTest, APauseInAnyFrameAfterATapBringsTheSettingsOrTheGalleryNeverBoth) {
    Begin();
    // Delays the pause by one more frame in each round. While the pause wins, openings stays 0;
    // the first round that the gallery wins ends the loop, and the check after it demands that
    // this happened within 60 rounds.
    for (int frames = 0; openings == 0 && frames < 60; ++frames) {
        SCOPED_TRACE(frames);
        TouchIcon(); // it wobbles before it acts
        for (int frame = 0; frame < frames; ++frame) world.Frame(1 / 60.0f);
        PauseInTheNextFrame().Forget();
        Run(0.6f, 0.1f);
        EXPECT_TRUE(IsHeld());
        SceneObject* closeSettings = world.FindByPath("Close");
        // One of the two must be there, never both and never neither.
        ASSERT_NE(closeSettings != nullptr, Gallery().ItemsCount() > 0);
        ASSERT_EQ(ToolKit::StandardMenus::ButtonWidget::countTouchInProcess(), 0) << "it would lock other buttons";

        // Whatever came up is closed, so that the next round starts from a running game.
        closeSettings ? Tap(OnOverlay(*closeSettings)) : Gallery().Close();
        Run(1.5f, 0.1f);
        ASSERT_FALSE(IsHeld());
        ASSERT_EQ(Time().scale, 1);
    }
    EXPECT_EQ(std::pair(openings, closings), std::pair(1, 1));
}

TEST_F(CrossPromoButtonTest, AnOldVisitToTheStoreDoesNotEndTheGallerysPause) {
    Begin();
    Gallery().ItemsLimit = 0; // as good as no banner yet
    TapIcon();
    ASSERT_THAT(opener.Opened(), ElementsAre(HasSubstr("market:")));
    // Ends the visit to the store, and with it the first hold, before the gallery is used.
    GoAwayAndComeBack();

    Gallery().ItemsLimit = 4;
    TapIcon();
    auto& link = *Gallery().Owner().GetInChildren<OpenAppLinkButton>();
    ThisDevice().installedApps = {"com.orvel." + link.appKey};
    link.OpenAppLink();
    ASSERT_THAT(opener.Opened().back(), HasSubstr("android-app:"));
    // This return comes from a link inside the gallery, which is still open, so the game must stay
    // held until Close.
    GoAwayAndComeBack();
    EXPECT_TRUE(IsHeld());
    Gallery().Close();
    EXPECT_FALSE(IsHeld());
    EXPECT_EQ(std::pair(openings, closings), std::pair(2, 2));
}

TEST_F(CrossPromoButtonTest, WhoHidesTheControlsOverTheGalleryFindsThemHidden) {
    Begin();
    TapIcon();
    world.Find<GameUI>()->HideUI(true); // as the first lesson does
    // Hiding the controls ends the gallery's hold, but this must not bring the controls back.
    EXPECT_FALSE(IsHeld());
    EXPECT_FALSE(world.FindByPath("Pause"));
    EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(CrossPromoButtonTest, AParentalGateIsPutInItsPlace) {
    Begin();
    TapIcon();
    // Created after the tap and hung under the camera, so the gate can't be found before the
    // message announces it.
    auto& gate = *Read(R"({"name": "gate", "rect": {}, "components": [{"type": "Canvas"}]})").Get<Canvas>();
    gate.GetTransform().SetParent(&Camera::Main()->GetTransform());
    Messenger::Send(ToolKit::App::AMEvents::pgShowUIView, true);
    EXPECT_EQ(gate.sortingOrder, 10);
}

TEST_F(CrossPromoButtonTest, WithoutIconsNothingIsSeenOrTouched) {
    Begin(R"({"ztk_cp_showAtSession": {"Session": 5}})");
    EXPECT_FALSE(world.FindByPath("IconBackground"));
    // The collider must be off too, or an invisible button would still take touches.
    EXPECT_FALSE(button->Owner().Get<CircleCollider2D>()->enabled);
}

TEST_F(CrossPromoButtonTest, ALoaderThatFailsHoldsNoLevelUp) {
    Begin(R"({"ztk_cp_changeListAlgorithm": 99})");
    EXPECT_THAT(TakeErrors(), testing::Contains(HasSubstr("next icon")));
    // The blinds have gone up out of the way, so the level has begun in spite of the error.
    EXPECT_GT(world.FindByPath("Blinds")->Get<ElementRect>()->AnchoredPosition().y, 900);
    EXPECT_FALSE(IsHeld());
}

using BannerPartsTest = GameTest;

TEST_F(BannerPartsTest, TellOfClicks) {
    MakeMainCamera();
    SceneObject& part = Read(R"({"name": "part", "components": [{"type": "CircleCollider2D"},
        {"type": "BannerButton", "Action": "DownloadApp"}, {"type": "CrossPromoIcon"}]})");
    std::vector<std::string> heard;
    part.Get<NewCrossPromo::BannerButton>()->Clicked.Add(this, [&](const std::string& what) { heard.push_back(what); });
    part.Get<NewCrossPromo::CrossPromoIcon>()->Clicked.Add(this, [&] { heard.push_back("icon"); });
    // The part lies in the middle of the picture, and its one collider serves both components: a
    // single tap must reach them in the order in which they are listed.
    Tap({0.5f, 0.5f});
    EXPECT_THAT(heard, ElementsAre("DownloadApp", "icon"));
}

} // namespace
} // namespace Orvel::Yumbalo
