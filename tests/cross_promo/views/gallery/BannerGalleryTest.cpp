/*
 * Drives the gallery inside a launched world and checks what can be noticed from outside: the
 * order of its events, which banner is in view, what touches do, what is reported and what remains
 * after closing. The fixture writes the gallery's events and the messages about views into one
 * list, so that their order among each other can be compared. A test puts special banners on the
 * server before LoadPromos, opens the gallery, lets time pass and then finds places through the
 * camera. Touches are fed as pixels, with a frame after each.
 */
#include "cross_promo/views/gallery/BannerGallery.h"

#include "corvane/Shots.h"
#include "corvane/TestBundle.h"
#include "corvane/TouchPlace.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/system/Messenger.h"
#include "corvane/system/Random.h"
#include "cross_promo/PromoFixture.h"
#include "cross_promo/config/AppsCountriesState.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "cross_promo/views/PromoIconOriginal.h"
#include "foundation/scene/TransformExtensions.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"

#include <sanitizer/allocator_interface.h>

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using StandardMenus::ButtonWidget;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;
using Texts = std::vector<std::string>;

// The gallery keeps this order and joins its ends: the right arrow leads from splish to moonpaws,
// the left one from splish to tumtum.
const Texts AllGames{"splish", "moonpaws", "peepahoo", "tumtum"};

std::vector<AppBundleInfo> Games(const Texts& tags) {
    std::vector<AppBundleInfo> games;
    for (const std::string& tag : tags) games.push_back({tag, {}});
    return games;
}
template<class Infos> Texts TagsOf(const Infos& infos) {
    Texts tags;
    for (const AppBundleInfo& info : infos) tags.push_back(info.AppTag());
    return tags;
}

struct BannerGalleryTest : PromoTest {
    BannerGalleryTest() {
        Launch();
        gallery = &Get<BannerGallery>();
        Messenger::Add(App::AMEvents::beforeCreateUIView, this, &BannerGalleryTest::OnBefore);
        Messenger::Add(App::AMEvents::showUIView, this, &BannerGalleryTest::OnShow);
        Messenger::Add(App::AMEvents::closeUIView, this, &BannerGalleryTest::OnClose);
        Messenger::Add(App::AMEvents::afterCloseUIView, this, &BannerGalleryTest::OnAfterClose);
        gallery->OnOpened.Add(this, [this](CrossAdEventArgs args) { told.push_back("opened " + args.ActualAppTag); });
        gallery->OnClosed.Add(this, [this](CrossAdEventArgs args) { told.push_back("closed " + args.ActualAppTag); });
        gallery->OnFailedToInitialize.Add(this, [this] { told.push_back("no template"); });
        gallery->OnZeroItems.Add(this, [this] { told.push_back("no items"); });
        gallery->OnFailedToOpen.Add(this, [this] { told.push_back("failed"); });
    }
    // The world has to end in the body of this destructor: the closing calls the handlers below,
    // which write to `told`, and members are destroyed after the body.
    ~BannerGalleryTest() override { EndWorld(); } // the gallery closes as it goes
    void OnBefore(ZomaAppUIViewMode) { told.push_back("before"); }
    void OnShow(ZomaAppUIViewMode, bool isShown) { told.push_back(isShown ? "show" : "no show"); }
    void OnClose(ZomaAppUIViewMode) { told.push_back("close"); }
    void OnAfterClose(ZomaAppUIViewMode) { told.push_back("after"); }
    // Empties the list, so a check sees what has come since the last call. Some tests call it just
    // to drop the messages of an opening.
    Texts Told() { return std::exchange(told, {}); }

    bool OpenAll(const std::string& tag = "splish", const Texts& games = AllGames) {
        return gallery->Open({"ztk_cp_bannerScroll", ZomaAppUILang::en, tag, true}, Games(games));
    }
    // Passes the full list too, but needs the banner of its own game to be loaded already, so
    // LoadPromos comes before it.
    bool OpenAd(const std::string& tag) {
        return gallery->Open({"ztk_cp_bannerAds", ZomaAppUILang::en, tag, false, true, true, true}, Games(AllGames));
    }
    static bool IsOpen() { return Get<App::AppState>().IsShowCrossPromotion(); }

