/*
 * Follows a config file from the announced version number to the stored state. An updater compares
 * the announcement with the state it was given, downloads a newer file, parses and saves it, and
 * only then tells its listeners. The tests make the fake server, the disk or the lifetime of the
 * updater fail at each of these steps and look at the requests, the stored text and the updates.
 * The last two go through the provider, which runs the updates of all four files.
 */
#include "cross_promo/config/ListsFixture.h"

#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::CrossPromotion {

using namespace testing;

class ConfigUpdaterTest : public ListsTest {
protected:
    void AnnounceVersion(int version) { Announce({{"ztk_cp_configVersion", std::to_string(version)}}); }
    /// A new one, as each launch has, for the stored state.
    void Start() {
        // The assignment destroys the updater of the previous launch, along with any download or
        // wait it still has.
        updater = Services().Make<ConfigUpdater<CrossPromoConfig>>();
        // Must be added before Run, so that no update can be missed.
        updater->Updated.Add(this, [this](const auto& record) { updates.push_back(record->codeVersion); });
        updater->Run(*CrossPromoConfig::CreateFromSavedData(), CPRemoteSettings::ConfigVersionKey);
    }
    static std::string Get(int version) { return "GET " + PathOf<CrossPromoConfig>(version); }

    Corvane::Owned<ConfigUpdater<CrossPromoConfig>> updater;
    // The versions told by every updater that Start made in this test, in order.
    std::vector<int> updates;
};

TEST_F(ConfigUpdaterTest, AFileIsFetchedOnceAndStoredWithTheAnnouncedVersion) {
    // The file claims version 5 but is stored as 7, the announced one. If its own number were
    // kept, each launch would find a difference and fetch the file again.
    server.Put(PathOf<CrossPromoConfig>(7),
               R"({"codeVersion": 5, "unknown": 1, "inappPriorities": [{"language": 2}]})");
    AnnounceVersion(7);
    Start();
    // A second Run on the same updater, with another state and key, must change nothing: there is
    // still one request and one update.
    updater->Run(CrossPromoConfig(), CPRemoteSettings::BundleConfigVersionKey);
    Settle();
    EXPECT_THAT(updates, ElementsAre(7));
    EXPECT_FALSE(updater->ProcessingUpdate());
    // What is stored is the parsed state written out again: the unknown member is gone, and the
    // missing lists are there as empty ones.
    EXPECT_EQ(Json::parse(Stored<CrossPromoConfig>()),
              Json::parse(R"({"codeVersion": 7, "priorities": [], "inappPriorities": [{"language": 2, "tags": []}]})"));
    EXPECT_THAT(TakeLines(),
                Contains("ConfigUpdater<CrossPromoConfig>: Successfully updated from server (new version is 7)"));

    // The second launch finds 7 in storage, so the single request below is still that of the
    // first.
    Start();
    Settle();
    EXPECT_THAT(server.TakeRequests(), ElementsAre(Get(7)));
}

// Goes through no announcement at all, one without the key, which is only logged, and the numbers
// -1, 0 and 1, which ask for no download.
TEST_F(ConfigUpdaterTest, NothingIsAskedForWithoutAnotherVersion) {
    Start();
    Settle();
    Announce({});
    Settle();
    EXPECT_THAT(TakeLines(), Contains(HasSubstr("can not find key ztk_cp_configVersion")));
    for (int version : {-1, 0, 1}) {
        AnnounceVersion(version);
        Start();
        Settle();
    }
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
}

