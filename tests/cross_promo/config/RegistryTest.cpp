/*
 * Checks how the registry of apps and the country lists are loaded, looked up and replaced. A list
 * comes from the stored file, else from the shipped copy, else it is empty. An announced version
 * leads to a request, and its answer is checked and stored before it is used. Most tests therefore
 * prepare the files and the server first, build the registry so that it hears the announcement,
 * and then let some frames pass. The rest look apps up by tag or package, or ask whether they are
 * installed or available in a country.
 */
#include "cross_promo/config/ListsFixture.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace testing;

class RegistryTest : public ListsTest {
protected:
    // The 2 in the name is not the announced version: the same path serves whatever version is
    // asked for.
    const std::string path = "app-config/release/appsidentifiersstate-2.json";
};

TEST_F(RegistryTest, TheShippedListsKnowThisGameAloneAndNothingIsAskedFor) {
    // Built before the announcement, so that they would hear it if it named a version.
    Countries();
    Provider();
    Announce({});
    Settle();

    ASSERT_EQ(Registry().GetAppIdentifiers().size(), 1u);
    EXPECT_EQ(Registry().TryGetAppInfoByTag("yumbalo")->AppId(), Settings().appInfo.AppId());
    EXPECT_THAT((std::vector{Registry().State().CodeVersion(), Countries().State().CodeVersion(), Promos().codeVersion,
                             Provider().BundlesConfig().codeVersion, Provider().AppTransferConfig().codeVersion,
                             Provider().AppTransferBundlesConfig().codeVersion}),
                Each(1));
    EXPECT_THAT(Promos().GetBundles(en), IsEmpty());
    EXPECT_THAT(Provider().AppTransferConfig().GetTagsForLanguage(en), IsEmpty());
    // With no version announced, the shipped lists are enough and the server hears nothing.
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
}

TEST_F(RegistryTest, AnAppAnswersToAllItsTagsAndRemembersWhichWasAskedFor) {
    StoreRegistry(R"({"_identifiers": [
        {"_tag": "x", "_currentTag": "y", "_aliases": ["z", "", "z", "late"], "_googlePackageName": "com.first"},
        {"_tag": "late", "_aliases": ["z"], "_googlePackageName": "com.second"},
        {"_aliases": ["nameless"]}]})");

    for (const char* tag : {"x", "y", "z"}) {
        const AppIdentifierInfo app = Registry().TryGetAppInfoByTag(tag).value();
        // Both apps list z as an alias, and the one that comes first in the file gets it.
        EXPECT_EQ(app.AppId(), "com.first");
        EXPECT_EQ(app.AnalyticsTag(), tag);
        EXPECT_EQ(app.IsOriginalTagUsed(), app.AnalyticsTag() == "y");
        // The earlier tag x joins the aliases, while the empty one and the second z are dropped.
        EXPECT_THAT(app.Aliases(), ElementsAre("x", "z", "late"));
    }
    EXPECT_EQ(Registry().TryGetAppInfoByTag("late")->AppId(), "com.second") << "a current tag goes before an alias";
    // An entry without a package can still be found by its alias, but it has no store type and
    // does not count for this platform.
    EXPECT_EQ(Registry().TryGetAppInfoByTag("nameless")->ItemType(), StoreItemType::Unknown);
    EXPECT_FALSE(Registry().HasCurrentPlatformEntry("nameless"));
    EXPECT_FALSE(Registry().TryGetAppInfoByTag(""));
    // Tags are compared with regard to case.
    EXPECT_FALSE(Registry().TryGetAppInfoByTag("X"));
    EXPECT_EQ(Registry().GetAppIdentifierInfoById("com.first")->AnalyticsTag(), "y");
    // The nameless entry has no package, and an empty id must not find it.
    EXPECT_FALSE(Registry().GetAppIdentifierInfoById(""));
}