    /// The first object of this name in the gallery, or in the item of a game.
    Transform& Part(const std::string& name, const std::string& game = "BannerGallery") {
        return *Ref(FindRecursive(*Ref(FindRecursive(gallery->GetTransform(), game)), name));
    }
    /// Its server has a banner with these objects for a game, and a black picture "body" for them.
    void PutBanner(const std::string& game, const std::string& objects) {
        // For splish the path ends in "splish/google-prefab-splish-banner-1-1-en.bundle", as {0}
        // is filled in twice. Call it before LoadPromos, so that the download finds this banner.
        const std::string banner = R"({"name": "x", "children": [)" + objects + "]}";
        server->Put(Format("app-communication/release/{0}/google-prefab-{0}-banner-1-1-en.bundle", game),
                    TestBundle::Pack(TestBundle::WithPicture({{game + ".json", banner}}, "body", {0, 0, 0, 255}, 400)));
    }
    // The wait is long enough for a movement that the tap starts to come to rest before the next
    // check.
    void TapAndWait(const Transform& part) { Tap(part.Position()), Run(1.5f); }
    /// One of several fingers does this at a pixel, and a frame passes.
    void Finger(int id, TouchKind kind, Vector2 pixel) {
        Input::Feed({kind, id, TouchPlaceOf(pixel), {}});
        // With a frame after each event, a press and its release do not fall into the same frame.
        world.Frame(1 / 60.f);
    }
    /// It goes down, moves by `step` in so many frames, and lifts.
    void Stroke(int id, Vector2 pixel, Vector2 step = {}, int frames = 0) {
        // The step is added before the event is sent, so the first move is already one step away,
        // and the finger lifts where the last move ended. A step of -32 in 3 frames ends 96 pixels
        // to the left; with no frames the finger lifts where it went down.
        Finger(id, TouchKind::TouchBegan, pixel);
        while (frames-- > 0) Finger(id, TouchKind::TouchMoved, pixel += step);
        Finger(id, TouchKind::TouchEnded, pixel);
    }
    Vector2 PixelOf(const Transform& part) { return camera->WorldToScreenPoint(part.Position()); }
    /// The games whose banner has its button on the screen.
    Texts Shown() {
        // The position of the button decides, so a banner that is partly in view counts only if
        // its button is. The tags come in the order of the hierarchy, not from left to right.
        Texts tags;
        for (auto* link : gallery->Owner().GetAllInChildren<OpenAppLinkButton>())
            if (Screen::Area().Contains(camera->WorldToScreenPoint(link->GetTransform().Position())))
                tags.push_back(link->Owner().GetInParents<BannerGalleryItem>()->BundleInfo.AppTag());
        return tags;
    }
    /// The pixels that the pictures of a part cover.
    Rect Covered(const Transform& part) {
        // The box starts from the first renderer, because starting from an empty one would draw
        // the origin in. A part without renderers throws at this point.
        const auto renderers = part.Owner().GetAllInChildren<SpriteRenderer>();
        Bounds box = renderers.at(0)->WorldBounds();
        for (const Renderer* renderer : renderers) box.Encapsulate(renderer->WorldBounds());
        return Rect::Between(camera->WorldToScreenPoint(box.Min()), camera->WorldToScreenPoint(box.Max()));
    }

    Ref<BannerGallery> gallery;
    Texts told;
};

