/*
 * Plays the transfer banner through from the server's settings to the store. A test launches the
 * program with settings as JSON, starts a game, asks for the banner that this makes due and runs
 * frames until a callback has told how it went. What the callbacks tell gathers in one list, and
 * the banner shown last stays at hand for presses. Requests, reported events, opened links and
 * logged errors are taken from their recorders, so an expectation covers what came since the
 * previous look.
 */
#include "cross_promo/app_transfer/IAppTransfer.h"

#include "corvane/Shots.h"
#include "corvane/TestBundle.h"
#include "corvane/TouchPlace.h"
#include "cross_promo/PromoFixture.h"
#include "cross_promo/app_transfer/BannerEventHandler.h"
#include "cross_promo/app_transfer/Generate.h"
#include "cross_promo/service/CrossPromotionInject.h"
#include "cross_promo/views/PromoAnimationBehaviour.h"
#include "menus/parental_gate/ParentalGateUIView.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::StartsWith;

// The end of the path is the app's banner code and then the language, here 2-1 and en, so it has
// to agree with the code that the bundle list gives for the app.
const std::string peepahoo = "app-communication/release/peepahoo/google-prefab-peepahoo-banner-2-1-en.bundle";
const std::string splish = "app-communication/release/splish/google-prefab-splish-banner-7-en.bundle";
// Members without their outer braces, so that a test can append more of them after a comma. With
// SessionCount 1 the very first launch may show a banner already, which it may not by default.
const std::string afterEachGame = R"("Periodicity": {"SessionCount": 1, "First": 1, "Minigames": 1})";

class AppTransferTest : public PromoTest {
protected:
    // The world has to end here and not in the base class: the closing callback writes to heard,
    // which is gone by the time the base destructor runs.
    ~AppTransferTest() override { EndWorld(); } // a banner that is still open tells of its end

    void BindMore() override { DiCrossPromotion(Services()).BindAppTransfer(); }

