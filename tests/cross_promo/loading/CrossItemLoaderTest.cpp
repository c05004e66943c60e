/*
 * Checks the loader that works through named queues of apps, fetching an icon and a banner for
 * each, and that keeps, unloads or restores the resulting objects. List fills a queue, Finish runs
 * frames until nothing English is downloading, and the order of work is read from the server's
 * requests or from the tags collected by the icon event. Bundles come through the bundle provider,
 * so leftovers are looked for under both objects. Later tests interrupt a download or let its
 * answer come late.
 */
#include "cross_promo/loading/CrossItemLoader.h"

#include "cross_promo/loading/CrossBundleProvider.h"
#include "cross_promo/loading/LoadingFixture.h"
#include "cross_promo/views/PromoIconOriginal.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using enum DownloadState;
constexpr ZomaAppUILang en = ZomaAppUILang::en;

class CrossItemLoaderTest : public LoadingTest {
protected:
    // Settle has to run first, because the loader whose event is subscribed to exists only after
    // the launch.
    CrossItemLoaderTest() {
        Settle();
        Items().OnIconDownloaded.Add(this, {[this](PromoIconOriginal& icon) { icons.push_back(icon.appTag); }});
    }

    static CrossItemLoader& Items() { return The<CrossItemLoader>(); }
    // Every tag gets a single version with code 1-1, which matches the names made by Icon and
    // Banner. With start off the queue is listed but does not begin to download.
    static void List(const char* queue, const std::vector<std::string>& tags, bool start = true,
                     ZomaAppUILang language = en) {
        std::vector<AppBundleInfo> infos;
        for (const std::string& tag : tags) infos.push_back({tag, {{"0.0.0", "1-1", "1-1", {language}}}});
        Items().SetBundleInfos(queue, language, infos, start);
    }
    // Waits for English only, so a queue in another language cannot keep it running.
    static void Finish() {
        RunUntil([] { return !Items().IsDownloading(en); });
    }
    static std::vector<std::string> Usable(const char* queue) {
        std::vector<std::string> tags;
        for (const auto& icon : Items().EnumerateIcons(queue)) tags.push_back(icon->appTag);
        return tags;
    }
    // Throws when the queue lists nothing, so call it only after List with a tag.
    static CrossItem& First(const char* queue) { return *Items().Enumerate(queue).at(0); }
    /// All that the loader and the provider hold.
    static std::vector<std::string> Objects() {
        std::vector<std::string> names;
        for (const Transform* holder : {&Items().GetTransform(), &The<CrossBundleProvider>().GetTransform()})
            for (const Transform* child : holder->Children()) names.push_back(child->Owner().name);
        return names;
    }

    std::vector<std::string> icons;
};

TEST_F(CrossItemLoaderTest, FetchesIconThenBannerOfEachAppOnceItMayAndOnlyInTheCurrentLanguage) {
    // The empty tag and the repeated one must be dropped. Nothing may be fetched yet: this queue
    // is not started, and the next one is not in the current language.
    List("A", {"tumtum", "", "splish", "tumtum"}, false);
    List("German", {"peepahoo"}, true, ZomaAppUILang::de);
    Run(0.5f);
    EXPECT_FALSE(Items().IsDownloading("A", en) || Items().IsDownloading("nobody's", en));
    // Even a started queue has to wait until the state is initialized.
    Get<CrossPromoState>().Initialized = false;
    List("A", {"tumtum", "", "splish", "tumtum"});
    Run(0.5f);
    EXPECT_EQ(Fetched(), "");

    Get<CrossPromoState>().Initialized = true;
    Finish();
    EXPECT_EQ(Fetched(), "tumtum-ico tumtum-banner splish-ico splish-banner");
    EXPECT_THAT(Usable("A"), ElementsAre("tumtum", "splish"));
    EXPECT_THAT(Objects(), ElementsAre("tumtum-ico-en", "tumtum-banner-en", "splish-ico-en", "splish-banner-en"));
    EXPECT_EQ(First("A").Icon->bundleCode, "1-1");
    EXPECT_EQ(First("A").Icon->banner(), Items().EnumerateBanners("A", en).at(0));
}