TEST_F(BannerGalleryTest, ItTellsOfItsOpeningAndOfEachClosing) {
    // Before the first opening a call of Close tells nothing. After an opening it does, as the
    // second Close further down shows.
    gallery->Close();
    EXPECT_THAT(Told(), IsEmpty());
    LoadPromos();
    ASSERT_TRUE(OpenAll("peepahoo"));
    // The event names splish, the first of the list, although peepahoo was asked for and is the
    // one in view.
    EXPECT_THAT(Told(), ElementsAre("before", "show", "opened splish"));
    EXPECT_TRUE(IsOpen());
    Run(1);
    EXPECT_THAT(Shown(), ElementsAre("peepahoo"));

    // Kept across the closing on purpose: it follows the gallery's own list and is no snapshot, so
    // it is expected to be empty afterwards.
    const auto loaded = gallery->LoadedBundleInfos();
    EXPECT_EQ(TagsOf(loaded), AllGames);
    TapAndWait(Part("Close_Button"));
    EXPECT_THAT(Told(), ElementsAre("close", "after", "closed splish"));
    EXPECT_THAT(Reported(), ElementsAre("bannerScroll action=show tag=peepahoo appIcon=peepahoo"));
    EXPECT_THAT(TagsOf(loaded), IsEmpty());
    EXPECT_FALSE(IsOpen() || gallery->Owner().IsActive());
    // Closing again sends the same messages, now with an empty tag.
    gallery->Close();
    EXPECT_THAT(Told(), ElementsAre("close", "after", "closed "));

    OpenAll(), Told();
    world.Destroy(&gallery->Owner());
    // The destruction is carried out in a frame, so one without length is enough to see the
    // closing messages.
    world.Frame(0);
    EXPECT_THAT(Told(), ElementsAre("close", "after", "closed splish"));
    EXPECT_FALSE(IsOpen());
}

TEST_F(BannerGalleryTest, ItOffersEachGameOnceAndNoneThatIsInstalledOrMayNotBeShownHere) {
    server->Put(AppsCountriesState::RemotePath(),
                R"({"_codeVersion": 2, "_apps": [{"_tag": "french", "_google": ["FR"]}]})");
    Run(0.5f);
    ThisDevice().installedApps = {"com.orvel.moonpaws"};
    // The limit counts entries before they are sorted out. The first six are tumtum, an empty tag,
    // moonpaws (installed), french (not for this country), tumtum again and splish, which leaves
    // two; peepahoo is the seventh and is not reached.
    gallery->ItemsLimit = 6;
    OpenAll("", {"tumtum", "", "moonpaws", "french", "tumtum", "splish", "peepahoo"});
    EXPECT_THAT(TagsOf(gallery->BundleInfos()), ElementsAre("tumtum", "splish"));
    gallery->Close(), Told();
    // Nothing is left of this list, so the opening ends before a "show" is sent.
    EXPECT_FALSE(OpenAll("", {"moonpaws"}));
    EXPECT_THAT(Told(), ElementsAre("before", "no items", "failed"));
}

TEST_F(BannerGalleryTest, WithoutATagEachDownloadedGameHasItsTurn) {
    std::set<std::string> shown;
    // With a set the games take turns and start over when both have been shown; without one the
    // answer is the first downloaded game of the list. "other" is never downloaded and so never
    // chosen.
    auto next = [&](std::set<std::string>* apps) {
        return TagsOf(gallery->FilterOneItem(Games({"other", "tumtum", "splish"}), "", ZomaAppUILang::en, apps));
    };
    EXPECT_THAT(next(&shown), IsEmpty());
    LoadPromos();
    for (const char* tag : {"tumtum", "splish", "tumtum", "splish"}) {
        EXPECT_THAT(next(&shown), ElementsAre(tag));
        EXPECT_THAT(next(nullptr), ElementsAre("tumtum"));
    }
}

TEST_F(BannerGalleryTest, GamesJoinAsTheyArriveButAnAdvertisementNeedsItsOwnAtOnce) {
    EXPECT_FALSE(OpenAd("splish"));
    ASSERT_TRUE(OpenAll("tumtum"));
    Run(1);
    // The gallery opens with nothing loaded: the way out has a size already, while the arrows have
    // none.
    EXPECT_EQ(gallery->LoadedItemsCount(), 0);
    EXPECT_GT(Covered(Part("Close_Button")).width, 60);
    EXPECT_EQ(Covered(Part("Arrow_Left")).width, 0);
    LoadPromos();
    Run(1);
    // The tag asked for was tumtum, but it was not there at the opening. splish is in view once
    // the games have arrived, and tumtum is reached from it by the left arrow.
    EXPECT_THAT(Shown(), ElementsAre("splish"));
    TapAndWait(Part("Arrow_Left"));
    EXPECT_THAT(Shown(), ElementsAre("tumtum"));
}

