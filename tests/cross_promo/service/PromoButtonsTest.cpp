/*
 * Taps on promo icons and on app links and checks the order of the events, the reports and the
 * addresses opened. Icons are wired to a loader that merely notes its calls, while the store proxy
 * is the real one, so a test can tell a gallery from a jump to the store or an app. Links get a
 * gate that the test answers by hand. A tap acts after a short wobble, hence the waiting between a
 * tap and its check.
 */
#include "corvane/physics/BoxCollider.h"
#include "corvane/system/Messenger.h"
#include "cross_promo/service/BannerTextLangAdaptator.h"
#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/ViewsFixture.h"
#include "menus/widgets/ButtonsFixture.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::IsEmpty, testing::SizeIs, testing::StartsWith;

/// Notes which gallery was asked for.
struct NotingLoader final : ICrossPromoLoader {
    // The answer to a request for a gallery; false plays a loader that has nothing to show.
    bool opens = true;
    std::vector<std::string> asked;
    bool ShowCrossPromoGallery(const std::string& tag, bool isSingleBanner, Language) override {
        asked.push_back(tag + (isSingleBanner ? " alone" : " among all"));
        return opens;
    }

    // The rest of the interface answers with nothing, zero or false, so just the gallery requests
    // leave a trace.
    void LoadPromoForCurrentLanguage() override {}
    bool ArePromosDownloadingForCurrentLanguage() override { return false; }
    void ChangedLanguage() override {}
    int CountIconsForCurrentLanguage() override { return 0; }
    std::vector<Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() override { return {}; }
    Ref<PromoIconCopy> GetIconCopyByIndex(int) override { return {}; }
    void EnableMultipleIconCopies(bool) override {}
    void RemoveAllActiveIcons(bool) override {}
    Ref<PromoBannerOriginal> GetBannerBy(const std::string&) override { return {}; }
    bool ShowCrossPromoAd(const std::string&, Language) override { return false; }
    bool ShowInAppGallery(const std::string&, bool, Language) override { return false; }
    void RegisterInAppPurchase(const std::string&) override {}
};

class PromoButtonsTest : public ViewsTest {
protected:
    /// An icon that has reported already that it is seen.
    void ShowIcon(const std::string& tag = "splish") {
        icon = Show(NewIcon(1, tag));
        button = icon->Owner().GetInChildren<OpenUIViewPromo>();
        // The noting loader catches the galleries, while the settings and the proxy come from the
        // launched game, so server values and opened addresses behave as they do there.
        button->Construct(loader, Get<CPRemoteSettings>(), &Get<AppStoreProxy>());
        button->Clicked.Add(this, [this](PromoItemEventArgs) { story += 'c'; });
        button->BannerOpened.Add(this, [this](PromoItemEventArgs) { story += '('; });
        button->BannerClosed.Add(this, [this](PromoItemEventArgs) { story += ')'; });
        Run(1.1f);
        Reported();
    }
    // The link needs a collider on the same object for taps to hit it. Its fields are set before
    // the first frame runs.
    OpenAppLinkButton& Link(ZomaAppReferalsSource source) {
        auto& link = Make<BoxCollider>().Owner().Add<OpenAppLinkButton>();
        link.Construct(gate, &Get<AppStoreProxy>(), Get<CrossPromoState>());
        link.appKey = "splish";
        link.uaEvent = CPAnalytics::BannerAdsEvent;
        link.referalsSource = source;
        Run(0.1f);
        return link;
    }
    // Half a second is enough for the wobble to end and the action to follow. Tests that interfere
    // during the wobble call Tap alone.
    void TapAndWait(Vector3 place = {}) { Tap(place), Run(0.5f); }
    // Closing a view is just a message with its mode; no gallery exists here, as the loader opens
    // none.
    static void Close(ZomaAppUIViewMode mode) { Messenger::Send(App::AMEvents::closeUIView, mode); }

    NotingLoader loader;
    StandardMenus::GateByHand gate;
    Ref<PromoIconCopy> icon;
    Ref<OpenUIViewPromo> button;
    // The events in the order they came: c for a click, an opening bracket for an opened banner, a
    // closing one for a closed banner. A complete visit reads "c()".
    std::string story;
};