    // The settings must be announced before the service is first resolved. The half second lets
    // the requests of the start go out, and taking them leaves only those for banners to the test.
    void Begin(const std::string& settings = afterEachGame) {
        Launch(R"({"ztk_cp_InterConfigSettings": {)" + settings + R"(},
                   "ztk_sk_parentalGate": {"SourceType": {"Default": {"Type": "Age"}}}})");
        Transfer();
        Run(0.5f);
        server->TakeRequests();
    }
    /// Besides the sample's own, splish has a banner, with the code 7; the list prefers it.
    void BeginWithTwoApps(const std::string& splishTemplate = R"({"name": "splish", "children": [
            {"name": "button_Close", "rect": {}, "components": [{"type": "Button"}]},
            {"name": "button_open_app_link", "rect": {}, "components": [{"type": "Button"}]}]})") {
        // Language 0 is none and 2 is ru, and en has no list of its own. The tag tumtum has no
        // banner below, while moonpaws has a banner but no place in a list, so neither may turn
        // up.
        WriteData("svc-cross-promotion/google-interpromostate-1.json", R"({"codeVersion": 2, "users": [{"languages": [
            {"language": 0, "appTags": ["splish", "peepahoo", "tumtum"]}, {"language": 2, "appTags": ["splish"]}]}]})");
        WriteData("svc-cross-promotion/google-interpromobundles-1.json", R"({"codeVersion": 2, "bundles": [
            {"appTag": "moonpaws", "versions": [{"appVersion": "0.0", "bannerBundleCode": "7", "languages": [1]}]},
            {"appTag": "peepahoo", "versions": [{"appVersion": "0.0", "bannerBundleCode": "2-1", "languages": [1]}]},
            {"appTag": "splish", "versions": [{"appVersion": "0.0", "bannerBundleCode": "7", "languages": [1]}]}]})");
        Begin();
        server->Put(splish, TestBundle::Pack({{"splish.json", splishTemplate}}));
    }

    static IAppTransfer& Transfer() { return Get<IAppTransfer>(); }

    /// Starts a game, asks for a banner, and waits until that has come or failed.
    bool PlayAndAsk(const BannerShowingConfig& config = {}) {
        Transfer().TrackGameStarted();
        const std::size_t before = heard.size();
        // This runs long after PlayAndAsk has returned, when the banner closes, so it may capture
        // the fixture but none of the locals. Every reason other than ClosedByUser is written as
        // failed.
        const auto closed = [this](const BannerInfo& info, CloseReason reason) {
            heard.push_back((reason == CloseReason::ClosedByUser ? "closed " : "failed ") + info.AppTag);
        };
        const auto shown = [this](const BannerInfo& info) {
            // The count is read inside the callback to show that the banner is already included in
            // it: the first one says number 1.
            heard.push_back(Format("shown {0}, number {1}", info.AppTag, Transfer().ShownBanners()));
            banner = info.Banner;
        };
        if (!Transfer().TryShowTriggeredBanner(closed, shown, config)) return false;
        // Either outcome adds a line, so the wait ends on failure too.
        RunUntil([&] { return heard.size() > before; });
        return true;
    }
    /// A finger on an element of an overlay.
    static void Press(Vector3 pixel) {
        const Vector2 place = TouchPlaceOf(pixel);
        // Frames pass after each phase, so the press and the release are not seen in the same one.
        for (TouchKind kind : {TouchKind::TouchBegan, TouchKind::TouchEnded}) {
            Input::Feed({kind, 1, place, {}});
            Run(0.05f);
        }
    }
    static void Press(const Ref<Button>& button) { Press(button->GetTransform().Position()); }
    // The digits are pressed at fixed pixels, so a change to the layout of the gate has to be
    // followed here. The waits before and after give the gate time to come and to go.
    void PassGate() {
        SetToFixedTime(world.clock); // in the year 1 nobody is grown up
        Run(0.8f);
        for (Vector2 digit : {Vector2(439, 310), {741, 223}, {640, 223}, {841, 310}}) Press(digit); // born in 1985
        Run(0.8f);
    }
    // The word after action= in each event that starts with inter. In "inter tag=peepahoo
    // action=show lang =en" the key is found at 19, the word starts at 26 and the next space is at
    // 30, which gives show. The events are used up, so the next call lists only newer ones.
    std::vector<std::string> Actions() {
        std::vector<std::string> actions;
        for (const std::string& event : Reported())
            if (const std::size_t at = event.find("action=") + 7; event.starts_with("inter "))
                actions.push_back(event.substr(at, event.find(' ', at) - at));
        return actions;
    }

    // One line for each thing told, in order. PlayAndAsk waits for this to grow.
    std::vector<std::string> heard;
    // Does not keep the banner alive: it turns false once the banner is destroyed, and tests use
    // that to see whether it has gone.
    Ref<AppTransferBanner> banner;
};