TEST_F(RegistryTest, ThePaidEditionCountsAsInstalledAndABundleNever) {
    StoreRegistry(R"({"_identifiers": [
        {"_tag": "free", "_googlePackageName": "com.f"}, {"_tag": "free-paid", "_googlePackageName": "com.p"},
        {"_tag": "all-bundle-", "_googlePackageName": "com.b"}, {"_tag": "abundle", "_googlePackageName": "com.b"}]})");
    EXPECT_FALSE(Registry().IsInstalled("free"));

    // Installs com.p and com.b. The free app counts as installed through its paid edition, while
    // all-bundle- and abundle share com.b, so the tag alone tells them apart.
    Install("pb");
    EXPECT_TRUE(Registry().IsInstalled("free"));
    EXPECT_FALSE(Registry().IsInstalled("all-bundle-"));
    EXPECT_TRUE(Registry().IsInstalled("abundle"));

    Install("f");
    EXPECT_TRUE(Registry().IsInstalled("free"));
    // The rule works one way: having the free app does not make the paid one installed.
    EXPECT_FALSE(Registry().IsInstalled("free-paid"));
    EXPECT_EQ(Registry().GetTagOfPaidVersionOfTheApp("free-paid"), "");
}

TEST_F(RegistryTest, AnAppWithoutATagLearnsItBeforeItsListsAreAskedFor) {
    // The tag is part of the path of a promotion list. Asked for before the registry has filled it
    // in, the list would be sought under a path without yumbalo.
    Settings().appInfo.appTag = "";
    Announce({{"ztk_cp_configVersion", "17"}});
    server.Put(PathOf<CrossPromoConfig>(17), "{}");
    Provider();
    Settle();
    EXPECT_THAT(server.TakeRequests(), ElementsAre("GET app-config/release/yumbalo/google-crosspromostate-3-17.json"));
}

TEST_F(RegistryTest, TheAnnouncedVersionIsStoredAsItCameAndServesTheNextLaunch) {
    // The field note is unknown to the registry. It must survive in the stored file, which shows
    // that the answer itself is written and not a copy made from the parsed state.
    const std::string text = R"({"_codeVersion": 2, "note": "kept",
        "_identifiers": [{"_tag": "old", "_currentTag": "new", "_googlePackageName": "com.orvel.yumbalo"}]})";
    server.Put(path, text);
    StoreRegistry(RegistryOf("a"));
    // Removes the mark that StoreRegistry has just set, so the stored file is passed over and the
    // shipped copy is used.
    Prefs::LocalPrefs().DeleteKey("ztk_ai_formatIteration");
    EXPECT_FALSE(Registry().TryGetAppInfoByTag("a")) << "nothing tells that the stored file has the present format";
    EXPECT_TRUE(Registry().State().IsDefault());

    Settings().appInfo.appTag = "";
    Announce({{"ztk_ai_configVersion", "2"}});
    Settle();
    // The entry is found by the package of this game, and its current tag is taken instead of the
    // earlier one.
    EXPECT_EQ(Settings().appInfo.appTag, "new");
    // The new list replaces the shipped one as a whole; the two are not merged.
    EXPECT_FALSE(Registry().TryGetAppInfoByTag("yumbalo"));
    EXPECT_EQ(Stored<AppsIdentifiersState>(), text);

    Relaunch();
    EXPECT_EQ(AppsIdentifiersController::instance(), nullptr);
    const auto state = AppsIdentifiersState::CreateInstanceFromSavedData();
    // The format mark was deleted above, so this succeeds only if taking the new list has also set
    // the mark again.
    EXPECT_EQ(state->CodeVersion(), 2);
    EXPECT_FALSE(state->IsDefault());
}

