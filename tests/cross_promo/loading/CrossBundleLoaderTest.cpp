/*
 * Drives a bundle loader against the test server and the bundle cache, and checks the outcome
 * records that it sends. Begin makes a loader, subscribes two lists to its events and starts it;
 * running frames then lets the events fill those lists. Settle comes first wherever something is
 * loaded, because it launches the app and drops the requests and log lines made so far, so that
 * later counts belong to the test alone. Two tests at the end need no download: they call the
 * speed ranges directly and clear the cache.
 */
#include "cross_promo/loading/CrossBundleLoader.h"

#include "corvane/TestBundle.h"
#include "cross_promo/loading/CachedBundles.h"
#include "cross_promo/loading/LoadingFixture.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using Outcome = PromoBundleLoadEventArgs;

class CrossBundleLoaderTest : public LoadingTest {
protected:
    // The lists are emptied first, so a second call in one test sees only its own loader's
    // outcomes. Both handlers are added before LoadAsync, because an empty name is answered within
    // that call.
    void Begin(const std::string& bundleName) {
        failures.clear(), ends.clear();
        loader = &Make<CrossBundleLoader>();
        loader->Init(Get<Storage::IFileLoader>());
        loader->FirstLoadFailed.Add(this, {[this](const Outcome& outcome) { failures.push_back(outcome); }});
        loader->LoadCompleted.Add(this, {[this](const Outcome& outcome) { ends.push_back(outcome); }});
        loader->LoadAsync(bundleName);
    }
    // The packed asset is named after the tag and not the bundle, so an alias can be given an
    // asset of its own.
    static void Cache(const std::string& name, const std::string& tag) {
        BundleCache::Store({name, {1, 1, 1, 1}}, TestBundle::Pack({{tag + ".json", R"({"name": "cached"})"}}));
    }

    const std::string icon = Icon("splish");
    Corvane::Ref<CrossBundleLoader> loader;
    std::vector<Outcome> failures, ends;
};

TEST_F(CrossBundleLoaderTest, ABundleComesFromTheServerOnceAndFromTheCacheAfterwards) {
    Settle();
    Begin(icon);
    // Both calls are refused while the first load runs. The empty name gets the same error as the
    // valid one, so the running check comes before the name check.
    loader->LoadAsync("");
    loader->LoadAsync(Banner("splish"));
    EXPECT_THAT(TakeErrors(), AllOf(SizeIs(2), Each(HasSubstr("loader is already running"))));
    Run(0.1f);
    ASSERT_THAT(ends, SizeIs(1));
    EXPECT_THAT(ends[0], FieldsAre(icon, icon, StartsWith("OBJ_127.0_"), 1, EndsWith("B/sec"), IsTrue(), ""));
    EXPECT_FALSE(loader);
    EXPECT_EQ(Fetched(), "splish-ico");

    Begin(icon);
    Run(0.1f);
    // A cached bundle reports no storage and no speed, but still counts as attempt 1.
    EXPECT_THAT(ends, ElementsAre(FieldsAre(icon, icon, "", 1, "", IsTrue(), "")));
    EXPECT_EQ(Fetched(), "");
}

TEST_F(CrossBundleLoaderTest, WhatTheCacheHasUnderAnAliasIsTakenUnlessItHasTheNameItself) {
    // Only the second alias is cached below, so the loader must pass over the first one and go on
    // searching.
    StoreAliasesOfSplish(R"("drip", "splash")");
    Settle();
    Cache(Icon("splash"), "splash");
    Begin(icon);
    Run(0.1f);
    EXPECT_THAT(ends, ElementsAre(FieldsAre(icon, Icon("splash") + ".bundle", "", 1, "", IsTrue(), "")));

    // Now the cache has both names, and the bundle's own name wins over the alias.
    Cache(icon, "splish");
    Begin(icon);
    Run(0.1f);
    EXPECT_THAT(ends, ElementsAre(Field(&Outcome::ActualBundleName, icon)));
    EXPECT_EQ(Fetched(), "");
}

TEST_F(CrossBundleLoaderTest, TriesEveryFiveRealMinutesInAnySceneUntilTheServerHasNone) {
    Settle();
    // Sets up three different failures in turn: one 503, then a 200 whose body is not a bundle,
    // and after the Delete below a 404, the only one that ends the loading.
    server->Fail(PathOf(icon), 503, 1);
    server->Put(PathOf(icon), "no bundle");
    Begin(icon);
    // With no scene open and game time standing still, the loader must survive and count its
    // waiting in real time.
    world.CloseScenes();
    Time().scale = 0;
    Run(0.1f);
    EXPECT_THAT(failures,
                ElementsAre(FieldsAre(icon, icon, StartsWith("OBJ_"), 1, "", IsFalse(), "503ServiceUnavailable")));
    // After 0.1 + 295 seconds the only request is still the first one; 6 more seconds pass the 300
    // mark and bring the second.
    Run(295, 5);
    EXPECT_EQ(Fetched(), "splish-ico");
    Run(6, 0.5f);
    EXPECT_EQ(Fetched(), "splish-ico");
    EXPECT_THAT(ends, IsEmpty());

    server->Delete(PathOf(icon));
    WaitForTheNextAttempt();
    // The second and third attempts failed too, yet only the first failure is announced here. The
    // last one arrives as a completion with attempt 3.
    EXPECT_THAT(failures, SizeIs(1));
    EXPECT_THAT(ends, ElementsAre(FieldsAre(icon, icon, StartsWith("OBJ_"), 3, "", IsFalse(), "404NotFound")));
    EXPECT_FALSE(loader);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("(attempt #1) - received server response with error"),
                                          HasSubstr("status = 200OK"), HasSubstr("(attempt #3)")));
}

