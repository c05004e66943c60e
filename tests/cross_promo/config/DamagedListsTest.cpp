/*
 * Checks that configuration lists damaged on their way from the server are either taken whole or
 * refused, and that the stored files stay readable. Each round stores sound lists, offers damaged
 * newer ones, launches once to fetch them and once more to read what the first launch left behind.
 * Two further tests bound the cost of a list: one measures the processor time that a long answer
 * takes on the calling thread, the other goes one byte past the size limit when reading, and far
 * past it when saving.
 */
#include "corvane/system/Random.h"
#include "cross_promo/config/ListsFixture.h"

#include <ctime>
#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::CrossPromotion {

using namespace testing;

class DamagedListsTest : public ListsTest {
protected:
    /// With a byte changed, a piece missing or doubled, the end cut off, or any of its values replaced by another.
    std::string Damaged(std::string text) {
        const auto at = std::size_t(random.Range(0, int(text.size()))), length = std::size_t(random.Range(1, 30));
        // Draws 0 to 3 damage the raw text, which then may no longer parse. Any higher draw leaves
        // the switch and swaps a value instead, so the result is still well-formed JSON and
        // reaches the checks that come after the parser.
        switch (random.Range(0, 8)) {
        case 0: return text.replace(at, 1, 1, char(random.Range(0, 256)));
        case 1: return text.erase(at, length);
        case 2: return text.insert(at, text.substr(at, length));
        case 3: return text.substr(0, at);
        }
        static const Json others =
            Json::parse(R"([null, true, -1, 0, 3, 0.5, 1e308, -1e308, 99999999999, [], {}, [null],
            [{}], "", "-", "a", "yumbalo", "{0}", "../..", "1.2", "9999999999.0.0", "UN", "\u0000", "İß"])");
        // The text is still sound at this point, so the parse succeeds. The pointer starts at the
        // root, which means that the whole document may be what is replaced.
        Json list = Json::parse(text), *value = &list;
        // Goes one level down at a time and stops at a scalar, at an empty container, or by chance
        // on a draw of 0. The check for emptiness must come before the step, as an empty container
        // has no child to point to.
        while (value->is_structured() && !value->empty() && random.Range(0, 8) > 0)
            value = &*std::next(value->begin(), random.Range(0, int(value->size())));
        *value = random.Pick(others);
        return list.dump();
    }

    /// A launch that is offered six files, and then does all that can be done with them.
    void LaunchAndUse() {
        // These bindings are made anew in a container of their own, so the services are built
        // again and read the files as they are now stored, not the state held by an earlier
        // launch.
        Corvane::Container launch(&Services());
        launch.Bind<Configuration::OptionsFactory>();
        launch.Bind<CPRemoteSettings>();
        launch.Bind<CrossPromoConfigCache>();
        launch.Bind<AppsIdentifiersController>();
        launch.Bind<AppsCountriesStateProvider>();
        launch.Bind<AppAvailabilityService>().PerUse();
        launch.Bind<CrossPromoConfigProvider>();
        auto& provider = launch.Resolve<CrossPromoConfigProvider>();
        // Holds only if the errors of an earlier launch have been taken before, which the caller
        // does between its two launches.
        EXPECT_THAT(TakeErrors(), IsEmpty()) << "what was stored can be read";
        Settle();

        // However the lists were damaged, an app that is offered must be known to the registry for
        // this platform.
        for (const AppBundleInfo& app : provider.PromoConfig().GetBundles(en)) {
            EXPECT_TRUE(launch.Resolve<AppsIdentifiersController>().HasCurrentPlatformEntry(app.AppTag()));
            EXPECT_THAT(app.GetIconAssetBundleName(en), StartsWith("google-prefab-"));
        }
        launch.Make<AppBundleProvider>()->GetInAppBanners(en);
        provider.AppTransferConfig().GetTagsForLanguage(en);
        provider.AppTransferBundlesConfig().GetBundlesForLanguage(en);
        // A weight outside its bounds may sit in a list that was otherwise taken, and opening that
        // app then throws. This one message is accepted; any other exception fails the test.
        try {
            provider.OnStoreOpened({.tag = "a"}, en);
        } catch (const Corvane::OutOfRange& error) {
            EXPECT_THAT(error.what(), HasSubstr("Weight must be in scope"));
        }
    }

    /// The version of a stored file; 1 is the sound one.
    int VersionOf(const std::string& name) const {
        // The registry and the country lists write the version with a leading underscore, the
        // other lists without; a file with neither counts as 0. A stored file that is not a JSON
        // object makes this throw, which fails the test as well.
        const Json stored = Json::parse(ReadData(name + ".json"));
        return stored.value("codeVersion", stored.value("_codeVersion", 0));
    }

    // The fixed number makes each run draw the same damage, so a failure can be repeated.
    Corvane::RandomGenerator random{16};
};