TEST_F(RegistryTest, WhatCannotBeTakenChangesNothingAndIsNotTriedAgain) {
    // The first two announcements are turned away without a request. The others are asked for, and
    // then fail on a version that differs from the announced one, an empty answer, JSON that is no
    // object, and a field of the wrong type.
    const struct {
        std::string announced, served, line;
        bool isAskedFor = true;
    } cases[] = {
        {"0", RegistryOf("b", 0), "can not process value. Key = ztk_ai_configVersion.", false},
        {"1", RegistryOf("b", 1), "Value is the same as the one saved previously", false},
        {"2", RegistryOf("b", 3), "Version on server (3) is different from the requested one (2)"},
        {"2", "", "received server response with error."},
        {"2", "null", "Can not process file content"},
        {"2", R"({"_codeVersion": 2, "_identifiers": 7})", "Can not process file content"},
    };
    StoreRegistry(RegistryOf("a"));
    for (const auto& each : cases) {
        SCOPED_TRACE(each.line);
        server.Put(path, each.served);
        Announce({{"ztk_ai_configVersion", each.announced}});
        // A container for each case, so that each starts like a launch, with a registry that has
        // tried nothing yet.
        Corvane::Container launch(&Services());
        launch.Bind<Configuration::OptionsFactory>();
        auto registry = launch.Make<AppsIdentifiersController>();
        Settle();
        // Leaves ample time for a second attempt, which would show in the number of requests.
        Run(900, 100);

        EXPECT_THAT(TakeLines(), Contains(HasSubstr(each.line)));
        // The flag counts as a number here: one request if the version is asked for, otherwise
        // none.
        EXPECT_EQ(server.TakeRequests().size(), each.isAskedFor);
        EXPECT_TRUE(registry->TryGetAppInfoByTag("a"));
        EXPECT_EQ(Stored<AppsIdentifiersState>(), RegistryOf("a"));
    }
    TakeErrors();
}

TEST_F(RegistryTest, WhatCannotBeStoredIsNotUsed) {
    // A file stands where the stored registry needs its folder, so writing the new list must fail.
    WriteData("svc-dynamic-links", "a file where the folder should be");
    server.Put(path, RegistryOf("a", 2));
    Registry();
    Announce({{"ztk_ai_configVersion", "2"}});
    Settle();

    EXPECT_THAT(TakeErrors(), Contains(HasSubstr("failed to save new data to the device")));
    // The answer was sound, but storing comes before using, so the shipped version 1 stays in
    // force.
    EXPECT_EQ(Registry().State().CodeVersion(), 1);
    EXPECT_FALSE(AppsIdentifiersState::CanUseCachedConfig());
}

TEST_F(RegistryTest, ADamagedFileGivesWayToTheShippedCopyAndThatToAnEmptyOne) {
    // The first 30 characters end in the middle of the JSON, so the file cannot be parsed.
    StoreRegistry(RegistryOf("a").substr(0, 30));
    // Reads the state directly. The registry must not be built yet, as it would keep the shipped
    // copy and miss the change made to it below.
    EXPECT_EQ(AppsIdentifiersState::CreateInstanceFromSavedData()->Identifiers().at(0).tag, "yumbalo");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("ZTK EXCEPTION"), HasSubstr("parse error"),
                                          EndsWith("appsidentifiersstate-2"), HasSubstr("=====")));

    // Now both sources are unusable: the stored file is still cut off and the shipped one is
    // empty. What remains is an empty state of version 0.
    Corvane::WriteFileAtomically(shipped / "svc-dynamic-links/appsidentifiersstate-2.json", "");
    EXPECT_EQ(Registry().State().CodeVersion(), 0);
    EXPECT_TRUE(Registry().State().IsDefault());
    EXPECT_EQ(TakeErrors().back(), "can not find source file; init empty instance, v 0");
}

TEST_F(RegistryTest, ANameThatNobodyKnowsIsAWarningInTheShippedCopyOnly) {
    // The unknown name is _identifirs. The version 4 shows below that it was this text that was
    // read, first as the stored file and then as the shipped one.
    const std::string list = R"({"_codeVersion": 4, "_identifirs": []})";
    const auto warning = AllOf(HasSubstr("appsidentifiersstate-2.json: "), HasSubstr("_identifirs"));
    StoreRegistry(list);
    EXPECT_EQ(AppsIdentifiersState::CreateInstanceFromSavedData()->CodeVersion(), 4);
    EXPECT_THAT(TakeLines(), Not(Contains(warning))) << "it may be for a later version";

    // The stored file goes before the shipped one and would hide it.
    std::filesystem::remove(AppsIdentifiersState::LocalPath());
    Corvane::WriteFileAtomically(shipped / "svc-dynamic-links/appsidentifiersstate-2.json", list);
    EXPECT_EQ(AppsIdentifiersState::CreateInstanceFromSavedData()->CodeVersion(), 4);
    EXPECT_THAT(TakeLines(), Contains(warning));
}