TEST_F(BannerGalleryTest, ANewOpeningReplacesTheOldOneAndOneThatFailsClosesIt) {
    LoadPromos();
    // Both lists are emptied here, so the checks below begin with the second opening.
    OpenAll(), Run(0.1f), Told(), Reported();
    OpenAd("tumtum"), Run(1);
    // No "close" is among these: replacing an open gallery is not told as a closing.
    EXPECT_THAT(Told(), ElementsAre("before", "show", "opened tumtum"));
    EXPECT_FALSE(OpenAll("", {}));
    // The failed attempt is told first, and only then the closing of the gallery that was open
    // before it.
    EXPECT_THAT(Told(), ElementsAre("before", "no items", "failed", "close", "after", "closed tumtum"));
    EXPECT_THAT(Reported(), ElementsAre("bannerAds action=show tag=tumtum", "bannerAds action=close tag="));
    EXPECT_FALSE(IsOpen());
}

TEST_F(BannerGalleryTest, ArrowsIconsAndTimeMoveItAndOnlyWhatIsSeenIsReported) {
    LoadPromos();
    // The same steps must give the same result with a backdrop, with game time standing still, and
    // without a backdrop, so movements and the timed step may not depend on the time scale.
    for (auto [backdrop, scale] : {std::pair("Frame", 1.f), {"Frame", 0}, {"", 0}}) {
        Assets::Get<BannerGalleryOptions>(BannerGallery::GalleryOptionsPath).IconBackdropName = backdrop;
        Time().scale = scale;
        OpenAll(), Run(1);
        TapAndWait(Part("Arrow_Right"));
        TapAndWait(Part("Icon", "splish"));
        TapAndWait(Part("Icon", "tumtum"));
        Tap(camera->ViewportToWorldPoint({0.5f, 0.98f})); // the background is no button here
        // The wait in TapAndWait and this one make 7 seconds after the tap on the icon; the
        // movement itself takes about half a second of them. Nothing has moved on yet, but it will
        // within the next 1.5 seconds.
        Run(5.5f);                                        // 6.5 after the last movement
        EXPECT_THAT(Shown(), ElementsAre("tumtum"));
        Run(1.5f);
        Texts seen = Reported();
        // Cuts each line down to three letters of its tag: "action=show tag=splish" becomes "spl".
        // The action itself is not compared.
        for (std::string& line : seen) line = line.substr(line.find("tag=") + 4, 3);
        // In order: the opening, the right arrow, the two icons, and the timed step that leads
        // from tumtum, the last game, to splish.
        EXPECT_THAT(seen, ElementsAre("spl", "moo", "spl", "tum", "spl"));
    }
}

TEST_F(BannerGalleryTest, ASwipeThatBeginsOnTheButtonOpensNothingAndATapDoes) {
    LoadPromos();
    OpenAll(), Run(3), Told();
    gallery->OnItemActivated.Add(this, [this](CrossAdEventArgs args) { told.push_back(args.ActualAppTag); });
    // The finger travels 32 pixels in the first round and 96 in the second.
    for (int frames : {1, 3}) { // the first is over before anything has moved
        Stroke(1, PixelOf(Part("button_open_app_link", "splish")), {-32, 0}, frames);
        Run(1);
        EXPECT_THAT(opener.Opened(), IsEmpty()) << frames;
    }

    TapAndWait(Part("button_open_app_link", "moonpaws"));
    EXPECT_THAT(opener.Opened(), ElementsAre(HasSubstr("com.orvel.moonpaws")));
    // Only the activation is told: the tap on the download button leaves the gallery open.
    EXPECT_THAT(Told(), ElementsAre("moonpaws"));
    EXPECT_THAT(Reported(), testing::Contains("bannerScroll action=touch tag=moonpaws"));
}