TEST_F(CrossBundleLoaderTest, OneThatIsDestroyedWhileItAsksOrWaitsFallsSilent) {
    Settle();
    // Frames no longer wait for the worker threads, so the loader can be destroyed while its
    // request is held back. Lifting the delay and waiting again gives a late answer its chance to
    // appear in the list.
    WorkerThreads::WaitEachFrame(false);
    server->Delay(PathOf(icon), std::chrono::minutes(1));
    Begin(icon);
    world.Destroy(&loader->Owner());
    Run(0.1f);
    server->Delay(PathOf(icon), {});
    WorkerThreads::WaitEachFrame(true);
    Run(0.1f);
    EXPECT_THAT(ends, IsEmpty());

    server->Fail(PathOf(Banner("splish")), 503, 1);
    Begin(Banner("splish"));
    Run(0.1f);
    world.Destroy(&loader->Owner());
    WaitForTheNextAttempt();
    // One request for the banner means that the destroyed loader did not try again after its wait.
    EXPECT_EQ(Fetched(), "splish-ico splish-banner");
    EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(CrossBundleLoaderTest, AnEmptyNameFailsAtOnce) {
    Settle();
    Begin("");
    // No frame has run since Begin, so the completion came from LoadAsync itself, with 0 attempts.
    EXPECT_THAT(ends, ElementsAre(FieldsAre("", "", "", 0, "", IsFalse(), "wrong bundle name")));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("received empty bundle name")));
}

TEST_F(CrossBundleLoaderTest, NoPauseCountsAsDownloadTimeAndAllBetweenThemDoes) {
    Settle();
    Begin(icon);
    for (int pause = 0; pause < 2; ++pause) {
        // Each round adds 2 seconds before the pause and 10 within it. Two rounds give 4 seconds,
        // the first frame adds 0.25, and the 20 paused seconds are left out: 4.25.
        Time().stalled += 2;
        world.SetPaused(true);
        Time().stalled += 10;
        world.SetPaused(false);
    }
    Run(1, 0.25f);
    EXPECT_THAT(TakeLines(), Contains(HasSubstr("download time = 4.25 sec;")));
}

TEST_F(CrossBundleLoaderTest, SpeedsFallIntoRangesThatIncludeTheirUpperEnd) {
    const auto& idle = Make<CrossBundleLoader>();
    // The edges are hit exactly: 128 KB in 1 second stays in the lowest range, and one byte more
    // moves to the next. 1 MB in half a second is 2 MB/sec, the upper end of its range. A zero
    // size or time gets a label of its own instead of a division.
    const struct {
        int bytes;
        float seconds;
        const char* label;
    } cases[] = {{128 << 10, 1, "<=128 KB/sec"},
                 {(128 << 10) + 1, 1, "(128, 256] KB/sec"},
                 {1 << 20, 0.5f, "(1, 2] MB/sec"},
                 {100 << 20, 1, "(50, 100] MB/sec"},
                 {(100 << 20) + 512, 1, ">100 MB/sec"},
                 {1, 0, "zeroTime"},
                 {0, 1, "zeroSize"},
                 {0, 0, "zeroTimeAndSize"}};
    for (const auto& [bytes, seconds, label] : cases)
        EXPECT_EQ(idle.GetDownloadSpeedRange({.Size = bytes}, seconds), label);
    EXPECT_THAT(TakeLines(),
                Contains(HasSubstr("Bundle size = 1024 KB; download time = 0.5 sec; download speed = 2048 KB")));
}

TEST_F(CrossBundleLoaderTest, ClearingTheCacheTakesIconsAndBannersOnly) {
    CachedBundles::Clear(); // there is none yet
    // The flag tells whether the bundle survives. The last two names contain parts of a promo
    // name, but with another prefix or in the wrong order, so a mere search for those parts would
    // delete too much.
    const std::pair<std::string, bool> stays[] = {{icon, false},
                                                  {Banner("a-b"), false},
                                                  {"greetings_1", true},
                                                  {"amazon-prefab-splish-ico-1-1-en", true},
                                                  {"a-ico-google-prefab-b", true}};
    for (const auto& [name, _] : stays) Cache(name, "any");
    CachedBundles::Clear();
    for (const auto& [name, expected] : stays) EXPECT_EQ(!BundleCache::Versions(name).empty(), expected) << name;
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