TEST_F(ConfigUpdaterTest, EachFailureIsTriedAgainAfterFiveRealMinutes) {
    const std::string path = PathOf<CrossPromoConfig>(2);
    // Checks one failed attempt and the wait after it. The 299 seconds stop just short of the
    // retry, so the caller can prepare the next failure and let it happen with one more second.
    // The single request is that of the attempt itself, and the updater counts as busy while it
    // waits.
    auto failsWith = [&](const char* line) {
        Settle();
        EXPECT_THAT(TakeErrors(), Contains(HasSubstr(line)));
        Run(299, 1);
        EXPECT_THAT(server.TakeRequests(), ElementsAre(Get(2)));
        EXPECT_TRUE(updater->ProcessingUpdate());
    };
    // Game time stands still for the whole test, so the waits can only end if they are measured in
    // real time.
    Corvane::Time().scale = 0;
    server.Put(path, PromosOf("a"));
    server.Fail(path, 503, 1);
    AnnounceVersion(2);
    Start();
    failsWith("ServiceUnavailable");

    // The server has to be changed before the second that sets off the retry, here and in each
    // step below.
    server.BreakOff(path, 1);
    Run(1, 1);
    failsWith("Received server response with error.");

    // An answer that arrives well but is not JSON, as from a login page of a network, is a failure
    // like the others.
    server.Put(path, "<html>Please log in</html>");
    Run(1, 1);
    failsWith("Can not process file content");

    server.Put(path, PromosOf("a"));
    // A plain file in place of the folder makes the save fail after a good download. No update may
    // be told then, as the new state would be lost with the next launch.
    WriteData("svc-cross-promotion", "a file where the folder should be");
    Run(1, 1);
    failsWith("Failed to save new data");
    EXPECT_THAT(updates, IsEmpty());

    std::filesystem::remove(folder / "svc-cross-promotion");
    Run(1000, 1);
    // One request in a thousand seconds: success ends the retries.
    EXPECT_THAT(server.TakeRequests(), ElementsAre(Get(2)));
    EXPECT_THAT(updates, ElementsAre(2));
}

TEST_F(ConfigUpdaterTest, AFileThatIsNotThereIsAskedForOnce) {
    AnnounceVersion(2);
    Start();
    // Long enough for three retries, but a file that is not found is not asked for again. The
    // updater still counts as busy afterwards.
    Run(1000, 10);
    EXPECT_THAT(server.TakeRequests(), ElementsAre(Get(2)));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("NotFound")));
    EXPECT_TRUE(updater->ProcessingUpdate());
}

TEST_F(ConfigUpdaterTest, AnotherAnnouncementCancelsTheDownload) {
    for (int version : {2, 3}) server.Put(PathOf<CrossPromoConfig>(version), "{}");
    // Frames no longer wait for the worker threads, so the download can still be under way when
    // the next announcement comes.
    Corvane::WorkerThreads::WaitEachFrame(false);
    // With 1 the download is only cancelled and nothing takes its place. With 3 another one
    // follows.
    for (int other : {1, 3}) {
        server.Delay(PathOf<CrossPromoConfig>(2), std::chrono::minutes(1));
        AnnounceVersion(2);
        Start();
        AnnounceVersion(other);
        ASSERT_TRUE(RunUntil([&] { return !updater->ProcessingUpdate(); }));
        EXPECT_THAT(TakeLines(), Contains(HasSubstr("Cancelled server download of config with version 2")));

        // Lifts the delay and waits for the workers, so that a late answer for version 2 would
        // show up now. The updates below must hold 3 alone.
        server.Delay(PathOf<CrossPromoConfig>(2), {});
        Corvane::WorkerThreads::WaitEachFrame(true);
        Settle();
        Corvane::WorkerThreads::WaitEachFrame(false);
    }
    EXPECT_THAT(updates, ElementsAre(3));
    EXPECT_EQ(CrossPromoConfig::CreateFromSavedData()->codeVersion, 3);
}