TEST_F(BannerGalleryTest, AFingerThatSlipsALittleStillTaps) {
    LoadPromos();
    OpenAll(), Run(1);
    // Five steps of 3 pixels each way come to about 21 pixels, which still counts as a tap,
    // whereas the 32 pixels of the swipe above do not.
    Stroke(1, PixelOf(Part("Arrow_Right")), {-3, 3}, 5), Run(1.5f);
    EXPECT_THAT(Shown(), ElementsAre("moonpaws"));
    // No time passes before the check, since the gallery closes as soon as the finger lifts.
    Stroke(1, PixelOf(Part("Close_Button")), {3, -3}, 5);
    EXPECT_FALSE(IsOpen());
}

TEST_F(BannerGalleryTest, APalmOnTheButtonOpensNothingAndAFingerBesideItSwipesTapsAndCloses) {
    LoadPromos();
    OpenAll(), Run(3);
    // Worked out once and then kept: the palm stays at this pixel while the banners move away
    // below it.
    const Vector2 palm = PixelOf(Part("button_open_app_link", "splish"));
    Finger(9, TouchKind::TouchBegan, palm), Run(0.5f);
    // Eight steps of 40 make 320 pixels to the left, which brings the next game into view.
    Stroke(1, {900, 500}, {-40, 0}, 8), Run(1);
    EXPECT_THAT(Shown(), ElementsAre("moonpaws"));
    Stroke(1, PixelOf(Part("Icon", "peepahoo")), {}, 4), Run(1.5f);
    EXPECT_THAT(Shown(), ElementsAre("peepahoo"));
    // peepahoo is in view by now. Lifting the palm must activate neither its button nor the one of
    // splish on which the palm came down.
    Finger(9, TouchKind::TouchEnded, palm), Run(1);
    EXPECT_THAT(opener.Opened(), IsEmpty());

    // The palm is down again and is not lifted, so closing has to work with a touch still in
    // progress.
    Finger(9, TouchKind::TouchBegan, palm);
    Stroke(1, PixelOf(Part("Close_Button")), {}, 4);
    EXPECT_FALSE(IsOpen());
}

TEST_F(BannerGalleryTest, AfterDrummingAndWhateverComesBetweenItRestsAtOneGameAndCanBeClosed) {
    LoadPromos();
    // The fixed seed makes a failing round come out the same when it is run again.
    RandomGenerator chance(3);
    for (int round = 0; round < 6; ++round) {
        Time().scale = float(round % 2);
        OpenAll();
        std::array<bool, 3> isDown{};
        for (int step = 0; step < 200; ++step) {
            // The upper bounds are exclusive: ids are 0 to 2, which fits `isDown`, and deeds are 0
            // to 59.
            const int id = chance.Range(0, 3), deed = chance.Range(0, 60);
            // The height ends at 450 of 720, which keeps the pixels off the close button at the
            // top; a hit there would end the round early.
            const Vector2 pixel{chance.Range(0.f, float(Screen::width)), chance.Range(0.f, 450.f)};
            bool& down = isDown[std::size_t(id)];
            if (deed == 0) Resize(chance.Range(720, 1700), 720);
            if (deed == 1) Input::Feed({TouchKind::Paused, 0, {}, {}});
            // Deeds 41 to 59 put a finger down or lift it and then move it as well, 31 to 40 only
            // move it, and the rest let a frame pass. Moves may thus come from a finger that is
            // not down.
            if (deed > 40) Finger(id, (down = !down) ? TouchKind::TouchBegan : TouchKind::TouchEnded, pixel);
            deed > 30 ? Finger(id, TouchKind::TouchMoved, pixel) : world.Frame(1 / 60.f);
        }
        // Lifts all three, also those that are up already, since the state at the end of the steps
        // is random.
        for (int id : {0, 1, 2}) Finger(id, TouchKind::TouchEnded, {});
        Run(3);
        const Texts shown = Shown();
        // Has to stop the test on failure, because shown[0] is read next.
        ASSERT_EQ(shown.size(), 1);
        EXPECT_NEAR(PixelOf(Part("Icon", shown[0])).x, float(Screen::width) / 2, 1);
        // A button that still believed itself pressed after the pauses and lost releases would
        // keep this above zero.
        EXPECT_EQ(ButtonWidget::countTouchInProcess(), 0);
        TapAndWait(Part("Close_Button"));
        EXPECT_FALSE(IsOpen());
    }
}