// Each case is one more launch of the same installation and the tracking lives on between them, so
// the order of the cases matters. By default a banner is due after the third game and every third
// one from there, and a Minigames of 0 or less leaves it at the first.
TEST_F(AppTransferTest, BannersComeAsOftenAsTheServerSays) {
    const struct {
        // The running total over all launches is 3, 4, 5 and then 7 after the MaxCount case. A
        // limit of 10 therefore leaves room for three more, hence three marks and then a dot.
        std::string periodicity, games; // after each game of a launch: whether a banner is due, and then is shown
    } cases[] = {
        {"", "........"}, // the first launch
        {"", "..x..x..x."},
        {R"("Minigames": 0)", "..x......."},
        {R"("Minigames": -2)", "..x......."},
        {R"("First": 1, "Minigames": 1, "MaxCount": 2)", "xx.."},
        {R"("First": 1, "Minigames": 1, "MaxCountOverSession": 10)", "xxx.."}, // seven were shown above
        {R"("First": 0)", "...."},
        {R"("SessionCount": 0)", "...."},
    };
    for (const auto& each : cases) {
        Begin(R"("Periodicity": {)" + each.periodicity + "}");
        std::string games;
        while (games.size() < each.games.size()) {
            Transfer().TrackGameStarted();
            Transfer().TrackGameFinished();
            games += Transfer().IsBannerTriggered() ? 'x' : '.';
            // Stands in for a real banner. The limits count what was tracked as shown, not what
            // was due.
            if (games.back() == 'x') Transfer().TrackBannerShown({"peepahoo"});
        }
        EXPECT_EQ(games, each.games) << each.periodicity;
        // Games are counted only in launches that can have a banner at all. Where the expected row
        // holds no x, both counters stay at 0.
        const int counted = each.games.find('x') == std::string::npos ? 0 : int(games.size());
        EXPECT_EQ(Transfer().StartedGames(), counted) << each.periodicity;
        EXPECT_EQ(Transfer().FinishedGames(), counted) << each.periodicity;
    }
    EXPECT_EQ(Transfer().ShownBannersOverSession(), 10);
    // Launching again afterwards shows that the stored total was cleared and not just the one in
    // memory.
    Transfer().ClearTracking();
    Begin();
    EXPECT_EQ(Transfer().ShownBannersOverSession(), 0);
}

TEST_F(AppTransferTest, AppsTakeTurnsInTheOrderOfTheirBannersAndEachIsFetchedOnce) {
    BeginWithTwoApps();
    // The order is that of the bundle file, where peepahoo stands before splish, although the list
    // of tags names splish first.
    EXPECT_THAT(Transfer().GetTagsForCurrentLanguage(), ElementsAre("peepahoo", "splish"));
    EXPECT_THAT(Transfer().GetTagsFor(ZomaAppUILang::ru), ElementsAre("splish"));
    EXPECT_THAT(Transfer().SupportedLanguages(), ElementsAre(ZomaAppUILang::none, ZomaAppUILang::ru));
    EXPECT_EQ(Transfer().CurrentLanguage(), ZomaAppUILang::none);

    // The stored list of shown banners is cut off in the middle. The turns must then start from
    // the first app as if nothing had been stored.
    Prefs::LocalPrefs().SetBy(AppTransferTracker::ShownBannerListKey, R"({"Banners": [7)");
    for (int game = 0; game < 3; ++game) {
        ASSERT_TRUE(PlayAndAsk());
        banner->CloseButton->Click();
        Run(0.1f);
    }
    EXPECT_THAT(heard, ElementsAre("shown peepahoo, number 1", "closed peepahoo", "shown splish, number 2",
                                   "closed splish", "shown peepahoo, number 3", "closed peepahoo"));
    // Three banners but two requests: the third one, peepahoo again, is made from what the first
    // fetch brought.
    EXPECT_THAT(server->TakeRequests(), ElementsAre("GET " + peepahoo, "GET " + splish));
    // The last banner has used up the last game, and no new one was started.
    EXPECT_FALSE(Transfer().TryShowTriggeredBanner({}));
}

