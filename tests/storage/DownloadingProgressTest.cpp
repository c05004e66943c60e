/*
 * Drives bundle downloads through failures, waits, cancellation and caching, against a test server
 * and a clock the tests move by hand. Begin puts a new download into progress and lets its two
 * events write into heard, so the order of events can be compared as one string. A test sets the
 * server's faults, calls Begin, lets time pass with Run and then looks at heard, progress and the
 * requests. The last two tests do without the server and check the memory cache and bundle
 * versions.
 */
#include "storage/downloads/DownloadingProgress.h"

#include "corvane/TestBundle.h"
#include "storage/StorageFixture.h"
#include "storage/downloads/AssetBundleCache.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::Storage {
namespace {

constexpr Hash128 hash{1, 1, 1, 1};
const BundleVersion songs{{"songs", "audio"}, hash.ToText()};

class DownloadingProgressTest : public StorageTest {
protected:
    DownloadingProgressTest() { server.Put("songs", TestBundle::Pack(TestBundle::WithSound({}, "hello"))); }

    static std::unique_ptr<RestRequest> Request() { return Files().CreateAssetBundleRequest("songs", hash, 0); }
    // The first request is made here; creator supplies those of later attempts, so a test can take
    // the retries away without touching the first try.
    void Begin(int attempts, float delay, DownloadingProgress::RequestCreator creator = Request) {
        heard = "";
        progress = std::make_unique<DownloadingProgress>(Request(), songs, creator, attempts, delay);
        progress->OnRetry.Add(this, {[this](DownloadingProgress&) { heard += "retry "; }});
        progress->OnComplited.Add(this, {[this](DownloadingProgress&) { heard += "done"; }});
    }
    std::size_t Requests() { return server.TakeRequests().size(); }

