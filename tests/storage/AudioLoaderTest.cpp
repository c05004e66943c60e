/*
 * Checks the table that maps app versions to versions of audio bundles, and the loader that uses
 * it. The loader starts with the newer of the shipped and the stored table, and asks the server
 * for another only when the announced version is higher. Bundles are then requested under the
 * version that the table gives. The tests read the loader's decisions from the requests that reach
 * the storage server, so they empty that list before they rely on it.
 */
#include "storage/audio/AudioLoader.h"

#include "corvane/TestBundle.h"
#include "corvane/assets/Content.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/app_config/AppConfigInject.h"
#include "services/prefs/LocalPrefs.h"
#include "services/remote_config/ConfigurationFixture.h"
#include "storage/StorageFixture.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::Storage {
namespace {

const std::string base = "app-files/release/yumbalo/google/audio/", tablePath = base + "versioncontrol.json";

/// The bundle "a" has the version of its table.
std::string Table(int version) {
    // Doubled braces stand for single ones in the format. Table(3) has VersionOfFile 3 and gives
    // bundle "a" version 3 for apps from 1.0.0 on.
    return Format(R"({{"VersionOfFile": {0}, "VersionsInfo": [{{"AppVersion": "1.0.0",
                      "BundleVersions": [{{"Name": "a", "Version": {0}}}]}}]}})",
                  version);
}

TEST(AudioVersionsTest, TheNewestEntryThatTheAppHasReachedAndThatListsTheBundleCounts) {
    const AudioVersions_r1 table{3,
                                 {{{"1.2.0", {{"a", 2}, {"b", 1}}},
                                   {"1.10", {{"b", 5}}},
                                   {"1.0.0", {{"a", 1}}},
                                   {"1.0.0", {{"a", 9}, {"c", 9}}},
                                   {"1.2.5.1", {{"a", 9}}},
                                   {"0.0.0", {{"c", 9}}},
                                   {"soon", {{"c", 9}}}}}};
    const struct {
        const char* running;
        int a, b;
    } cases[] = {{"1.2.5", 2, 1},   {"1.2.5.7", 2, 1}, {"1.2", 2, 1},   {"1.1.0", 1, -1},
                 {"0.9.0", -1, -1}, {"1.10.0", 9, 5},  {"beta", -1, -1}};
    for (const auto& [running, a, b] : cases) {
        EXPECT_EQ(table.GetBundleVersion("a", running), a) << running;
        EXPECT_EQ(table.GetBundleVersion("b", running), b) << running;
        EXPECT_EQ(table.GetBundleVersion("c", running), -1) << running;
    }
}

TEST(AudioVersionsTest, TheCheckTellsTheFirstThingThatIsWrong) {
    const std::vector<BundleVersions> good{{"a_1", 1}};
    // The rows with two faults fix the order of the checks: version fields come before the
    // contents of entries, and empty bundle lists before bundle names. "1.02" is a copy of "1.2",
    // but "1.0" and "1.0.0" may stand together. Bundle names are case-sensitive, so "A" is no copy
    // of "a".
    const std::pair<std::vector<AppBundleVersion>, const char*> cases[] = {
        {{{"1.0", good}, {"1.0.0", good}}, ""},
        {{}, "Empty version info!!!"},
        {{{"1.0", {}}, {"", good}}, "Empty version field!"},
        {{{"0.9", good}}, "Version '0.9' is not correct!"},
        {{{"2", good}}, "Version '2' is not correct!"},
        {{{"1.1", good}, {"1.2", good}, {"1.02", good}}, "Version '1.2' has copy!"},
        {{{"1.0", {{"", 1}}}, {"1.1", {}}}, "Empty bundle version information for version: 1.1"},
        {{{"1.0", {{"", 1}}}}, "Empty bundle name!"},
        {{{"1.0", {{"a/b", 1}}}}, "'str' Name must contain only letters, numbers and '_'"},
        {{{"1.0", {{"a", 1}, {"A", 1}, {"a", 2}}}}, "Bundle with name 'a' has copy!"}};
    for (const auto& [entries, error] : cases) EXPECT_EQ((AudioVersions_r1{1, entries}.ErrorCheck()), error);
}

class AudioLoaderTest : public WithStorage<Configuration::ConfigurationTest> {
protected:
    AudioLoaderTest() {
        Content::AddFolder(ORVEL_ASSETS);
        BindCorvaneDispatcher(Services());
        App::DiAppConfig(Services()).BindPrjSettings().BindBrandLumora().BindAppSettings("settings/AppSettings");
        DiStorageServices(Services()).BindAudioLoader().BindAudioBundleSettings().BindOutdatedSystem();
        Services().BuildEagerServices();
        Services().Initialize();
        // Replaces the table in the loaded asset, so that all tests start from the known shipped
        // version 3.
        Shipped() = FromJson<AudioVersions_r1>(Table(3));
    }