TEST_F(PromoButtonsTest, ATapOnAnIconOpensTheGalleryWhichClosesOnce) {
    ShowIcon();
    // Nothing is open yet, so this message must leave no closing bracket.
    Close(ZomaAppUIViewMode::CrossPromotionView);
    TapAndWait({420, 0});
    TapAndWait({380, -380});
    // The closing of another kind of view does not count as the closing of the gallery.
    Close(ZomaAppUIViewMode::ParentalGateView);
    EXPECT_EQ(story, "c(");
    Close(ZomaAppUIViewMode::CrossPromotionView);
    // A repeated message adds nothing, since the icon stops waiting after the first.
    Close(ZomaAppUIViewMode::CrossPromotionView);
    EXPECT_EQ(story, "c()");
    EXPECT_THAT(Reported(), ElementsAre(StartsWith("icon action=touch tag=splish position=1")));
    EXPECT_THAT(opener.Opened(), IsEmpty());

    button->Destroyed.Add(this, [this](OpenUIViewPromo&, PromoItemEventArgs item) { story += item.Tag; });
    icon->DestroyThisCopy();
    Run(0.1f);
    EXPECT_EQ(story, "c()splish");
}

TEST_F(PromoButtonsTest, TheServerSaysWhichIconsOpenAllGames) {
    // Icons up to the given position open all games: with 3, position 3 does and position 4 does
    // not. With 0 no position qualifies, and with 100 even position 101 does.
    const struct {
        int positionScroll, position;
        const char* gallery;
    } cases[] = {
        {0, 1, "splish alone"}, {3, 3, "splish among all"}, {3, 4, "splish alone"}, {100, 101, "splish among all"}};
    for (const auto& [positionScroll, position, gallery] : cases) {
        // The doubled braces are how Format writes a single one.
        Begin(Format(R"({{"ztk_cp_positionScroll": {0}}})", positionScroll));
        ShowIcon();
        icon->SetPositionForAnalytics(position);
        TapAndWait();
        EXPECT_THAT(std::exchange(loader.asked, {}), ElementsAre(gallery)) << positionScroll << ' ' << position;
    }
}

TEST_F(PromoButtonsTest, ALockedIconOpensNothingAlsoWhenTheLockComesDuringItsWobble) {
    ShowIcon();
    App::AppState& app = App::AppState::instance();
    // Either lock stops a tap before it counts as a click. Both flags are shared beyond this icon,
    // so each is taken back before the next step.
    for (bool* lock : {&app.lockWidgets, &OpenUIViewPromo::lockPromoTouches()}) {
        *lock = true;
        TapAndWait();
        *lock = false;
    }
    Tap({});
    // The click has been told already, but the view changes before the wobble ends, so no gallery
    // and no touch report follow. The next tap, made under the other view, is not even a click.
    app.SetUiViewMode(ZomaAppUIViewMode::ParentalGateView);
    Run(0.5f);
    TapAndWait();
    EXPECT_EQ(story, "c");
    EXPECT_THAT(Reported(), IsEmpty());
}

TEST_F(PromoButtonsTest, WithoutAGalleryAnIconLeadsStraightToItsGame) {
    Begin(R"({"ztk_cp_enableCustomBanner": false})");
    ShowIcon();
    TapAndWait();
    GoAwayAndComeBack();
    EXPECT_EQ(story, "c(") << "a page in the store never closes";
    ThisDevice().installedApps = {"com.orvel.splish"};
    TapAndWait();
    GoAwayAndComeBack();
    // The first opening was still waiting after the store, so the return from the app closes both
    // and two closing brackets follow.
    EXPECT_EQ(story, "c(c())");
    EXPECT_THAT(opener.Opened(), ElementsAre(StartsWith("market:"), StartsWith("android-app:")));
    EXPECT_THAT(loader.asked, IsEmpty());

    // Neither opening waits any longer, so one more return event changes nothing.
    Get<AppStoreProxy>().ReturnFromStore();
    EXPECT_EQ(story, "c(c())");
}

