/*
 * Drives the promo loader through whole launches with a simulated server, device and clock, and
 * checks which icons, banners and galleries it hands out. The usual path is to launch, load the
 * promos, ask for icon copies, count them, and then fetch one by its index, which relies on that
 * count. Originals are loaded per language, and the icons shown are copies of them, so several
 * tests count both kinds in the world. Language, places and launch rules are set through the
 * shared state that the loader reads.
 */
#include "cross_promo/service/CrossPromoLoader.h"

#include "corvane/bundles/BundleCache.h"
#include "cross_promo/PromoFixture.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "services/app_state/ILanguageState.h"

#include <regex>

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::Contains, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty;

class CrossPromoLoaderTest : public PromoTest {
protected:
    // This has to happen here and not in the base class, whose destructor runs after the list of
    // heard events is gone; a late closing event would then write into a dead member.
    ~CrossPromoLoaderTest() override { EndWorld(); } // an open gallery tells of its closing

    static CrossPromoState& State() { return Get<CrossPromoState>(); }
    static void Speak(ZomaAppUILang language) { Get<App::ILanguageState>().SetCurrentLanguage(language); }
    // Asking for copies also creates them, so some tests call this just for that effect. Each copy
    // is switched off and stays in the world until it is removed.
    static std::vector<std::string> Offered() {
        std::vector<std::string> tags;
        for (const auto& icon : Loader().GetIconCopiesForCurrentLanguage()) {
            icon->Owner().SetActive(false);
            tags.push_back(icon->appTag);
        }
        return tags;
    }
    /// The same games in English and German, with the English bundles.
    void AddGerman() {
        const std::string name = "svc-cross-promotion/google-crosspromobundles-2.json";
        const std::string lists = ReadFile("samples/content/" + name);
        // Turns each list marked for language 1 alone into one for both languages, so no separate
        // German content is needed. It is written before the launch that reads it.
        WriteData(name, std::regex_replace(lists, std::regex(R"("languages": \[1\])"),
                                           Format(R"("languages": [1, {0}])", int(ZomaAppUILang::de))));
        Launch(R"({"ztk_cp_bundleConfigVersion": 0})");
        for (const char* game : {"splish", "moonpaws", "peepahoo", "tumtum"})
            for (const char* kind : {"ico", "banner"}) {
                const auto path = Format("app-communication/release/{0}/google-prefab-{0}-{1}-1-1-", game, kind);
                // The German address gets the bytes of the English bundle; the paths differ in
                // nothing but the ending.
                server->Put(path + "de.bundle", server->Get(path + "en.bundle").value());
            }
    }
    void ListenToEvents() {
        auto& events = Get<CrossPromoEvents>();
        events.IconClicked.Add(this, [this](PromoItemEventArgs item) { heard.push_back("clicked " + item.Tag); });
        events.BannerOpened.Add(this, [this](PromoItemEventArgs item) { heard.push_back("opened " + item.Tag); });
        events.BannerClosed.Add(this, [this](PromoItemEventArgs item) { heard.push_back("closed " + item.Tag); });
    }
    std::vector<std::string> heard;
};

TEST_F(CrossPromoLoaderTest, OffersWhatIsNotInstalledAsFarAsThereArePlaces) {
    ThisDevice().installedApps = {"com.orvel.moonpaws"};
    Launch();
    LoadPromos();
    EXPECT_THAT(Offered(), ElementsAre("splish", "peepahoo", "tumtum"));
    EXPECT_EQ(Loader().GetBannerBy("tumtum")->appTag, "tumtum");
    EXPECT_FALSE(Loader().GetBannerBy("moonpaws"));

    // Three games are on offer and two places exist, so the count is 2. With -1 places, further
    // down, it is 0 and not negative.
    State().SetNumberOfPromosForLanguage(ZomaAppUILang::en, 2);
    TakeLines();
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 2);
    EXPECT_THAT(
        TakeLines(),
        ElementsAre(EndsWith("3 app(s) for en language are available.\n     * splish\n     * peepahoo\n     * tumtum"),
                    EndsWith("2 icon(s) for en language are available. Here is the list of available apps: \n"
                             "     * splish\n     * peepahoo")));
    // The promo count of 4 includes the installed moonpaws; the icon count of 3 leaves it out but
    // is not cut down to the two places.
    EXPECT_EQ(State().GetPromosCountForCurrentLanguage(), 4);
    EXPECT_EQ(State().GetAvailableIconsCountForCurrentLanguage(), 3);

    State().SetNumberOfPromosForLanguage(ZomaAppUILang::en, -1);
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 0);
}

