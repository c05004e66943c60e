/*
 * Covers which apps a promotion shows, in which order and from which bundle. A stored state holds
 * ordered lists by user type and language. These are joined with the bundles, checked against
 * registry, country and installed apps, and kept in a cache. Most tests store the JSON, ask the
 * provider's config and compare the letters of the tags; others build single entries to check
 * their validity, versions and names.
 */
#include "cross_promo/config/ListsFixture.h"

#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::CrossPromotion {

using namespace testing;

class CrossPromoConfigTest : public ListsTest {
protected:
    // Only the version and the icon code matter to the tests; the banner code 2-1 shows up again
    // in the expected name of a banner.
    static AppBundleVersionInfo Version(std::string appVersion, std::string icon = "1-1") {
        return {.appVersion = appVersion, .icoBundleCode = icon, .bannerBundleCode = "2-1", .languages = {en}};
    }
};

// Of abcdeaf only a and f can be shown: b has a 0, c is installed, d is for FR alone, e has no
// bundle, and the second a is a repeat. The plain list of tags leaves out only e and the repeat,
// as it does not look at the user.
TEST_F(CrossPromoConfigTest, OnlyWhatTheUserCanGetIsShownButAllUsableAppsAreListed) {
    Promote("abcdeaf", {1, 0, 1, 1, 1, 1, 1});
    Store<BundlesConfig>(BundlesOf("abcdf"));
    Store<AppsCountriesState>(R"({"_apps": [{"_tag": "d", "_google": ["FR"]}]})");
    Install("c");

    EXPECT_EQ(Letters(Promos().GetValidTags(en)), "af");
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "af");
    EXPECT_EQ(Letters(Promos().GetPromoTagsListForLanguage(en)), "abcdf");
    EXPECT_EQ(Letters(Promos().GetBundles(ZomaAppUILang::ja)), "") << "no bundle has that language";
    EXPECT_EQ(Promos().GetBannerBundleName("a", en), "google-prefab-a-banner-2-1-en");
    EXPECT_EQ(Promos().GetBannerBundleName("e", en), "");

    // Replaces c as the installed app. The cached answer stays af until it is cleared, and then
    // becomes cf, since c can be had again and a cannot.
    Install("a");
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "af");
    Services().Resolve<CrossPromoConfigCache>().Clear(en);
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "cf");
}

TEST_F(CrossPromoConfigTest, ALanguageWithoutAListGetsACopyOfTheStandardOneWhichIsSavedWithTheNextChange) {
    Promote("ab");
    // For the user type 0 there are lists for ru and none but not for en. The list for none serves
    // as the standard one.
    Store<CrossPromoConfig>(R"({"priorities": [{"userType": 1}, {"userType": 0, "languages": [
        {"language": 2, "tags": [{"tag": "b", "weight": 1}]},
        {"language": 0, "tags": [{"tag": "a", "weight": 1, "deeplink": "a://"}, {"tag": "b", "weight": 2}]}]}],
        "inappPriorities": [{"language": 1, "tags": [{"tag": "b"}]}]})");
    EXPECT_EQ(Letters(Promos().GetPromoTagsListForLanguage(ZomaAppUILang::ru)), "b");
    EXPECT_EQ(Letters(Promos().GetPromoTagsListForLanguage(en)), "ab");
    EXPECT_EQ(Letters(Promos().GetInAppTagsListForLanguage(en)), "b");
    // The in-app lists have no such fallback: without an entry for the language there is nothing.
    EXPECT_EQ(Letters(Promos().GetInAppTagsListForLanguage(ZomaAppUILang::ru)), "");
    // Asking for en has not added its copy to the state. That waits for a real change.
    EXPECT_THAT(Promos().CurrentUserTypeList().languages, SizeIs(2));

    // Opening the store for a moves it to the end of the list for en and saves the state.
    Provider().OnStoreOpened(*Registry().TryGetAppInfoByTag("a"), en);
    const Json lists = Json::parse(Stored<CrossPromoConfig>())["priorities"][1]["languages"];
    ASSERT_EQ(lists.size(), 3u);
    // The standard list still starts with a, so the change went to the copy. In the copy b leads
    // with its weight of 2, and a has kept its weight and deeplink.
    EXPECT_EQ(lists[1]["tags"][0]["tag"], "a");
    EXPECT_EQ(lists[2], Json::parse(R"({"language": 1, "tags": [
        {"tag": "b", "weight": 2, "deeplink": ""}, {"tag": "a", "weight": 1, "deeplink": "a://"}]})"));
}