TEST_F(RegistryTest, WithoutADataFolderANewListIsUsedAndNotKept) {
    // With no folder at all, the list is used from memory. This differs from a folder that exists
    // but cannot be written, where the new list is rejected.
    Corvane::ThisDevice().dataFolder.clear();
    server.Put(path, RegistryOf("a", 2));
    Registry();
    Announce({{"ztk_ai_configVersion", "2"}});
    Settle();
    EXPECT_TRUE(Registry().TryGetAppInfoByTag("a"));
    // A fresh read finds nothing stored and falls back to the shipped copy.
    EXPECT_TRUE(AppsIdentifiersState::CreateInstanceFromSavedData()->IsDefault());
}

TEST_F(RegistryTest, OneThatHasGoneHearsNeitherTheAnnouncementNorTheAnswer) {
    server.Put(path, RegistryOf("a", 2));
    Announce({{"ztk_ai_configVersion", "2"}});
    // Nobody keeps the result, so the controller is gone at the end of this statement, before a
    // frame could send its request.
    Services().Make<AppsIdentifiersController>();
    Settle();
    EXPECT_THAT(server.TakeRequests(), IsEmpty());

    auto registry = Services().Make<AppsIdentifiersController>();
    // One frame is enough to send the request; the controller is then dropped before the answer is
    // handled.
    world.Frame(0);
    registry = nullptr;
    Settle();
    EXPECT_THAT(server.TakeRequests(), SizeIs(1));
    // The answer belongs to a controller that no longer exists, so it must not be written either.
    EXPECT_EQ(Stored<AppsIdentifiersState>(), "");
    EXPECT_EQ(AppsIdentifiersController::instance(), nullptr);
}

TEST_F(RegistryTest, CountryListsComeTheSameWayAndLimitOrExclude) {
    // A list names the countries where an app is available; with UN in it, it names those where it
    // is not. So UN alone, as for b and g, excludes the app everywhere. Only the list of this
    // platform counts, which leaves a free, and the second entry for b does not lift the first.
    server.Put("app-config/release/appscountriesstate-1.json", R"({"_codeVersion": 4, "_apps": [
        {"_tag": "a", "_amazon": ["UN"]},          {"_tag": "b", "_google": ["UN"]},
        {"_tag": "c", "_google": ["UN", "DE"]},    {"_tag": "d", "_google": ["DE", "nowhere"]},
        {"_tag": "e", "_google": ["250"]},         {"_tag": "f", "_google": ["de"]},
        {"_tag": "g", "_google": ["UN", "UN"]},    {"_tag": "b"}]})");
    auto availability = Services().Make<AppAvailabilityService>();
    Announce({{"ztk_ac_configVersion", "4"}});
    Settle();

    using enum ZomaAppCountryCode;
    // 250 counts as FR, while nowhere and the lower-case de match no country. For a user in DE
    // that leaves a, d and h, the last of which is in no list. With UN as the user's country, all
    // but b and g are available, even f, whose list matches neither DE nor FR.
    for (auto [code, expected] : {std::pair{DE, "adh"}, {FR, "aceh"}, {UN, "acdefh"}}) {
        country.code = code;
        std::string available;
        for (const std::string& tag : Tags("abcdefgh"))
            if (availability->IsAppAvailableInUserCountry(tag)) available += tag;
        EXPECT_EQ(available, expected);
    }
    EXPECT_FALSE(availability->IsAppAvailableInUserCountry(""));
    EXPECT_THAT(TakeLines(), Contains("AppsCountriesStateLog: successfully updated from server (new version is 4)"));
    EXPECT_EQ(AppsCountriesState::CreateInstanceFromSavedData()->CodeVersion(), 4);
}

} // namespace Orvel::ToolKit::CrossPromotion