TEST_F(PromoButtonsTest, WhatCannotBeOpenedClosesAtOnce) {
    loader.opens = false;
    ShowIcon("nobody");
    TapAndWait();
    EXPECT_EQ(story, "c()");
    // The failed opening has been closed already and must not listen for a return.
    Get<AppStoreProxy>().ReturnFromStore();
    EXPECT_EQ(story, "c()");
}

TEST_F(PromoButtonsTest, TheGateStandsBeforeLinksOfOtherSourcesOnly) {
    OpenAppLinkButton& link = Link(ZomaAppReferalsSource::Cross);
    link.AppLinkOpened.Add(this, [this](OpenAppLinkButton&) { story += '!'; });
    TapAndWait();
    EXPECT_THAT(Reported(), ElementsAre("bannerAds action=touch tag=splish", "bannerAds action=request tag=splish",
                                        "bannerAds action=openStore tag=splish"));
    EXPECT_THAT(gate.asked, IsEmpty());

    // The source is read at each tap, so the same link now asks the gate first.
    link.referalsSource = ZomaAppReferalsSource::Other;
    for (bool passes : {false, true}) {
        TapAndWait();
        // While the gate waits, and after its refusal in the first round, no further link has been
        // opened.
        EXPECT_EQ(story, "!");
        gate.Answer(passes);
    }
    EXPECT_EQ(story, "!!");
    EXPECT_EQ(gate.asked.back().Source, "Site");
    EXPECT_THAT(opener.Opened().back(), testing::HasSubstr("utm_source%3DOther"));
}

TEST_F(PromoButtonsTest, ALinkWhoseAppWasSeenInstalledHasNoGateAnyMore) {
    OpenAppLinkButton& link = Link(ZomaAppReferalsSource::Other);
    link.localAppLink = &world.Create("play");
    link.storeAppLink = &world.Create("get");
    for (bool isInstalled : {true, false}) {
        // The flag serves as a count: one copy of the name, or an empty list.
        ThisDevice().installedApps.assign(isInstalled, "com.orvel.splish");
        TapAndWait();
        EXPECT_EQ(std::pair(link.localAppLink->IsActive(), link.storeAppLink->IsActive()),
                  std::pair(isInstalled, !isInstalled));
    }
    // The gate is never answered here, so both openings went past it, the second one although the
    // app had been removed by then.
    EXPECT_THAT(opener.Opened(), SizeIs(2));

    App::AppState::instance().lockWidgets = true;
    // The lock stops the first tap; the second passes because the link ignores it, which makes the
    // third opening.
    for (bool ignores : {false, true}) link.ignoreLockWidget = ignores, TapAndWait();
    EXPECT_THAT(opener.Opened(), SizeIs(3));
}

TEST_F(PromoButtonsTest, ALinkActsAndFreesTheOthersAlsoWhenTimeStandsStill) {
    Link(ZomaAppReferalsSource::Cross);
    Tap({});
    EXPECT_THAT(opener.Opened(), IsEmpty()) << "it wobbles";
    Time().scale = 0;
    // No game time passes, yet the waiting action is carried out. The tap after it acts at once,
    // without a wobble.
    Run(0.1f);
    Tap({});
    EXPECT_THAT(opener.Opened(), SizeIs(2));
    // The counter is shared by the buttons, and a touch left in it would keep the others blocked.
    EXPECT_EQ(StandardMenus::ButtonWidget::countTouchInProcess(), 0);
}

TEST_F(PromoButtonsTest, TheTextOfABannerHasAFixedSizeInSomeLanguages) {
    // German keeps the size and minimum it was given. The other two get a fixed size, with the
    // minimum set to 0.
    for (const auto& [language, size, minSize] :
         {std::tuple(ZomaAppUILang::de, 660, 400), {ZomaAppUILang::ko, 826, 0}, {ZomaAppUILang::zhTW, 576, 0}}) {
        App::AppState::instance().currentLang = language;
        // The adaptator is added before the text beside it exists, so it must find the text later,
        // by the end of the first frame.
        auto& text = Make<BannerTextLangAdaptator>().Owner().Add<TextRenderer>();
        text.style = {.size = 660, .minSize = 400};
        world.Frame(0.1f);
        EXPECT_EQ(text.style, TextStyle({.size = float(size), .minSize = float(minSize)}));
    }
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
