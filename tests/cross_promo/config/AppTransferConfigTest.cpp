/*
 * Checks which apps the transfer banners may advertise and with which bundle. A list of tags is
 * chosen by user type and language, the bundles are narrowed to those the user can get, and an
 * app's version picks the banner code. Each test sets up a registry, the device and stored or
 * literal JSON, and then compares the tags, mostly written as one string of letters, together with
 * the lines logged on the way.
 */
#include "cross_promo/config/ListsFixture.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace testing;
using AppTransferConfigTest = ListsTest;

// In the JSON a userType of 1 is PayingInThisApp and 0 is NotPaying, which also holds if it is
// left out. A language of 0 is none, 1 is en and 2 is ru. The exact match is taken first; for a
// language the list for none comes next, and the first one present comes last. Each step away from
// the exact match logs a line.
TEST_F(AppTransferConfigTest, TheListIsThatOfTheUserAndTheLanguageOrTheNearestOne) {
    const struct {
        const char *users, *settings, *tags;
        UserType user = UserType::NotPaying;
        // The language expected to be detected when en is asked for, not the one asked for.
        ZomaAppUILang language = en;
        // Null means that no line about a missing user or language may appear.
        const char* warning = nullptr;
    } cases[] = {
        {R"({"userType": 1, "languages": [{"language": 1, "appTags": ["p"]}]},
            {"userType": 0, "languages": [{"language": 1, "appTags": ["n"]}]})",
         "{}", "p", UserType::PayingInThisApp},
        {R"({"userType": 1, "languages": [{"language": 1, "appTags": ["p"]}]},
            {"userType": 0, "languages": [{"language": 1, "appTags": ["n"]}]})",
         R"({"PayingUser": false})", "n", UserType::PayingInThisApp},
        {R"({"userType": 1, "languages": [{"language": 1, "appTags": ["p"]}]})", "{}", "p", UserType::NotPaying, en,
         "Can't find UserInfo for user: NotPaying. Using the first one present: PayingInThisApp"},
        {R"({"languages": [{"language": 2, "appTags": ["r"]}, {"language": 0, "appTags": ["s"]}]})", "{}", "s",
         UserType::NotPaying, ZomaAppUILang::none, "Can't find language: en. Using default language: none"},
        {R"({"languages": [{"language": 2, "appTags": ["r"]}, {"language": 3}]})", "{}", "r", UserType::NotPaying,
         ZomaAppUILang::ru, "Can't find language: en. Using the first one present: ru"},
        {"{}", "{}", "", UserType::NotPaying, ZomaAppUILang::none},
        {"", "{}", "", UserType::NotPaying, ZomaAppUILang::none},
        {R"({"languages": [{"language": 1, "appTags": ["a", "b", "c"]}]})", "{}", "abc"},
        {R"({"languages": [{"language": 1, "appTags": ["a", "b", "c"]}]})", R"({"InstalledApp": 0})", "ac"},
        {R"({"languages": [{"language": 1, "appTags": ["a", "b", "c"]}]})", R"({"InstalledApp": 2})", "bac"},
    };
    StoreRegistry(RegistryOf("abc"));
    // With b on the device the list abc shows the setting at work: untouched by default, ac for
    // InstalledApp 0, and bac for 2, which moves installed apps to the front.
    Install("b");
    for (const auto& each : cases) {
        SCOPED_TRACE(each.users + std::string(each.settings));
        Announce({{"ztk_cp_InterConfigSettings", R"({"Settings": )" + std::string(each.settings) + "}"}});
        // A container for each case, so that the settings are built after this case's announcement
        // and do not carry over from the one before.
        Corvane::Container launch(&Services());
        launch.Bind<Configuration::OptionsFactory>();
        launch.Bind<CPRemoteSettings>();
        auto config = AppTransferConfig::CreateFromString(R"({"users": [)" + std::string(each.users) + "]}", false);
        config->Initialize(each.user, launch.Resolve<CPRemoteSettings>(), Registry());

        EXPECT_EQ(Letters(config->GetTagsForLanguage(en)), each.tags);
        EXPECT_EQ(config->DetectAvailableLanguage(en), each.language);
        if (each.warning)
            EXPECT_THAT(TakeLines(), Contains(each.warning));
        else
            EXPECT_THAT(TakeLines(), Not(Contains(StartsWith("Can't find"))));
    }
}

// Of fbcdea only f and a remain, in the order of the bundles. The app b has no package for this
// platform, c is the running app under its alias, d is not in the registry, and e is offered in FR
// alone.
TEST_F(AppTransferConfigTest, BannersAreThoseOfOtherAppsThatTheUserCanGet) {
    StoreRegistry(R"({"_identifiers": [{"_tag": "a", "_googlePackageName": "com.a"}, {"_tag": "b"},
        {"_tag": "c", "_aliases": ["yumbalo"]}, {"_tag": "e", "_googlePackageName": "com.e"},
        {"_tag": "f", "_googlePackageName": "com.f"}]})");
    Store<AppTransferBundlesConfig>(BundlesOf("fbcdea"));
    Store<AppsCountriesState>(R"({"_apps": [{"_tag": "e", "_google": ["FR"]}]})");
    const AppTransferBundlesConfig& config = Provider().AppTransferBundlesConfig();

    EXPECT_EQ(Letters(config.GetBundlesForLanguage(en), &BundleInfo::appTag), "fa");
    // Leaving out c and e is normal and logs nothing. The unknown d gives two errors, one for the
    // registry and one for the platform.
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("platform: appTag = b"), EndsWith("this entry: appTag = d"),
                                          EndsWith("platform: appTag = d")));
    EXPECT_THAT(config.GetBundlesForLanguage(ZomaAppUILang::ja), IsEmpty());
    // The entries are checked anew at each call, so the same three errors come again even though
    // no bundle has this language.
    EXPECT_THAT(TakeErrors(), SizeIs(3));
}

// A version of two numbers is older than the same one with a zero added. So 1.3 gets first, as
// 1.3.0 is still ahead of it, and 1.3.5 gets second, which wins over third because it stands
// earlier among equals. The app at 1.2.9 is older than all the entries.
TEST_F(AppTransferConfigTest, TheCurrentBannerFollowsTheAppsVersionAndTwoNumbersWillDo) {
    const BundleInfo app{"a", {{"1.3", "first", {en}}, {"1.3.0", "second", {en}}, {"1.3.0", "third"}, {"2.0", "late"}}};
    for (auto [running, code] : {std::pair{"1.2.9", ""}, {"1.3", "first"}, {"1.3.5", "second"}, {"2.0.0.1", "late"}}) {
        Corvane::ThisDevice().version = running;
        EXPECT_EQ(app.BannerBundleCode(), code);
        // The language is looked up in the current entry only. The one for 2.0 lists no languages,
        // so en is lost again there.
        EXPECT_EQ(app.IsLanguageAvailable(en), std::string_view(running).starts_with("1.3"));
    }

    Corvane::ThisDevice().version = "1.2.3.4.5";
    // Five numbers cannot be parsed, so the app counts as 0.0.0. That is newer than 0.0 and older
    // than 0.0.1, which leaves oldest. The outer parentheses keep the commas within the braces
    // from splitting the macro's arguments.
    EXPECT_EQ((BundleInfo{"a", {{"1", "no"}, {"0.0", "oldest"}, {"0.0.1", "no"}}}.BannerBundleCode()), "oldest");
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("(1.2.3.4.5) cannot be parsed! Using default version (0.0.0)"),
                                          "BundleInfo: appVersion 1 for a could not be parsed"));
}

} // namespace Orvel::ToolKit::CrossPromotion