TEST_F(CrossItemLoaderTest, NothingIsUsableBeforeItIsPreparedAndWhatNeverGetsThereIsWaitedForFiveSeconds) {
    // A disabled banner never gets prepared, so its item is ready but not usable. That is the case
    // for which the loader must limit its waiting.
    Items().OnBannerDownloaded.Add(this, {[](PromoBannerOriginal& banner) { banner.enabled = false; }});
    Time().scale = 0;
    List("A", {"splish"});
    RunUntil([] { return First("A").IsReady(); });
    // With game time stopped, 4.9 seconds are still within the limit and 0.2 more pass it.
    Run(4.9f);
    EXPECT_TRUE(Items().IsDownloading("A", en));
    Run(0.2f);
    EXPECT_FALSE(Items().IsDownloading("A", en));
    EXPECT_THAT(Usable("A"), IsEmpty());

    // The end of the waiting is not final: once the banner is enabled, the item becomes usable
    // after all.
    First("A").Banner->enabled = true;
    Run(0.5f);
    EXPECT_THAT(Usable("A"), ElementsAre("splish"));
}

TEST_F(CrossItemLoaderTest, AQueueSpendsItsPriorityAndOfEqualOnesTheYoungerWins) {
    List("A", {"splish", "moonpaws"});
    List("B", {"tumtum"});
    // The priority puts A first for splish. That spends it, so the younger B goes next, and
    // moonpaws comes last.
    Items().SetPriority("A", 3);
    Finish();
    EXPECT_EQ(Fetched(), "splish-ico splish-banner tumtum-ico tumtum-banner moonpaws-ico moonpaws-banner");
    // A negative value does not take the priority below 0.
    Items().SetPriority("A", -2);
    EXPECT_EQ(Items().GetPriority("A"), 0);
}

TEST_F(CrossItemLoaderTest, ANewQueueTakesThePlaceOfARemovedOne) {
    List("gone", {});
    List("B", {"tumtum"});
    // C moves into the first place, which makes B the younger of the two, so tumtum is fetched
    // first. Added at the end, C would have won.
    Items().Remove("gone");
    List("C", {"splish"});
    Finish();
    EXPECT_THAT(icons, ElementsAre("tumtum", "splish"));
}

TEST_F(CrossItemLoaderTest, APausedQueueIsPassedOverForThatMuchGameTime) {
    List("A", {"splish"});
    List("B", {"tumtum"});
    // B is younger and would go first without the pause. After 59 seconds 1 is left, and the queue
    // still counts as downloading, so that nobody takes it for finished.
    Items().SetPause("B", 60);
    Run(59, 0.5f);
    EXPECT_THAT(icons, ElementsAre("splish"));
    EXPECT_NEAR(Items().GetPause("B"), 1, 0.01f);
    EXPECT_TRUE(Items().IsDownloading("B", en));
    Run(2);
    EXPECT_THAT(icons, ElementsAre("splish", "tumtum"));
}

TEST_F(CrossItemLoaderTest, AnItemStaysWhileAnyQueueListsItAndComesBackWithoutADownload) {
    List("A", {"splish"});
    List("B", {"splish", "tumtum"});
    Finish();
    EXPECT_THAT(icons, ElementsAre("splish", "tumtum"));
    // Only tumtum loses its last queue here; splish stays because A still lists it.
    Items().Remove("B");
    Run(0.1f);
    EXPECT_THAT(Objects(), ElementsAre("splish-ico-en", "splish-banner-en"));

    // Drops the requests made so far, so the empty result below proves that tumtum came back
    // without the server.
    Fetched();
    List("A", {"tumtum"});
    Finish();
    EXPECT_THAT(Objects(), ElementsAre("tumtum-ico-en", "tumtum-banner-en"));
    EXPECT_EQ(Fetched(), "");
}