TEST_F(BannerGalleryTest, AnAdvertisementWorksWhileGameTimeStandsStill) {
    LoadPromos();
    Time().scale = 0;
    // In an advertisement a tap on the background closes, unlike in the scrolling gallery, where
    // such a tap does nothing.
    for (const char* wayOut : {"Close_Button", "AdAlert"}) { // the badge lies on the background
        ASSERT_TRUE(OpenAd("peepahoo"));
        Run(3);
        TapAndWait(Part("button_open_app_link"));
        EXPECT_TRUE(IsOpen());
        TapAndWait(Part(wayOut));
        EXPECT_FALSE(IsOpen());
    }
    EXPECT_EQ(opener.Opened().size(), 2);
}

TEST_F(BannerGalleryTest, WhateverABannerHoldsTheWayOutIsSeenAndWorks) {
    // This text stops inside the array of components; the pieces below add a component and close
    // the array, and the loop adds the last brace.
    const std::string inFront = R"("position": [0, 0, -99999], "scale": [999, 999, 1], "components": [)";
    // The first two cover the screen with something black; the first and the last two put a huge
    // collider before the buttons, which cannot be seen but could take the touches.
    const std::pair<std::string, std::string> contents[] = {
        {"splish",
         R"("rect": {"sizeDelta": [9999, 9999]}, "components": [{"type": "Canvas", "sortingOrder": 9},
                {"type": "Picture", "color": [0, 0, 0]}, {"type": "BoxCollider2D", "size": [9999, 9999]}])"},
        {"moonpaws", inFront + R"({"type": "SpriteRenderer", "sprite": "body", "sortingOrder": 99999}])"},
        {"peepahoo", inFront + R"({"type": "BoxCollider", "size": [99, 99, 1]}])"},
        {"tumtum", inFront + R"({"type": "BoxCollider2D", "size": [99, 99]}])"}};
    for (const auto& [game, content] : contents) {
        PutBanner(game, R"({"name": "button_open_app_link", "position": [0, 200], "components":
                [{"type": "SpriteRenderer", "sprite": "body"}]}, {"name": "y_excl", )" +
                            content + "}");
    }
    static SoftwarePainter painter(1); // outlives the textures that are made with it
    // Reads the colour in the middle of the close button. Screen places count from the bottom and
    // rows of the picture from the top, hence the subtraction.
    auto crossIn = [this](const char* picture) {
        DrawFrame(painter);
        KeepPicture(picture, painter.Picture());
        const Vector2 place = PixelOf(Part("Close_Button"));
        return painter.Picture().At(int(place.x), Screen::height - int(place.y));
    };
    OpenAll(), Run(1);
    // Taken before any banner has been loaded, so nothing can lie over the cross yet, and it
    // serves as the measure for the four games.
    const Color32 cross = crossIn("gallery_empty");
    LoadPromos();
    TakeErrors(); // such content stands still
    for (const std::string& game : AllGames) {
        SCOPED_TRACE(game);
        ASSERT_TRUE(OpenAd(game));
        Run(1);
        EXPECT_EQ(crossIn(("gallery_" + game).c_str()), cross);
        TapAndWait(Part("Close_Button"));
        EXPECT_FALSE(IsOpen());
        TakeErrors(); // again, of the copy
    }
}