TEST_F(DamagedListsTest, EachIsTakenOrRefusedAndWhatWasStoredStays) {
    const struct {
        std::string name, key, path, text;
    } lists[] = {
        {AppsIdentifiersState::ResourcePath(), "ztk_ai_configVersion", AppsIdentifiersState::RemotePath(),
         R"({"_codeVersion": 1, "_identifiers": [{"_tag": "a", "_aliases": ["c"], "_googlePackageName": "com.a"},
            {"_tag": "x", "_currentTag": "b", "_googlePackageName": "com.b"}]})"},
        {AppsCountriesState::ResourcePath(), "ztk_ac_configVersion", AppsCountriesState::RemotePath(),
         R"({"_codeVersion": 1, "_apps": [{"_tag": "a", "_google": ["UN", "FR"]}, {"_tag": "b", "_google": ["DE"]}]})"},
        {CrossPromoConfig::ResourcePath(), "ztk_cp_configVersion", PathOf<CrossPromoConfig>(2), PromosOf("abc")},
        {BundlesConfig::ResourcePath(), "ztk_cp_bundleConfigVersion", PathOf<BundlesConfig>(2), BundlesOf("abc")},
        {AppTransferConfig::ResourcePath(), "ztk_cp_InterConfigVersion", PathOf<AppTransferConfig>(2),
         R"({"codeVersion": 1, "users": [{"userType": 0, "languages": [{"language": 1, "appTags": ["a", "b"]}]}]})"},
        {AppTransferBundlesConfig::ResourcePath(), "ztk_cp_BundleInterConfigVersion",
         PathOf<AppTransferBundlesConfig>(2), BundlesOf("ab")},
    };
    // Called for the format preference it sets, without which a stored registry is not read. The
    // text it writes is replaced in the first round.
    StoreRegistry("");
    int taken = 0, refused = 0;
    for (int round = 0; round < 60; ++round) {
        std::string offered;
        for (const auto& list : lists) {
            // Puts the sound version back, so that no round builds on what an earlier one has
            // taken.
            WriteData(list.name + ".json", list.text);
            std::string newer = list.text;
            // Changes the first digit 1 in the text. Where the text opens with its version,
            // {"_codeVersion": 1 becomes {"_codeVersion": 2, which matches the version announced
            // below.
            newer[newer.find('1')] = '2';
            server.Put(list.path, Damaged(newer));
            offered += server.Get(list.path).value() + "\n";
            Announce({{list.key, "2"}, {"ztk_cp_changeListAlgorithm", std::to_string(round % 3)}});
        }
        SCOPED_TRACE(offered);
        LaunchAndUse();

        for (const auto& list : lists) {
            // The sound files carry version 1 and the offers version 2, so a stored 2 shows that
            // the offer was taken.
            const bool isTaken = VersionOf(list.name) == 2;
            ++(isTaken ? taken : refused);
            if (!isTaken && list.name != CrossPromoConfig::ResourcePath()) // which the opened app has changed
                EXPECT_EQ(ReadData(list.name + ".json"), list.text);
            // A version of 0 is not asked for, so the second launch has to live on the stored
            // files alone.
            Announce({{list.key, "0"}});
        }
        TakeErrors();
        LaunchAndUse();
        EXPECT_THAT(TakeErrors(), Not(Contains(HasSubstr("ZTK EXCEPTION"))));
    }
    // There are 60 rounds of 6 lists, 360 outcomes in all. Asking for more than 60 of both kinds
    // shows that the damage is neither so mild that all pass nor so harsh that none does.
    EXPECT_GT(taken, 60);
    EXPECT_GT(refused, 60);
}