TEST_F(AppTransferTest, WithoutAnAppNothingIsShown) {
    ThisDevice().installedApps = {"com.orvel.peepahoo"};
    // An InstalledApp of 0 leaves out apps that are on the device, and with peepahoo there no
    // candidate remains although a banner is due.
    Begin(afterEachGame + R"(, "Settings": {"InstalledApp": 0})");
    EXPECT_FALSE(PlayAndAsk());
    EXPECT_THAT(TakeLines(), testing::Contains(HasSubstr("is triggered but there is no banner to show")));

    int nothings = 0;
    // A request that cannot be met still calls back, with null. The third one below has no
    // callback, which must be accepted, so two calls are counted.
    Transfer().LoadTriggeredBanner([&](auto& loaded) { nothings += !loaded; });
    Transfer().GetBannerBy("nobody", [&](auto& loaded) { nothings += !loaded; });
    Transfer().GetBannerBy("nobody", {});
    EXPECT_EQ(nothings, 2);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(AppTransferTest, ItLeadsToTheStoreAndClosesWhenThePlayerIsBack) {
    Begin();
    // Has the same name as the banner's own button but stands outside it. The banner must find its
    // buttons among its own children only.
    Button& othersButton = world.Create("button_Close").Add<Button>();
    ASSERT_TRUE(PlayAndAsk());
    EXPECT_THAT(Reported(), testing::Contains("inter tag=peepahoo action=show lang =en bundle=2-1"));
    EXPECT_TRUE(banner->Owner().Get<PromoAnimationBehaviour>()->IsPlaying());
    Run(1.3f);
    KeepShot("app_transfer");
    othersButton.Click();
    // A trip away before the store was opened must neither close the banner nor be reported, as
    // the list of actions further down shows.
    GoAwayAndComeBack();

    Press(banner->OpenAppButton);
    EXPECT_THAT(opener.Opened(),
                ElementsAre(StartsWith("market://details?id=com.orvel.peepahoo&referrer=utm_source%3DCross")));
    EXPECT_THAT(Actions(), ElementsAre("touch", "openStore"));
    // Opening the store does not close the banner yet. That waits until the player returns.
    EXPECT_THAT(heard, ElementsAre("shown peepahoo, number 1"));
    GoAwayAndComeBack();
    // The second return must add nothing: one comeBackStore and one closed line are expected.
    GoAwayAndComeBack();
    Run(0.1f);
    EXPECT_THAT(Actions(), ElementsAre("comeBackStore"));
    EXPECT_THAT(heard, ElementsAre("shown peepahoo, number 1", "closed peepahoo"));
}

TEST_F(AppTransferTest, TheGateStandsAboveItWhenTheServerWantsOne) {
    // With the app on the device the button leads into the app and not to the store, hence openApp
    // and comeBackApp below. Without InstalledApp in the settings the app stays in the list.
    ThisDevice().installedApps = {"com.orvel.peepahoo"};
    Begin(afterEachGame + R"(, "Settings": {"ParentalGate": true})");
    ASSERT_TRUE(PlayAndAsk());
    Run(1);
    Press(banner->OpenAppButton);
    Run(0.8f);
    KeepShot("app_transfer_gate");
    // The action request takes the place of an opening, and no link is opened until the gate has
    // been passed.
    EXPECT_THAT(Actions(), ElementsAre("show", "touch", "request"));
    EXPECT_THAT(opener.Opened(), IsEmpty());

    PassGate();
    GoAwayAndComeBack();
    EXPECT_THAT(opener.Opened(), ElementsAre(HasSubstr("android-app:")));
    EXPECT_THAT(Actions(), ElementsAre("openApp", "comeBackApp"));
}

TEST_F(AppTransferTest, AGateThatOutlivesItsBannerLeadsNowhere) {
    Begin(afterEachGame + R"(, "Settings": {"ParentalGate": true})");
    ASSERT_TRUE(PlayAndAsk());
    banner->OpenAppButton->Click();
    // No frame runs between the click and this, so the banner goes while the gate has yet to be
    // answered. The right year must then open nothing, and the gate must still go away.
    banner->Close();
    PassGate();
    EXPECT_FALSE(world.Find<StandardMenus::ParentalGateUIView>());
    EXPECT_THAT(opener.Opened(), IsEmpty());
}

TEST_F(AppTransferTest, AnAppThatTheRegistryHasLostLeadsNowhereAndItsBannerStays) {
    Begin();
    // Put together by hand, since an app that the registry lacks would not get a banner by the
    // usual way.
    SceneObject& root = Read(R"({"name": "gone", "children": [
        {"name": "button_Close", "components": [{"type": "Button"}]},
        {"name": "button_open_app_link", "components": [{"type": "Button"}]}]})");
    banner = &root.Add<AppTransferBanner>();
    // Connects the buttons to the reports and links for the tag given here. The lookup of the tag
    // happens at the click, so the error comes only then.
    Services().Add<BannerEventHandler>(root).Subscribe({.AppTag = "gone", .Banner = banner});
    banner->OpenAppButton->Click();
    GoAwayAndComeBack();
    Run(0.1f);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("AppIdentifier for gone not found")));
    // A failed request counts as not having left: the trip away is not reported as a return, and
    // the banner stays open.
    EXPECT_THAT(Actions(), ElementsAre("touch", "requestFailed"));
    EXPECT_TRUE(banner);
}