    std::unique_ptr<DownloadingProgress> progress;
    std::string heard;
};

TEST_F(DownloadingProgressTest, TriesAgainAfterItsDelayOfGameTimeUntilTheBundleComes) {
    server.Fail("songs", 500, 2);
    Begin(3, 2);
    Run(1.9f);
    EXPECT_EQ(heard, "retry ");
    EXPECT_EQ(progress->responseCode, 500);
    // With game time standing still the wait of 2 seconds does not go on: 1.9 of them are over,
    // and the whole second below brings no second request.
    Time().scale = 0;
    Run(1);
    EXPECT_EQ(Requests(), 1u);

    Time().scale = 1;
    Run(3);
    EXPECT_EQ(heard, "retry retry done");
    EXPECT_TRUE(progress->isDone && progress->result);
    EXPECT_EQ(progress->responseCode, 200);
    EXPECT_EQ(progress->AttemptsPast, 3);
    EXPECT_EQ(progress->progress(), 1);
    // The stopped second counts here: two waits of 2 seconds and 1 second of pause make 5, and the
    // frames add a little.
    EXPECT_NEAR(progress->TimePastInSeconds(), 5.1f, 0.1f);
    EXPECT_FALSE(progress->isLoadedFromCache);
    EXPECT_THAT(
        TakeLines(),
        Contains(EndsWith(R"(OnResponseResult: failed downloading "songs". Attempts pas: 2 Response code: 500)")));

    Requests();
    // The bundle fetched above lies in the cache under the same hash, so this download ends
    // without asking the server.
    Begin(1, 0);
    Run(0.1f);
    EXPECT_TRUE(progress->isLoadedFromCache && progress->result);
    EXPECT_EQ(Requests(), 0u);
}

TEST_F(DownloadingProgressTest, EndsAfterOneFailureWhenNoOtherAttemptIsAllowedOrPossible) {
    // In order: 0 attempts are raised to 1, one stays 1, a missing creator lowers 5 to 1, a
    // creator returning null ends the download but leaves 5, and a 404 sets 0. The delay of -1
    // becomes 0.
    const struct {
        int status, attempts;
        DownloadingProgress::RequestCreator creator;
        int attemptsAfterwards;
    } cases[] = {{500, 0, Request, 1},
                 {500, 1, Request, 1},
                 {500, 5, nullptr, 1},
                 {500, 5, [] { return nullptr; }, 5},
                 {404, 5, Request, 0}};
    for (const auto& one : cases) {
        server.Fail("songs", one.status);
        Begin(one.attempts, -1, one.creator);
        Run(0.2f);
        EXPECT_EQ(heard, "done");
        EXPECT_EQ(Requests(), 1u);
        EXPECT_FALSE(progress->result);
        EXPECT_EQ(progress->responseCode, one.status);
        EXPECT_EQ(progress->Attempts, one.attemptsAfterwards);
        EXPECT_EQ(progress->AttemptsDelay, 0);
    }
}

TEST_F(DownloadingProgressTest, TheQualityCountsFailuresWithoutANetwork) {
    server.BreakOff("songs");
    ThisDevice().reachability = Reachability::None;
    Begin(3, 1);
    EXPECT_EQ(progress->ConnectionQuality(), 100);
    // The attempts at about 0 and 1 second fail without a network, the third, at 2 seconds, fails
    // with one. That leaves 1 of 3, so the quality is 33.
    Run(1.5f);
    ThisDevice().reachability = Reachability::Carrier;
    Run(1);
    EXPECT_EQ(heard, "retry retry done");
    EXPECT_EQ(progress->responseCode, 0);
    EXPECT_EQ(progress->ConnectionQuality(), 33);
}

TEST_F(DownloadingProgressTest, OneThatIsStoppedOrDroppedAtAnyMomentFallsSilent) {
    server.Fail("songs", 503);
    const std::function<void()> ends[] = {[&] { progress->StopAndDispose(); }, [&] { progress = nullptr; }};
    for (const auto& end : ends) {
        for (float runs : {0.0f, 0.5f}) { // while it asks, and while it waits
            Begin(3, 1);
            Run(runs);
            end();
            Run(3);
            EXPECT_EQ(heard, runs > 0 ? "retry " : "");
        }
        Begin(3, 1);
        // Added after the listener of Begin, this one runs second: "retry " is written before the
        // download is ended from within its own event.
        progress->OnRetry.Add(this, {[&](DownloadingProgress&) { end(); }});
        Run(3);
        EXPECT_EQ(heard, "retry ");
        EXPECT_FALSE(progress && progress->isDone);
    }
}

TEST_F(DownloadingProgressTest, NobodyIsHandedOneThatAnEarlierListenerHasDropped) {
    server.Fail("songs", 503);
    for (const auto event : {&DownloadingProgress::OnRetry, &DownloadingProgress::OnComplited}) {
        // Two attempts let both events occur: the first failure raises OnRetry, the second
        // OnComplited.
        Begin(2, 0);
        (*progress.*event).Add(this, {[&](DownloadingProgress&) { progress = nullptr; }});
        (*progress.*event).Add(this, {[](DownloadingProgress&) { ADD_FAILURE(); }});
        Run(0.5f);
        EXPECT_FALSE(progress);
    }
}

TEST_F(DownloadingProgressTest, TheMemoryCacheForgetsWhatWasUnloaded) {
    AssetBundleCache cache;
    const AssetBundleRef bundle = &TestBundle::Make(TestBundle::WithSound({}, "hello"));
    cache.Add("", bundle);
    cache.Add("songs", bundle);
    // Neither an empty name nor a null bundle is stored, so the bundle added just before stays in
    // place.
    cache.Add("songs", nullptr);
    EXPECT_FALSE(cache.Has(""));
    EXPECT_EQ(cache.Get("songs"), bundle);
    EXPECT_EQ(DownloadingProgress(songs, cache.Get("songs")).responseCode, 200);

    bundle->Unload(AssetBundle::Loaded::Destroy);
    EXPECT_FALSE(cache.Has("songs"));
    EXPECT_EQ(DownloadingProgress(songs, cache.Get("songs")).responseCode, 0);
}

TEST(BundleVersionTest, ComparesAndWritesItsFields) {
    EXPECT_NE((BundleInfo{"a", "b"}), (BundleInfo{"b", "a"}));
    EXPECT_NE((BundleVersion{{"a", "b"}}), (BundleVersion{{"b", "a"}}));
    EXPECT_EQ(songs.GetHash128(), hash);
    EXPECT_EQ(BundleVersion().GetHash128(), Hash128());
    EXPECT_EQ((BundleInfo{"a", "b"}.ToDebugStr(true)), R"(Name: "a" Subpath: "b")");
    EXPECT_EQ((BundleVersion{{"a", "b"}, "", 7}.ToDebugStr()), R"("a" "b" "" "7")");
}

} // namespace
} // namespace Orvel::ToolKit::Storage