TEST_F(DamagedListsTest, ALongAnswerHoldsUpNoFrame) {
    // Counts the processor time of the calling thread alone, so work handed to another thread does
    // not show.
    auto secondsOfThisThread = [](auto work) {
        timespec before, after;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &before);
        work();
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &after);
        // The nanoseconds may come out negative and still add up: from 1 s 900,000,000 ns to 2 s
        // 100,000,000 ns gives 1 - 0.8 = 0.2 s.
        return double(after.tv_sec - before.tv_sec) + double(after.tv_nsec - before.tv_nsec) / 1e9;
    };
    // Grows to about 300 KB, well below the size limit, with all its bulk under a name that
    // neither list knows.
    std::string text = R"({"_codeVersion": 2, "unknown": [{})";
    for (int i = 0; i < 100'000; ++i) text += ",{}";
    text += "]}";
    server.Put(AppsIdentifiersState::RemotePath(), text);
    server.Put(PathOf<CrossPromoConfig>(2), text);
    Provider();
    Announce({{"ztk_ai_configVersion", "2"}, {"ztk_cp_configVersion", "2"}});

    // Two such texts arrive while settling, yet this thread may spend less than half the time of
    // parsing one. That fails as soon as either is parsed here.
    EXPECT_LT(secondsOfThisThread(Settle), secondsOfThisThread([&] { Corvane::ParseJson(text); }) / 2);
    EXPECT_EQ(Registry().State().CodeVersion(), 2);
    EXPECT_EQ(Promos().codeVersion, 2);
}

TEST_F(DamagedListsTest, AListIsNeitherReadNorStoredBeyondItsLimit) {
    // Spaces after the document are valid JSON, so they set the length exactly: 2 bytes of braces
    // and MaxListBytes - 2 spaces reach the limit, and one more space exceeds it.
    const std::string longest = "{}" + std::string(MaxListBytes - 2, ' ');
    EXPECT_TRUE(BundlesConfig::CreateFromString(longest, false));
    EXPECT_FALSE(BundlesConfig::CreateFromString(longest + " ", false));
    Store<BundlesConfig>(longest + " ");
    EXPECT_TRUE(BundlesConfig::CreateFromSavedData()->IsDefault());

    // Written out with all its fields, it is a hundred times as long.
    std::string terse = R"({"inappPriorities": [{})";
    // About 240 KB, so reading accepts it, but the written form is over the limit. The save must
    // fail before it touches the file stored next.
    for (int i = 0; i < 80'000; ++i) terse += ",{}";
    Store<CrossPromoConfig>(PromosOf("a"));
    EXPECT_FALSE(CrossPromoConfig::CreateFromString(terse + "]}", false)->SaveToFile());
    EXPECT_EQ(Stored<CrossPromoConfig>(), PromosOf("a"));
    // One message for each refusal: the text read directly, the stored file and the save.
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr("4194304 are allowed")).Times(3));

    // All thousand entries carry the same tag, so the cap applies to entries and not to distinct
    // apps.
    const auto longList = CrossPromoConfig::CreateFromString(PromosOf(std::string(1000, 'a')), false);
    EXPECT_THAT(longList->GetCurrentTags(en), SizeIs(PriorityListEntry::MostTags));
}

} // namespace Orvel::ToolKit::CrossPromotion