TEST_F(ConfigUpdaterTest, OneThatHasGoneTriesNoMore) {
    // Without a count the failure lasts, so each retry would add a request.
    server.Fail(PathOf<CrossPromoConfig>(2), 500);
    AnnounceVersion(2);
    Start();
    Settle();
    Start(); // in place of the one that waits
    updater = nullptr;
    Run(1000, 10);
    // One request from each updater and none from a retry. The second updater went before its
    // answer was handled, so there is only one error.
    EXPECT_THAT(server.TakeRequests(), SizeIs(2));
    EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(ConfigUpdaterTest, OneThatGoesInAnyFrameOfADownloadStoresNothingAfterwards) {
    server.Put(PathOf<CrossPromoConfig>(2), "{}");
    AnnounceVersion(2);
    // Each round lets the updater live one frame longer than the last. The loop ends with the
    // first round in which the update came through, so each earlier moment has been tried; the
    // limit of 10 keeps it from running on.
    for (int frames = 0; updates.empty(); ++frames) {
        ASSERT_LT(frames, 10);
        Start();
        for (int frame = 0; frame < frames; ++frame) world.Frame(0);
        updater = nullptr;
        // Read after the updater has gone, so any later change must come from work it left behind.
        const std::string stored = Stored<CrossPromoConfig>();
        Settle();
        EXPECT_EQ(Stored<CrossPromoConfig>(), stored);
    }
}

TEST_F(ConfigUpdaterTest, TheWorldMayEndWhileAnAnswerIsRead) {
    // The reading is still running when the test ends, and taking down the world has to cope with
    // that.
    const auto reading = CrossPromoConfig::CreateFromServerResponse(PromosOf("abc"));
    EXPECT_TRUE(reading.IsRunning());
}

TEST_F(ConfigUpdaterTest, EachOfTheFourFilesHasItsKeyAndItsPath) {
    StoreRegistry(RegistryOf("a"));
    // The last number in a file name is the announced version and the one before it belongs to the
    // kind of file. Four different versions are announced, so a mix-up of two keys would ask for a
    // file that is not there.
    const std::string folder = "app-config/release/yumbalo/google-";
    server.Put(folder + "crosspromostate-3-2.json", PromosOf("a"));
    server.Put(folder + "crosspromobundles-2-3.json", BundlesOf("a"));
    server.Put(folder + "interpromostate-1-4.json", R"({"users": [{"languages": [{"appTags": ["a"]}]}]})");
    server.Put(folder + "interpromobundles-1-5.json", BundlesOf("a"));
    Provider();
    Announce({{"ztk_cp_configVersion", "2"},
              {"ztk_cp_bundleConfigVersion", "3"},
              {"ztk_cp_InterConfigVersion", "4"},
              {"ztk_cp_BundleInterConfigVersion", "5"}});
    Settle();

    EXPECT_EQ(Promos().codeVersion, 2);
    EXPECT_NE(Provider().BundlesConfig().GetBundleWithTag("a"), nullptr);
    EXPECT_THAT(Provider().AppTransferConfig().GetTagsForLanguage(en), ElementsAre("a"));
    EXPECT_THAT(Provider().AppTransferBundlesConfig().GetBundlesForLanguage(en), SizeIs(1));
    // A new provider shows that the files were stored and not just held in memory.
    EXPECT_EQ(Letters(Services().Make<CrossPromoConfigProvider>()->PromoConfig().GetBundles(en)), "a");
    EXPECT_EQ(BundlesConfig::PathProvider.BuildRemoteABUri(6, ""),
              "app-config/release/google-crosspromobundles-2-6.json");
}

TEST_F(ConfigUpdaterTest, NewBundlesServeOnlyAStateThatComesAfterThem) {
    Promote("ab");
    Store<BundlesConfig>(BundlesOf("a"));
    server.Put(PathOf<BundlesConfig>(2), BundlesOf("b"));
    server.Put(PathOf<CrossPromoConfig>(2), PromosOf("ab"));
    // Holds the state back by one retry, so that the new bundles arrive first and the old state
    // has to go on without them.
    server.Fail(PathOf<CrossPromoConfig>(2), 500, 1);
    Provider();
    Announce({{"ztk_cp_configVersion", "2"}, {"ztk_cp_bundleConfigVersion", "2"}});
    Settle();
    EXPECT_THAT(TakeErrors(), SizeIs(1));
    EXPECT_EQ(Provider().BundlesConfig().codeVersion, 2);
    // Taken while the old bundles are in use. Its entries must still give their names after the
    // state has been replaced.
    const std::vector<AppBundleInfo> before = Promos().GetBundles(en);

    // Passes the retry after five minutes. The new state is joined with the bundles of version 2,
    // which know only b.
    Run(400, 10);
    EXPECT_EQ(Letters(Promos().GetPromoTagsListForLanguage(en)), "b");
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "a") << "until somebody clears the cache";
    EXPECT_EQ(before.at(0).GetIconAssetBundleName(en), "google-prefab-a-ico-1-1-en");
}

} // namespace Orvel::ToolKit::CrossPromotion