TEST_F(CrossPromoLoaderTest, AnIndexKnowsOnlyWhatTheLastCountFound) {
    Launch();
    // Gives an empty text when an icon comes back, else the last line logged. A refusal must
    // therefore log something, as back() needs at least one line.
    const auto refusal = [&](int index) { return Loader().GetIconCopyByIndex(index) ? "" : TakeLines().back(); };
    EXPECT_THAT(refusal(0), EndsWith("request icon #0: no icons available!"));
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 0);
    // The icons are there now, but neither loading nor asking for copies renews the number found
    // by the earlier count, so index 0 is still refused.
    LoadPromos();
    Offered();
    EXPECT_THAT(refusal(0), EndsWith("can't get it, because there are 0 icons available."));

    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 4);
    EXPECT_EQ(Loader().GetIconCopyByIndex(3)->appTag, "tumtum");
    // Index 4 is one past the end and refused without an error; the single error below belongs to
    // -1.
    EXPECT_FALSE(Loader().GetIconCopyByIndex(4));
    EXPECT_FALSE(Loader().GetIconCopyByIndex(-1));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("request icon #-1: wrong index!")));

    // The count still says 4, but the original behind index 0 is gone after the next frames, and
    // the loader must notice that instead of handing out a copy.
    world.Destroy(&world.Find<PromoIconOriginal>()->Owner());
    Run(0.05f);
    EXPECT_THAT(refusal(0), EndsWith("request icon #0: icon is unavailable."));
}

TEST_F(CrossPromoLoaderTest, TheServerSaysFromWhichLaunchOnThereAreIcons) {
    // The launches follow one another in the same test, so their number grows: session 2 forbids
    // the first and allows the second. Session 0 allows no icons even at the third.
    const std::pair<const char*, bool> launches[] = {{R"({"Session": 2})", false},
                                                     {R"({"Session": 2})", true},
                                                     {R"({"Session": 0})", false},
                                                     {R"({"Minigame": true})", false}};
    for (auto [rule, isAllowed] : launches) {
        Launch(std::string(R"({"ztk_cp_showAtSession": )") + rule + "}");
        LoadPromos();
        EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), isAllowed ? 4 : 0) << rule;
        EXPECT_EQ(Offered().size(), isAllowed ? 4u : 0u);
        EXPECT_EQ(State().GetAvailableIconsCountForCurrentLanguage(), isAllowed ? 4 : 0);
    }
    State().SetWasMinigameLaunched(true);
    // Setting false does not take back an earlier true, and the mark outlasts the launch below, so
    // the minigame rule is met.
    State().SetWasMinigameLaunched(false);
    Launch(R"({"ztk_cp_showAtSession": {"Minigame": true}})");
    Run(0.5f);
    EXPECT_TRUE(State().ShowOnlyAfterMinigame() && State().AreIconsAllowed());
}

TEST_F(CrossPromoLoaderTest, AnIconAskedForTwiceTellsOfEachStepOnce) {
    Launch();
    LoadPromos();
    ListenToEvents();
    for (int round = 0; round < 2; ++round) { // the second one with new copies
        Offered();
        // The count must come before the index is used; index 1 is then moonpaws, the second game
        // in the order.
        Loader().CountIconsForCurrentLanguage();
        const Ref<PromoIconCopy> icon = Loader().GetIconCopyByIndex(1);
        icon->SetPositionForAnalytics(1);
        icon->Owner().SetActive(true);
        Run(0.1f);
        icon->Owner().GetInChildren<OpenUIViewPromo>()->TriggerTouch();
        Run(1);
        Get<BannerGallery>().Close();
        Run(1);
        // The copy was asked for twice, by Offered and by its index, yet each event arrives once.
        // The exchange empties the list for the next round.
        EXPECT_THAT(std::exchange(heard, {}), ElementsAre("clicked moonpaws", "opened moonpaws", "closed moonpaws"));

        Loader().RemoveAllActiveIcons(false);
        Run(0.1f);
        // Copies that are switched off must be gone too, so the search includes them.
        EXPECT_THAT(world.FindAll<PromoIconCopy>(Search::InactiveToo), IsEmpty());
    }
    Loader().EnableMultipleIconCopies(true);
    Offered();
    Offered();
    // With multiple copies enabled nothing is reused: two requests for 4 games make 8 copies.
    EXPECT_EQ(world.FindAll<PromoIconCopy>(Search::InactiveToo).size(), 8u);
}

TEST_F(CrossPromoLoaderTest, ALanguageWithoutGamesFallsBackToEnglish) {
    Launch();
    Speak(ZomaAppUILang::de);
    State().SetNumberOfPromosForLanguage(ZomaAppUILang::de, 3);
    // There are no fallback places until loading has found that German has no games.
    EXPECT_EQ(State().FallbackLanguagePlacesCount(), 0);
    LoadPromos();
    EXPECT_EQ(State().CurrentLanguage(), ZomaAppUILang::en);
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 4);
    State().SetNumberOfPromosForLanguage(ZomaAppUILang::en, 1);
    EXPECT_EQ(State().FallbackLanguagePlacesCount(), 4);

    Loader().ChangedLanguage(); // and falls back again, to icons that it must keep
    // 130 seconds is longer than the two minutes after which the icons of a language left behind
    // are dropped. English is both the old and the new language here, so its 4 icons must survive.
    Run(130, 1);
    EXPECT_EQ(world.FindAll<PromoIconOriginal>().size(), 4u);
}