TEST_F(BannerGalleryTest, ADownloadButtonWorksBeforeAColliderOfItsBanner) {
    // Both colliders lie below the tapped point, and they are of different kinds: the ground has a
    // BoxCollider 9 units further back, the button a BoxCollider2D.
    PutBanner("splish", R"({"name": "ground", "position": [0, 0, 9], "components":
            [{"type": "BoxCollider", "size": [800, 800, 1]}]},
        {"name": "button_open_app_link", "components":
            [{"type": "SpriteRenderer", "sprite": "body"}, {"type": "BoxCollider2D", "size": [400, 400]}]})");
    LoadPromos();
    ASSERT_TRUE(OpenAll("splish"));
    Run(1);
    TakeErrors(); // such content stands still
    TapAndWait(Part("button_open_app_link", "splish"));
    EXPECT_EQ(opener.Opened().size(), 1);
}

TEST_F(BannerGalleryTest, ThePicturesOfBannersAreInMemoryFromShortlyBeforeTheyAreSeenUntilItCloses) {
    const auto megabytes = [this] {
        // The frame carries out pending destructions and Finish waits for work on other threads;
        // without both, the number would include memory that is about to be freed or miss some
        // that is about to be taken.
        world.Frame(0);
        WorkerThreads::Finish();
        return double(__sanitizer_get_current_allocated_bytes()) / (1 << 20);
    };
    LoadPromos();
    const auto icons = Loader().GetIconCopiesForCurrentLanguage();
    for (const auto& icon : icons) icon->SetPositionForAnalytics(1);
    // The icon copies exist before this measurement, so their memory is part of the baseline.
    const double before = megabytes();
    OpenAll();
    // No time has passed since the opening, so the pictures must be there at once.
    EXPECT_GT(megabytes(), before + 10);
    gallery->Close();
    EXPECT_LT(megabytes(), before + 1);

    icons.at(0)->Owner().GetInChildren<OpenUIViewPromo>()->TriggerTouch();
    Run(0.1f);
    EXPECT_FALSE(IsOpen()) << "the icon wobbles first";
    // Loading has begun during the wobble, before the gallery opens.
    EXPECT_GT(megabytes(), before + 2);
    Run(2);
    EXPECT_TRUE(IsOpen());
    gallery->Close();
    EXPECT_LT(megabytes(), before + 1);
}

TEST_F(BannerGalleryTest, NoTouchGetsThroughToWhatLiesBehindIt) {
    SceneObject& behind =
        Read(R"({"name": "behind", "position": [0, 0, 20], "components": [{"type": "BoxCollider2D", "size": [99, 99]},
        {"type": "ButtonWidget", "widgetSettings": {"isAudioEffect": false}}]})");
    behind.Get<ButtonWidget>()->MouseDown.Add(this, [this](ButtonWidget&) { told.push_back("behind"); });
    // Shows first that the tap does reach the button, as the final check would also pass with a
    // button that never reacts.
    Run(0.1f), Tap({}), Run(1);
    ASSERT_THAT(Told(), ElementsAre("behind")) << "without the gallery";
    OpenAll(), Run(1);
    for (Vector2 place : {Vector2{0.5f, 0.5f}, {0.99f, 0.99f}, {0.01f, 0.01f}})
        Tap(camera->ViewportToWorldPoint(place));
    EXPECT_THAT(Told(), testing::Not(testing::Contains("behind")));
}

TEST_F(BannerGalleryTest, InEveryShapeOfScreenAllIsInViewAndNothingCoversAnythingElse) {
    LoadPromos();
    OpenAll(), Run(3);
    for (int width : {405, 720, 960, 1100, 1280, 1600, 2200}) {
        Resize(width, 720);
        Run(0.02f);
        std::vector<Rect> rects{Covered(Part("Frame", "Banner")), Covered(Part("button_open_app_link"))};
        // The button may reach beyond the frame, so both become one rectangle in rects[1]. That
        // frees rects[0], which then takes the icon.
        Encapsulate(rects[1], rects[0]);
        rects[0] = Covered(Part("Icon"));
        for (const char* name : {"Close_Button", "Arrow_Left", "Arrow_Right"}) rects.push_back(Covered(Part(name)));
        for (const Rect& rect : rects) {
            EXPECT_TRUE(Screen::Area().Contains(rect.Min()) && Screen::Area().Contains(rect.Max())) << width;
            // A rectangle overlaps itself, so a count of 1 means that it meets no other.
            EXPECT_EQ(std::ranges::count_if(rects, [&](Rect other) { return other.Overlaps(rect); }), 1) << width;
        }
    }
}

