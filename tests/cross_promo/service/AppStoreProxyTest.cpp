/*
 * Opens other apps by tag through the proxy and checks three results: the address handed to the
 * phone, the analytics reported, and the two events the fixture counts. The fixture stores a list
 * of app identifiers, then launches and subscribes. Calling its launch step again inside a test
 * plays a new start of the game, which shows what is remembered from one start to the next.
 * Reading the reports also empties them, so each expectation covers what has happened since the
 * last reading or launch.
 */
#include "cross_promo/service/AppStoreProxy.h"

#include "cross_promo/PromoFixture.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/config/TagInfo.h"
#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/CrossPromoTrafficProvider.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::IsEmpty, testing::StartsWith;

class AppStoreProxyTest : public PromoTest {
protected:
    AppStoreProxyTest() {
        WriteData("svc-dynamic-links/appsidentifiersstate-2.json", R"({"_schemaVersion": "20180124", "_codeVersion": 2,
            "_identifiers": [{"_tag": "yumbalo", "_googlePackageName": "com.orvel.yumbalo"},
                             {"_tag": "splish", "_aliases": ["whale"], "_googlePackageName": "com.orvel.splish"},
                             {"_tag": "splish-paid", "_googlePackageName": "com.orvel.splish.paid"},
                             {"_tag": "moonpaws", "_googlePackageName": "com.orvel.moonpaws"},
                             {"_tag": "peepahoo", "_googlePackageName": "com.orvel.peepahoo"},
                             {"_tag": "tumtum", "_googlePackageName": "com.orvel.tumtum"},
                             {"_tag": "sea-bundle", "_googlePackageName": "com.orvel.sea"}]})");
        Begin();
    }
    // The proxy is fetched and subscribed to anew, since each launch needs its own handlers. The
    // two counters are not reset here, so they add up over the launches of a test.
    void Begin() {
        Launch(R"({"ztk_ai_configVersion": 0})");
        proxy = &Get<AppStoreProxy>();
        proxy->ReturnFromStore.Add(this, [this] { ++returns; });
        proxy->StoreOpened.Add(this, [this](const AppIdentifierInfo&, ZomaAppUILang) { ++stores; });
        Run(0.1f);
    }
    bool Open(const std::string& tag, const std::string& event = CPAnalytics::BannerAdsEvent) {
        return proxy->OpenApp(tag, event, ZomaAppReferalsSource::Cross);
    }

    Ref<AppStoreProxy> proxy;
    int returns = 0, stores = 0;
};

TEST_F(AppStoreProxyTest, TheReturnFromAStorePageIsReportedAtTheNextLaunchOnce) {
    EXPECT_TRUE(proxy->OpenApp("splish", CPAnalytics::BannerCustomEvent, ZomaAppReferalsSource::Cross, "tumtum"));
    EXPECT_THAT(opener.Opened(),
                ElementsAre(StartsWith("market://details?id=com.orvel.splish&referrer=utm_source%3DCross")));
    const auto games = Get<CrossPromoConfigProvider>().PromoConfig().GetBundles(ZomaAppUILang::en);
    EXPECT_EQ(games.back().AppTag(), "splish") << "it was the first until its page was opened";
    // Coming back from a store page raises no ReturnFromStore and reports nothing yet. The
    // comeBackStore line appears after the next Begin, and there without the appIcon given above.
    GoAwayAndComeBack();
    proxy->SendAnalytics(CPAnalytics::BannerAdsEvent, "close", "tumtum");
    EXPECT_THAT(Reported(), ElementsAre("bannerCustom action=request tag=splish appIcon=tumtum bundle=1-1 lang=en",
                                        "bannerCustom action=openStore tag=splish appIcon=tumtum bundle=1-1 lang=en",
                                        "bannerAds action=close tag=tumtum"));
    EXPECT_EQ(std::pair(stores, returns), std::pair(1, 0));

    Begin();
    EXPECT_THAT(Reported(), ElementsAre("bannerCustom action=comeBackStore tag=splish bundle=1-1 lang=en"));
    // The launch before has used up the note, so a further one has nothing to report.
    Begin();
    EXPECT_THAT(Reported(), IsEmpty());
}