    static AudioLoaderImpl& Loader() { return Services().Resolve<AudioLoaderImpl>(); }
    static std::optional<AudioVersions_r1>& Shipped() {
        return Assets::Get<AudioVersionsEditor>("settings/AudioBundleSettings_android_google").audioVersions;
    }
    static std::string Stored() { return Prefs::LocalPrefs().GetBy("_AL_VERSION").value_or(""); }

    /// As in the game, the server is heard only after the loader has started.
    void Launch(const std::string& announced = "3") {
        // This Load is the configuration's, the next one the audio loader's. The latter must be
        // finished at once, with no provider having reported yet.
        Load().Forget();
        EXPECT_FALSE(Loader().Load().IsRunning());
        provider.values["ztk_al_configVersion"] = announced;
        provider.Report(Configuration::ProviderState::Initialized);
        Run(0.2f);
    }
    /// By the file that is asked for.
    std::string VersionInUse() {
        // Drops earlier requests, asks for the bundle and cuts the version from the path: "GET
        // ...a_3" gives "3". It works only if "a" wasn't asked for before in this launch, because
        // a repeated call sends no request.
        server.TakeRequests();
        Loader().LoadAssetBundle("a", 1, 0);
        Run(0.1f);
        return server.TakeRequests().at(0).substr(("GET " + base + "a_").size());
    }

    Configuration::ProviderByHand& provider = AddProvider();
};

TEST_F(AudioLoaderTest, ATableThatIsCurrentAsksForNothing) {
    // Older than the shipped 3, so the shipped table wins, and the announced 3 calls for no
    // download.
    Prefs::LocalPrefs().SetBy("_AL_VERSION", Table(2));
    std::vector<float> progress;
    Loader().ProgressChanged.Add(this, {[&](IGameServiceLoader&, float share) { progress.push_back(share); }});
    Launch();
    Loader().Load().Forget();
    // The second Load reports no progress again, so there is a single step straight to 1.
    EXPECT_THAT(progress, ElementsAre(1));
    EXPECT_TRUE(AudioLoader::IsInitialized() && AudioLoader::IsUpdated());
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
    EXPECT_EQ(VersionInUse(), "3");
}

TEST_F(AudioLoaderTest, ANewerStoredTableGoesBeforeTheShippedOne) {
    Prefs::LocalPrefs().SetBy("_AL_VERSION", Table(4));
    Launch("4");
    EXPECT_THAT(TakeLines(), Contains(EndsWith("Loaded AL config file from prefs")));
    EXPECT_EQ(VersionInUse(), "4");
}

TEST_F(AudioLoaderTest, NonsenseThatIsStoredOrAnnouncedDoesNotStopTheStart) {
    // The text claims version 9 but is cut off; it must be dropped as a whole. The announced
    // "soon" is no number and counts as nothing newer, so the loader still ends as updated.
    Prefs::LocalPrefs().SetBy("_AL_VERSION", R"({"VersionOfFile": 9, "Versi)");
    Launch("soon");
    EXPECT_TRUE(Loader().IsUpdated());
    EXPECT_EQ(VersionInUse(), "3");
}

TEST_F(AudioLoaderTest, TheServersTableIsTakenAndSavedEvenIfItIsOlderThanAnnounced) {
    // The table begins with a UTF-8 byte order mark, which must neither disturb the parser nor be
    // saved. Version 4 is below the announced 5 but above the shipped 3, and that is enough.
    server.Put(tablePath, "\xEF\xBB\xBF" + Table(4));
    Launch("5");
    EXPECT_TRUE(Loader().IsUpdated());
    EXPECT_EQ(VersionInUse(), "4");
    Relaunch();
    EXPECT_EQ(Stored(), Table(4));
}

// One unusable answer to the request for the table. Without a text, the server has no such file.
struct BadTable {
    const char* name;
    std::optional<std::string> text;
    const char* error;
};
void PrintTo(const BadTable& table, std::ostream* out) { *out << table.name; }
class AudioLoaderBadTableTest : public AudioLoaderTest, public WithParamInterface<BadTable> {};