TEST_F(BannerGalleryTest, ItsCopiesAreOnItsLayerAndHaveNothingLeftOfTheOriginals) {
    LoadPromos();
    OpenAll(), Run(0.02f);
    SceneObject& root = gallery->Owner();
    root.Visit(Search::InactiveToo, [](SceneObject& each) { EXPECT_EQ(each.layer, 8) << each.Title(); });
    // Two for each of the four games: its icon and its banner.
    EXPECT_EQ(root.GetAllInChildren<PromoAnimationBehaviour>().size(), 8);
    EXPECT_FALSE(root.GetInChildren<PromoPrefabOriginal>() || root.GetInChildren<OpenUIViewPromo>());

    gallery->Close(), Run(0.02f);
    // Counted after one opening and closing, so that whatever the gallery keeps from its first use
    // does not look like a leak.
    const std::size_t living = Object::Count().living;
    // With 0 it closes before a frame has passed, and 460 frames are about 7.7 seconds, when the
    // timed step is under way.
    for (int frames : {0, 1, 40, 460}) { // the last one is in the middle of a scroll
        OpenAll(), Run(float(frames) / 60);
        gallery->Close(), Run(0.02f);
        EXPECT_EQ(Object::Count().living, living);
        EXPECT_EQ(Object::Count().held, 0);
        EXPECT_EQ(ButtonWidget::countTouchInProcess(), 0);
        EXPECT_FALSE(Get<CrossPromoState>().IsAnyIconAnimationPlaying());
    }
}

TEST_F(BannerGalleryTest, AGameWithoutExtentIsLeftOutAndOneThatIsUnloadedStays) {
    LoadPromos();
    const auto icons = Get<CrossItemLoader>().EnumerateIcons("CrossPromo");
    // With all positions at zero the anchors of this icon coincide, which leaves it no extent.
    for (Transform* each : icons.at(1)->Owner().GetAllInChildren<Transform>(Search::InactiveToo))
        each->SetLocalPosition({});
    OpenAll(), Run(1);
    // Unloaded while the gallery is open: its item has to stay, and the right arrow leads from
    // splish straight to it, past moonpaws.
    icons.at(2)->Unload();
    TapAndWait(Part("Arrow_Right"));
    EXPECT_THAT(Shown(), ElementsAre("peepahoo"));
}

TEST_F(BannerGalleryTest, WhoHearsOfAnItemMayCloseIt) {
    LoadPromos();
    // Closes the gallery from inside its own opening, while it is still setting up items.
    gallery->OnItemInitialization.Add(this,
                                      [this](const std::string&, SceneObject&, SceneObject&) { gallery->Close(); });
    OpenAll(), Run(0.1f);
    EXPECT_FALSE(IsOpen());
}

TEST_F(BannerGalleryTest, ABrokenTemplateOpensNothingAndABareOneWorks) {
    const std::string file = std::string(BannerGallery::GalleryElementsPrefabPath) + ".json";
    // A lone brace is no complete JSON, so the template cannot be read. Two errors follow, the
    // second from the gallery itself.
    WriteData(file, "{");
    EXPECT_FALSE(OpenAll());
    EXPECT_THAT(Told(), ElementsAre("before", "no show", "no template", "failed"));
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::_, HasSubstr("Won't open the gallery.")));

    WriteData(file, R"({"name": "Bare"})");
    LoadPromos();
    EXPECT_TRUE(OpenAll());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Backdrop 'Frame' was not found!")));
    world.Destroy(&camera->Owner());
    // Longer than the wait before a timed step, so the gallery must get through that time without
    // a camera.
    Run(8);
    // The fixture's `camera` is replaced along with it, because Shown works through that pointer
    // and the old one is gone.
    gallery->SetMainCamera(camera = &Make<Camera>());
    Run(0.1f);
    EXPECT_THAT(Shown(), ElementsAre("splish"));
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