TEST_F(CrossItemLoaderTest, ANewListBringsBackWhatWasUnloadedButNotWhatHasFailed) {
    server->Delete(PathOf(Icon("tumtum")));
    const std::vector<std::string> tags{"tumtum", "unlisted", "splish"};
    List("A", tags);
    Finish();
    // A failed icon does not keep tumtum's banner from being asked for, while the banner of the
    // unknown app is invalid and never requested.
    EXPECT_EQ(Fetched(), "tumtum-ico tumtum-banner unlisted-ico splish-ico splish-banner");
    EXPECT_THAT(TakeErrors(), SizeIs(2));
    EXPECT_EQ(First("A").State(), Failed);
    EXPECT_EQ(Items().Enumerate("A")[1]->BannerState(), Invalid);
    EXPECT_THAT(Usable("A"), ElementsAre("splish"));

    Items().EnumerateIcons("A")[0]->Unload();
    Run(0.5f);
    EXPECT_THAT(Usable("A"), IsEmpty());
    // The queue was started before, so listing it again with start off still brings the unloaded
    // item back. Its icon is announced a second time, and the failed one is not tried again.
    List("A", tags, false);
    Finish();
    EXPECT_THAT(Usable("A"), ElementsAre("splish"));
    EXPECT_THAT(icons, ElementsAre("splish", "splish"));
    EXPECT_EQ(First("A").State(), Failed);
}

TEST_F(CrossItemLoaderTest, TwoTagsWithOneBundleEachGetTheirOwnAnswer) {
    server->Delete(PathOf(Icon("splish")));
    // The two tags differ only in case and lead to the same bundle. One download and one error
    // must still settle both items, or Finish would never end.
    List("A", {"Splish", "splish"});
    Finish();
    const auto failed = testing::Property(&CrossItem::IconState, Failed);
    EXPECT_THAT(Items().Enumerate("A"), ElementsAre(failed, failed));
    EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(CrossItemLoaderTest, AnAnswerForAnItemThatHasGoneLeavesNothingBehind) {
    List("A", {"splish"});
    RunUntil([] { return First("A").IconState() == InProgress; });
    // Replaces the list while the icon is on its way. The late copy must be dropped, no banner is
    // asked for, and the queue must go on with tumtum.
    List("A", {"tumtum"});
    Finish();
    EXPECT_EQ(Fetched(), "splish-ico tumtum-ico tumtum-banner");
    EXPECT_THAT(icons, ElementsAre("tumtum"));
    EXPECT_THAT(Objects(), ElementsAre("tumtum-ico-en", "tumtum-banner-en"));
}

TEST_F(CrossItemLoaderTest, AnAnswerForALoaderThatHasGoneLeavesNothingBehind) {
    List("A", {"splish"});
    RunUntil([] { return First("A").IconState() == InProgress; });
    // The provider outlives the loader and still receives the bundle, so the copy must not stay
    // with it.
    world.Destroy(&Items().Owner());
    Run(0.5f);
    EXPECT_EQ(Fetched(), "splish-ico");
    EXPECT_THAT(The<CrossBundleProvider>().GetTransform().Children(), IsEmpty());
}

TEST_F(CrossItemLoaderTest, ALateAnswerCompletesItsOwnItemOnceWhileAnotherIsUnderWay) {
    server->Fail(PathOf(Icon("splish")), 500, 1);
    for (int listing = 0; listing < 2; ++listing) { // so two answers will come
        Items().Remove("A");
        List("A", {"splish"});
        Finish();
        // Failed means here that one attempt went wrong; the provider tries again later, and its
        // answer can still complete the item.
        EXPECT_EQ(First("A").IconState(), Failed);
    }
    EXPECT_THAT(TakeErrors(), SizeIs(1));

    // Tumtum's request is held back and frames do not wait for it, so B stays in the middle of a
    // download while the answers for splish arrive.
    WorkerThreads::WaitEachFrame(false);
    server->Delay(PathOf(Icon("tumtum")), std::chrono::minutes(1));
    List("B", {"tumtum", "peepahoo"});
    WaitForTheNextAttempt();
    // Frames no longer wait for the workers, so the short sleep gives their threads real time to
    // finish.
    RunUntil([] { return std::this_thread::sleep_for(std::chrono::milliseconds(5)), First("A").IsUsable(); });
    EXPECT_EQ(First("B").IconState(), InProgress);
    // The late answer must not be taken for tumtum's, which would move B on to its next item. Of
    // the two answers only one copy is kept.
    EXPECT_EQ(Items().Enumerate("B")[1]->IconState(), NotStarted);
    EXPECT_THAT(Objects(), UnorderedElementsAre("splish-ico-en", "splish-banner-en"));

    server->Delay(PathOf(Icon("tumtum")), {});
    WorkerThreads::WaitEachFrame(true);
    Finish();
    EXPECT_THAT(icons, ElementsAre("splish", "tumtum", "peepahoo"));
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