TEST_F(CrossPromoConfigTest, AStateThatLacksListsFallsBackOrPromotesNothing) {
    const struct {
        // The state as stored, the apps then shown, and a part of a line that must be logged.
        const char *state, *shown, *line;
    } cases[] = {
        {R"({"priorities": [{"userType": 1, "languages": [{"tags": [{"tag": "a", "weight": 1}]}]}]})", "a",
         "Can't find UserTypeList for user: NotPaying. Using the first one present: PayingInThisApp"},
        {R"({"priorities": [{"languages": [{"language": 2, "tags": [{"tag": "a", "weight": 1}]}]}]})", "",
         "couldn't find a priority list entry for the 'none' language"},
        {"{}", "", "Initialise v 0"},
    };
    Promote("a");
    for (const auto& each : cases) {
        Store<CrossPromoConfig>(each.state);
        auto provider = Services().Make<CrossPromoConfigProvider>();
        // Changing and saving must also work on a state without a fitting list. It comes before
        // the check, so what is shown is the outcome after it.
        provider->OnStoreOpened(*Registry().TryGetAppInfoByTag("a"), en);
        EXPECT_EQ(Letters(provider->PromoConfig().GetBundles(en)), each.shown);
        EXPECT_THAT(TakeLines(), Contains(HasSubstr(each.line)));
    }
    // Of the three cases only one logs an error; the other two leave plain lines.
    EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(CrossPromoConfigTest, AnEntryThatCannotBeShownSaysWhyOnce) {
    // This registry gives a different reason for each tag: apple has no package for this platform,
    // twin has the running app as an alias, and former has become the running app. The last two
    // are left out without an error.
    StoreRegistry(R"({"_identifiers": [{"_tag": "a", "_googlePackageName": "com.a"}, {"_tag": "apple", "_appleId": "1"},
        {"_tag": "twin", "_aliases": ["yumbalo"]}, {"_tag": "former", "_currentTag": "yumbalo"}]})");
    Registry();
    const struct {
        AppBundleInfo entry;
        bool isValid;
        const char* line = nullptr;
    } cases[] = {
        {{"a", {Version("1.0.0", "7-1")}}, true},
        {{"a", {Version("1.0.0", "7--2")}}, true},
        {{"a", {Version("1.0.0", "7-3")}}, false, "Icon bundle revision is not supported"},
        {{"a", {Version("1.0.0", "1")}}, false, "Icon bundle revision is not supported"},
        {{"a", {Version("1.0.0", "")}}, false, "this entry is unusable: appTag = a"},
        {{"a", {Version("2.0.0")}}, false, "this entry is unusable"},
        {{"", {Version("1.0.0")}}, false, "this entry is unusable"},
        {{"b", {Version("1.0.0")}}, false, "does not contain this entry: appTag = b"},
        {{"apple", {Version("1.0.0")}}, false, "does not support current platform"},
        {{"twin", {Version("1.0.0")}}, false},
        {{"former", {Version("1.0.0")}}, false},
    };
    for (const auto& [entry, isValid, line] : cases) {
        SCOPED_TRACE(entry.AppTag() + " " + entry.IcoBundleCode());
        EXPECT_EQ(entry.ItemIsValid(), isValid);
        // Asked twice on purpose. The answer must stay the same, but the error may come only once.
        EXPECT_EQ(entry.ItemIsValid(), isValid);
        if (line) EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(line)));
        EXPECT_THAT(TakeErrors(), IsEmpty());
    }
}