TEST_F(AppTransferTest, ItGoesWhereTheHostWantsItAndEndsWithItsParent) {
    Begin();
    SceneObject& holder = world.Create("holder");
    ASSERT_TRUE(
        PlayAndAsk({.Parent = &holder.GetTransform(), .Camera = camera, .SortingOrder = 40, .Layer = "Default"}));
    Run(1);
    EXPECT_EQ(banner->Canvas->ShownBy(), camera.Get());
    EXPECT_EQ(banner->Canvas->sortingOrder, 40);
    EXPECT_NEAR(banner->GetTransform().Position().z, -9, 0.001);
    // The canvas belongs to a camera now, so the position of the button is in the world and Press
    // would miss it.
    Tap(banner->OpenAppButton->GetTransform().Position());
    EXPECT_THAT(Actions(), ElementsAre("show", "touch", "openStore"));

    // Going down with the parent counts as an ordinary close, so the host hears closed and not
    // failed.
    world.Destroy(&holder);
    Run(0.1f);
    EXPECT_EQ(heard.back(), "closed peepahoo");
}

TEST_F(AppTransferTest, ItCanBeClosedWhileGameTimeStandsStill) {
    Begin();
    // Loading, the opening animation and the touch all have to go by real time. The scale near 1
    // further down shows that the animation reached its end.
    world.clock.scale = 0;
    ASSERT_TRUE(PlayAndAsk());
    Run(1);
    EXPECT_NEAR(banner->OpenAppButton->GetTransform().Parent()->LocalScale().x, 1, 0.01);
    Press(banner->CloseButton);
    EXPECT_EQ(heard.back(), "closed peepahoo");
}

TEST_F(AppTransferTest, ABannerThatFailsIsReportedAndStaysDue) {
    Begin();
    const struct {
        // Failures with a count of 1 spoil a single answer and are used up by their own case. The
        // last two changes stay, so the case without internet must come last.
        std::function<void()> spoil;
        std::string error;
    } cases[] = {
        {[&] { server->Fail(peepahoo, 404, 1); }, "File not found Url = http://"},
        {[&] { server->Fail(peepahoo, 503, 1); }, "Response error status = 503ServiceUnavailable. Url"},
        {[&] { server->BreakOff(peepahoo, 1); }, "Response error status = 0UnidentifiedError. Url"},
        {[&] { server->Put(peepahoo, TestBundle::Pack({{"otter.json", "{}"}})); },
         "Bundle google-prefab-peepahoo-banner-2-1-en.bundle is supposed to contain asset named peepahoo."},
        {[&] { ThisDevice().reachability = Reachability::None; }, "Internet is not reachable. Url"},
    };
    for (const auto& each : cases) {
        each.spoil();
        // True although no banner will come: the failure is known only after the load, and arrives
        // through the closing callback.
        EXPECT_TRUE(PlayAndAsk());
        EXPECT_THAT(std::exchange(heard, {}), ElementsAre("failed peepahoo"));
        // Two errors for each failure, first the cause and then the loader's own with the name of
        // the bundle.
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(each.error), HasSubstr("-2-1-en.bundle failed to be loaded")));
    }
    // A failed banner neither counts as shown nor leaves an event, so it does not use up a turn or
    // a limit.
    EXPECT_EQ(Transfer().ShownBanners(), 0);
    EXPECT_THAT(Actions(), IsEmpty());
}