TEST_P(AudioLoaderBadTableTest, ChangesNothing) {
    if (GetParam().text) server.Put(tablePath, *GetParam().text);
    Launch("5");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(Format("Load error! {0}\nUrl: '{1}'", GetParam().error,
                                                           server.Endpoint() + tablePath))));
    // A failed update doesn't undo the start: the loader remains initialized with version 3, but
    // never counts as updated, and nothing is saved.
    EXPECT_TRUE(Loader().IsInitialized());
    EXPECT_FALSE(Loader().IsUpdated());
    EXPECT_EQ(Stored(), "");
    EXPECT_EQ(VersionInUse(), "3");
}
INSTANTIATE_TEST_SUITE_P(, AudioLoaderBadTableTest,
                         Values(BadTable{"Missing", std::nullopt, "Response failed with status: NotFound"},
                                BadTable{"NoJson", "<html>", "no data! Check content !"},
                                BadTable{"Cut", Table(5).substr(0, 40), "no data! Check content !"},
                                BadTable{"WithoutEntries", R"({"VersionOfFile": 5})", "no data! Check content !"},
                                BadTable{"Older", Table(2), "File loaded but it has older version!"}));

TEST_F(AudioLoaderTest, ABundleIsDownloadedOnceAndThenComesFromMemory) {
    server.Put(base + "a_3", TestBundle::Pack(TestBundle::WithSound({}, "hello")));
    Launch();
    const auto first = AudioLoader::GetAssetBundle("a", 1, 0);
    // While the download runs, a second call gets the same progress object and doesn't start
    // another.
    EXPECT_EQ(Loader().LoadAssetBundle("a", 1, 0), first);
    Run(0.1f);
    ASSERT_TRUE(first->result);

    const auto second = Loader().LoadAssetBundle("a", 1, 0);
    // After the download there is a new progress object, done from the beginning, that shares the
    // result already in memory.
    EXPECT_NE(second, first);
    EXPECT_TRUE(second->isDone);
    EXPECT_EQ(second->result, first->result);
    Run(0.1f);
    EXPECT_THAT(server.TakeRequests(), ElementsAre("GET " + base + "a_3"));
}

TEST_F(AudioLoaderTest, AFailedDownloadIsTheAnswerForTheRestOfTheLaunch) {
    server.Fail(base + "a_3", 500);
    Launch();
    const auto failed = Loader().LoadAssetBundle("a", 2, 0);
    Run(0.2f);
    EXPECT_EQ(Loader().LoadAssetBundle("a", 2, 0), failed);
    Run(0.2f);
    EXPECT_TRUE(failed->isDone && !failed->result);
    // Both requests belong to the first call, which passed 2 and had its failed download repeated
    // once. The later call gets the failed object back and sends nothing.
    EXPECT_THAT(server.TakeRequests(), SizeIs(2));
}

TEST_F(AudioLoaderTest, WhatOutlivesTheLoaderEndsWithoutIt) {
    server.Put(tablePath, Table(4));
    server.Fail(base + "a_3", 500);
    Launch();
    // Set without a report: the second loader below reads the value when it loads, finds 4 above
    // the shipped 3 and asks for the table.
    provider.values["ztk_al_configVersion"] = "4";
    std::shared_ptr<DownloadingProgress> kept;
    {
        // The child container owns the second loader and destroys it at the end of the block,
        // while the table and the bundle are still on their way.
        Container brief(&Services());
        DiStorageServices(brief).BindAudioLoader();
        brief.Resolve<AudioLoaderImpl>().Load().Forget();
        kept = brief.Resolve<IAudioLoader>().LoadAssetBundle("a", 3, 0);
    }
    Run(0.5f);
    EXPECT_TRUE(kept->isDone);
    // The bundle is requested once although 3 was passed, as no loader is left to repeat it. The
    // table arrives but isn't stored, and the kept progress still finishes, so that nobody waits
    // for it forever.
    EXPECT_THAT(server.TakeRequests(), UnorderedElementsAre("GET " + tablePath, "GET " + base + "a_3"));
    EXPECT_EQ(Stored(), "");
}

TEST_F(AudioLoaderTest, WhatHasNoVersionIsRefused) {
    // Takes the shipped table away and keeps it for later. With nothing stored either, the loader
    // has no table and can't initialize.
    const auto table = std::exchange(Shipped(), std::nullopt);
    Launch();
    EXPECT_FALSE(Loader().IsInitialized());
    EXPECT_FALSE(Loader().LoadAssetBundle("a", 1, 0));
    Shipped() = table;
    // A failed start isn't final: once the table is back, Load succeeds. The refusals after it
    // concern the bundle alone, an empty name and "b", which the table doesn't list.
    Loader().Load().Forget();
    EXPECT_FALSE(Loader().LoadAssetBundle("", 1, 0));
    EXPECT_FALSE(Loader().LoadAssetBundle("b", 1, 0));
    EXPECT_THAT(TakeErrors(),
                ElementsAre(EndsWith("Audio versions not settings"), EndsWith("Can't init AL version file."),
                            EndsWith("Bundle name is empty."), EndsWith("No version for bundle 'b'")));
}

} // namespace
} // namespace Orvel::ToolKit::Storage