// Versions are compared number by number, so 1.10.0 is newer than 1.9.0 and equal to 1.010.0, of
// which the earlier one wins. An entry of two numbers is passed over here, and a running version
// that cannot be parsed counts as 0.0.0, which fits an entry of 0.0.0 but not 0.0.1.
TEST_F(CrossPromoConfigTest, TheNewestBundlesThatAreNotNewerThanTheAppAreActive) {
    const struct {
        const char* running;
        Texts listed;
        const char* active; // its place
        const char* line = nullptr;
    } cases[] = {
        {"1.3.5", {"1.4.0", "1.2.0", "1.1.9"}, "1"},
        {"1.10.0", {"1.9.0", "1.10.0", "1.010.0"}, "1"},
        {"1.3.5", {"1.3"}, ""},
        {"1.3", {"1.2.9", "1.3.0"}, "0"},
        {"1.3.5.9.9", {"1.3.5", "1.3.5.0"}, "0"},
        {"1.3.5", {"1.-1.0", "1.0.0"}, "1", "appVersion 1.-1.0 for a could not be parsed"},
        {"1.3.5.beta", {"0.0.0", "0.0.1"}, "0", "GetAppVersion() (1.3.5.beta) cannot be parsed"},
        {"7", {"0.0.1"}, "", "cannot be parsed"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.running);
        Relaunch();
        Corvane::ThisDevice().version = each.running;
        std::vector<AppBundleVersionInfo> versions;
        // Each version gets its place in the list as icon code, so the code that comes back tells
        // which one was chosen.
        for (const std::string& text : each.listed) versions.push_back(Version(text, std::to_string(versions.size())));
        EXPECT_EQ(AppBundleInfo("a", versions).IcoBundleCode(), each.active);
        if (each.line) EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(each.line)));
        EXPECT_THAT(TakeErrors(), IsEmpty());
    }

    // An entry with two numbers is reported only in a development build; the same entry among the
    // cases above gave no error.
    Corvane::ThisDevice().isDevelopmentBuild = true;
    AppBundleInfo("a", {Version("1.3")}).ActiveVersion();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("appVersion 1.3  for a contains less than 3 numbers")));
}

TEST_F(CrossPromoConfigTest, NamesOfBundlesAreInLowerCase) {
    const AppBundleInfo app("Kite", {Version("1.0.0", "V7-1")});
    // The tag, the code and the language all change, from Kite, V7-1 and enGB.
    EXPECT_EQ(app.GetIconAssetBundleName(ZomaAppUILang::enGB), "google-prefab-kite-ico-v7-1-engb");
}

TEST_F(CrossPromoConfigTest, TheFirstListOfALanguageStaysButForWhatIsInstalledSince) {
    Promote("abcd", {0});
    Store<AppsCountriesState>(R"({"_apps": [{"_tag": "d", "_google": ["FR"]}]})");
    Install("c");
    auto& lists = Services().Resolve<AppBundleProvider>();
    // The first call fixes the list as ab, because c is installed and d is not to be had in this
    // country.
    EXPECT_EQ(Letters(lists.GetInAppBanners(en)), "ab");

    Install("a");
    country.code = ZomaAppCountryCode::FR;
    // The kept list is only filtered: a drops out now that it is installed, but d is not added
    // although the country would allow it.
    EXPECT_EQ(Letters(lists.GetInAppBanners(en)), "b");
    // Asked for here for the first time, so this list is built under the new conditions and has c
    // and d.
    EXPECT_EQ(Letters(lists.GetCrossPromos(en)), "bcd");
    Install("");
    // With a off the device again it returns to the list that once held it, but not to the other
    // one, which was built without it.
    EXPECT_EQ(Letters(lists.GetInAppBanners(en)), "ab");
    EXPECT_EQ(Letters(lists.GetCrossPromos(en)), "bcd");
}

} // namespace Orvel::ToolKit::CrossPromotion