TEST_F(AppTransferTest, ContentThatLacksAButtonIsAnErrorAndTheOtherOneWorks) {
    BeginWithTwoApps(R"({"name": "splish", "active": false, "children": [
        {"name": "button_Close", "rect": {}, "components": [{"type": "Button"}]}]})");
    // GetBannerBy hands the banner over without showing it, so the inactive root stays inactive
    // until Show is called.
    Transfer().GetBannerBy("splish", [this](auto& loaded) { banner = loaded->Banner; });
    RunUntil([this] { return banner.IsAlive(); });
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("has no button named button_open_app_link")));
    EXPECT_FALSE(banner->Owner().IsActive());

    banner->Show({.Camera = camera});
    banner->CloseButton->Click();
    Run(0.1f);
    EXPECT_FALSE(banner);
}

TEST_F(AppTransferTest, TwoLoadsAtOnceEachGetABannerAndTheNextNeedsNoFrame) {
    Begin();
    std::vector<Ref<AppTransferBanner>> banners;
    const auto keep = [&](auto& loaded) { banners.push_back(loaded->Banner); };
    Transfer().GetBannerBy("peepahoo", keep);
    // Asked for before any frame has run, so the first load cannot have finished. Both callers
    // need a banner of their own, not the same one twice.
    Transfer().GetBannerBy("peepahoo", keep);
    RunUntil([&] { return banners.size() == 2; });
    Run(0.1f);
    Transfer().GetBannerBy("peepahoo", keep);
    // No frame has run since the third request: once the bundle is there, the callback comes
    // within the call itself.
    ASSERT_EQ(banners.size(), 3u);
    for (const auto& each : banners) each->Show();
    Run(0.1f);
    EXPECT_EQ(Transfer().ShownBanners(), 3);
}

TEST_F(AppTransferTest, ARestartWaitsFiveMinutes) {
    Begin();
    BundleLoader& loader = Get<BundleLoader>();
    loader.BundleLoaded.Add(this,
                            [this](const BundleLoadResponse& response) { heard.push_back(response.Result->name); });
    // The app has the code 2-1 from version 0.0 on, which leads to the same bundle as in the other
    // tests.
    loader.Restart({{"peepahoo", {{"0.0", "2-1"}}}, ZomaAppUILang::en});
    Run(299, 0.5f);
    // One second before the five minutes are over nothing may have been asked for. The wait that
    // follows then sees the bundle arrive.
    EXPECT_THAT(server->TakeRequests(), IsEmpty());
    RunUntil([this] { return !heard.empty(); });
    EXPECT_THAT(heard, ElementsAre("peepahoo(Clone)"));
}

TEST_F(AppTransferTest, TheProgramMayEndInAnyFrameOfALoad) {
    // Ends the program 0, 1, 2 or 3 frames after the request, by the next Begin or at last by the
    // destructor. There is nothing to expect at the end: the load just has to break off without
    // harm.
    for (int frames = 0; frames < 4; ++frames) {
        Begin();
        Transfer().TrackGameStarted();
        EXPECT_TRUE(Transfer().TryShowTriggeredBanner({}));
        for (int frame = 0; frame < frames; ++frame) world.Frame(1 / 60.0f);
    }
}

TEST_F(AppTransferTest, NamesAreInLowerCaseButFoldersAreNot) {
    ThisDevice().version = "1.0";
    // The folder keeps Abc, while in the file name the tag, the code and the language become abc,
    // 7x and engb.
    EXPECT_EQ(Generate::BundleUrl({"Abc", {{"0.0", "7X"}}}, ZomaAppUILang::enGB),
              "app-communication/release/Abc/google-prefab-abc-banner-7x-engb.bundle");
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