TEST_F(CrossPromoLoaderTest, ANewLanguageWaitsAMinuteAndTheOldOneGoesAfterTwo) {
    AddGerman();
    LoadPromos();
    Speak(ZomaAppUILang::de);
    Loader().ChangedLanguage();
    Run(59, 1);
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 0);
    // The download begins after a full minute, so the count was 0 at 59 seconds. Once it is done
    // both languages are in memory, 4 originals each.
    RunUntil([] { return !Loader().ArePromosDownloadingForCurrentLanguage(); });
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 4);
    EXPECT_EQ(world.FindAll<PromoIconOriginal>().size(), 8u);

    // 59 and 61 seconds plus the time of the download exceed the two minutes counted from the
    // change of language.
    Run(61, 1);
    const auto left = world.FindAll<PromoIconOriginal>();
    EXPECT_EQ(left.size(), 4u);
    for (const PromoIconOriginal* icon : left) EXPECT_EQ(icon->language, ZomaAppUILang::de);
}

TEST_F(CrossPromoLoaderTest, RemovingTheIconsMayLetThoseOfOtherLanguagesGo) {
    AddGerman();
    LoadPromos();
    // Makes English copies, which keep their originals in use after the change to German.
    Offered();
    Speak(ZomaAppUILang::de);
    LoadPromos();
    // Without the mark all 8 originals outlast 125 seconds; with it the 4 English ones go and the
    // German ones stay.
    for (bool markAsUnused : {false, true}) {
        Loader().RemoveAllActiveIcons(markAsUnused);
        Run(125, 1);
        EXPECT_EQ(world.FindAll<PromoIconOriginal>().size(), markAsUnused ? 4u : 8u);
    }
    EXPECT_EQ(Loader().CountIconsForCurrentLanguage(), 4);
}

TEST_F(CrossPromoLoaderTest, AdvertisementsWithoutATagShowEachGameBeforeOneComesAgain) {
    Launch();
    LoadPromos();
    std::set<std::string> shown;
    for (int ad = 0; ad < 4; ++ad) {
        ASSERT_TRUE(Loader().ShowCrossPromoAd(""));
        Run(0.5f);
        // The first report after an opening names the game shown, so four different texts mean
        // four different games. The reading after Close empties the list for the next round.
        shown.insert(Reported().at(0));
        Get<BannerGallery>().Close();
        EXPECT_THAT(Reported(), ElementsAre(HasSubstr("bannerAds action=close")));
    }
    EXPECT_EQ(shown.size(), 4u);
    EXPECT_FALSE(Loader().ShowCrossPromoAd("nobody"));
}

TEST_F(CrossPromoLoaderTest, TheGalleryOfAPurchaseOpensOnce) {
    Launch();
    ListenToEvents();
    // No purchase is registered yet, so there is no gallery to show.
    EXPECT_FALSE(Loader().ShowInAppGallery("", false));
    Loader().RegisterInAppPurchase("all levels");
    EXPECT_FALSE(Loader().ShowInAppGallery("", false)) << "nothing has come yet";
    EXPECT_THAT(Reported(), Contains("bannerInapp action=noApps product=all levels"));
    // No explicit loading is done here: the promos arrive during these seconds. The 3.5 seconds
    // are reported as timer=3.
    Run(3.5f);

    EXPECT_TRUE(Loader().ShowInAppGallery("", false));
    EXPECT_THAT(Reported(), Contains("bannerInapp tag=splish timer=3 product=all levels"));
    Run(0.5f);
    Get<BannerGallery>().Close();
    Run(0.5f);
    // The gallery of a purchase belongs to no single game, so its events carry an empty tag.
    // Having been shown, it disables itself.
    EXPECT_THAT(heard, ElementsAre("opened ", "closed "));
    EXPECT_FALSE(State().IsInAppBannerEnabled());
    EXPECT_FALSE(Loader().ShowInAppGallery("", false));
}

TEST_F(CrossPromoLoaderTest, OnlyADevelopersBuildEmptiesTheCache) {
    Launch();
    EXPECT_FALSE(State().Initialized);
    LoadPromos();
    EXPECT_EQ(BundleCache::ExpiryDelay(), 7 * 24 * 3600);
    // The order matters: the ordinary build must find the cache filled by the first launch, and
    // the developer's build then empties that same cache.
    for (bool isDevelopmentBuild : {false, true}) {
        ThisDevice().isDevelopmentBuild = isDevelopmentBuild;
        Launch(R"({"ztk_cp_deleteCachedBundles": true})");
        // The folder is examined as soon as the state is initialized, before new bundles can fill
        // it again.
        RunUntil([] { return State().Initialized; });
        EXPECT_EQ(std::filesystem::is_empty(BundleCache::Folder()), isDevelopmentBuild);
    }
}

TEST_F(CrossPromoLoaderTest, TheCountOfAnimationsStopsAtZero) {
    Launch();
    State().IncreaseAnimationsCount();
    State().DecreaseAnimationsCount();
    State().DecreaseAnimationsCount();
    EXPECT_THAT(TakeLines().back(), EndsWith("Trying to decrease zero activeIconAnimationsCounter"));
    // If the second decrease had gone to -1, this increase would give 0 and no animation would
    // seem to play.
    State().IncreaseAnimationsCount();
    EXPECT_TRUE(State().IsAnyIconAnimationPlaying());
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