TEST_F(AppStoreProxyTest, ThePaidEditionComesFirstAndTheReturnIsReportedAtOnce) {
    // The paid edition must stand last, because pop_back below takes it off the phone and leaves
    // the plain one.
    ThisDevice().installedApps = {"com.orvel.splish", "com.orvel.splish.paid"};
    EXPECT_TRUE(Open("splish"));
    GoAwayAndComeBack();
    // A second absence adds no second comeBackApp and no second event.
    GoAwayAndComeBack();
    EXPECT_THAT(Reported(), ElementsAre("bannerAds action=request tag=splish",
                                        "bannerAds action=openApp tag=splish app=splish-paid",
                                        "bannerAds action=comeBackApp tag=splish app=splish-paid"));
    EXPECT_EQ(std::pair(stores, returns), std::pair(0, 1));

    ThisDevice().installedApps.pop_back();
    EXPECT_TRUE(Open("whale"));
    EXPECT_THAT(opener.Opened(), ElementsAre("android-app://com.orvel.splish.paid", "android-app://com.orvel.splish"));
    Begin(); // the phone has ended the game meanwhile
    // The report keeps the alias that was asked for, although the package opened is that of
    // splish.
    EXPECT_THAT(Reported(), ElementsAre("bannerAds action=comeBackApp tag=whale"));
}

TEST_F(AppStoreProxyTest, WhatIsNoAppIsNeverStarted) {
    ThisDevice().installedApps = {"com.orvel.sea"};
    // An empty tag is refused without any report, while an unknown one leaves a request and a
    // requestFailed.
    EXPECT_FALSE(Open(""));
    EXPECT_FALSE(Open("nobody"));
    EXPECT_THAT(Reported(),
                ElementsAre("bannerAds action=request tag=nobody", "bannerAds action=requestFailed tag=nobody"));

    // The package is on the phone, yet the store page is opened and no android-app address is
    // tried.
    EXPECT_TRUE(Open("sea-bundle", CPAnalytics::BannerInappEvent));
    EXPECT_THAT(opener.Opened(), ElementsAre(StartsWith("market://details?id=com.orvel.sea&")));
    EXPECT_EQ(stores, 0) << "the gallery of a purchase doesn't change the order";
}

TEST_F(AppStoreProxyTest, ANoteOfAnotherAppCountsForADayAlsoAfter2038) {
    Get<CrossPromoTrafficProvider>().SavePromoInfo({.tag = "yumbalo"}, "splish");
    Begin();
    EXPECT_THAT(Reported(), ElementsAre("crossPromoTraffic name=splish source=cross-splish medium=cross"));

    auto& traffic = Get<CrossPromoTrafficProvider>();
    // The year 2040 begins 2208988800 seconds after 1970, more than the 2147483647 that a signed
    // 32-bit number holds.
    Time().utcNow = DateTime::From({2040}).ticks;
    traffic.SavePromoInfo({.tag = "yumbalo"}, "splish");
    // The limit is inclusive: a note aged exactly 86400 seconds still counts, one aged 86401 does
    // not.
    Time().utcNow += 86400 * Clock::TicksPerSecond;
    EXPECT_TRUE(traffic.GetTrafficInfo());
    Time().utcNow += Clock::TicksPerSecond;
    EXPECT_FALSE(traffic.GetTrafficInfo());
}

TEST_F(AppStoreProxyTest, ADamagedNoteKeepsNoReturnFromBeingReported) {
    ThisDevice().installedApps = {"com.orvel.splish"};
    // Cut-off JSON, a blank, a list in place of an object, and the lowest 64-bit date, whose
    // distance from the present would overflow. None of them may stop the opening or the report of
    // the return.
    for (const char* note : {"{", " ", "[]", R"({"Tag": "splish", "Date": -9223372036854775808})"}) {
        Get<Prefs::ISharedPrefs>().Set("cross_yumbalo", note);
        Open("splish");
        // Drops the reports of the opening, so that the return stands alone below.
        Reported();
        GoAwayAndComeBack();
        EXPECT_THAT(Reported(), ElementsAre("bannerAds action=comeBackApp tag=splish")) << note;
    }
}

TEST_F(AppStoreProxyTest, ADeepLinkIsFoundByTheCurrentTag) {
    // The alias leads to the entry whose current tag is splish. The deep link is looked up by that
    // tag, so the entry still filed under whale must lose.
    const AppIdentifierInfo whale = *Get<AppsIdentifiersController>().TryGetAppInfoByTag("whale");
    EXPECT_FALSE(proxy->GetDefaultDeepLink(whale));

    WriteData("settings/Links.json", R"({"DeepLinks": [{"Tag": "whale", "Deeplink": "old"},
                                                       {"Tag": "splish", "Deeplink": "sea://reef"}]})");
    Get<PromoSettings>().DeepLinksConfigPath = "Links.json";
    EXPECT_EQ(proxy->GetDefaultDeepLink(whale).value().Deeplink, "sea://reef");
    EXPECT_FALSE(proxy->GetDefaultDeepLink({.tag = "tumtum"}));
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
