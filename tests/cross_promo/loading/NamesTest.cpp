/*
 * Checks the plain functions that take bundle names apart, build other names from them, and turn
 * storage addresses and server errors into short labels. Most tests are tables that pair an input
 * with its expected result, including broken input, for which the functions return empty text,
 * none, -1 or Unknown instead of failing. The label tests also depend on the launched app's
 * account, brand and network state.
 */
#include "cross_promo/loading/CrossStorageUtils.h"
#include "cross_promo/loading/StringUtils.h"
#include "services/app_config/AppConfig.h"
#include "services/app_config/AppFixture.h"
#include "services/app_config/PrjSettings.h"

using namespace Corvane;

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace StringUtils;
using namespace CrossStorageUtils;
using enum ZomaAppUILang;

TEST(StringUtilsTest, ANameTellsItsPartsAndAnyOtherTextWhatItCan) {
    const struct {
        // The first "ico" in the text ends the tag, even inside a word: "icon-ico" gives an empty
        // tag, and the code begins after the next character, as "-ico-3-1". A tag may contain a
        // dash of its own, as in a-b.
        const char *name, *tag, *tagAndType, *code;
        // The second non-empty part of the code: 7--2-x gives 2 and -ico-3-1 gives 3. A part that
        // is no number gives 0, as in 7-x, and a missing one gives -1.
        int revision;
        // Taken from the last part regardless of case. An unknown one such as xx gives none but is
        // still cut off the code.
        ZomaAppUILang language;
    } cases[] = {{"google-prefab-abc-ico-3-1-en", "abc", "abc-ico", "3-1", 1, en},
                 {"google-prefab-a-b-banner-7--2-x-zhtw.bundle", "a-b", "a-b-banner", "7--2-x", 2, zhTW},
                 {"abc-ico-7-x-xx", "abc", "abc-ico", "7-x", 0, none},
                 {"google-prefab-abc-ico-7-EN", "abc", "abc-ico", "7", -1, en},
                 {"google-prefab-abc-ico-en", "abc", "abc-ico", "", -1, en},
                 {"google-prefab-icon-ico-3-1-en", "", "ico", "-ico-3-1", 3, en},
                 {"ico-prefab-abc", "", "", "prefab", -1, none},
                 {"prefab-abc", "abc", "abc", "", -1, none},
                 {"ico", "", "ico", "", -1, none},
                 {"", "", "", "", -1, none}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        EXPECT_EQ(GetAppTag(one.name), one.tag);
        EXPECT_EQ(GetAppTagAndBundleType(one.name), one.tagAndType);
        EXPECT_EQ(GetBundleVersion(one.name), one.code);
        EXPECT_EQ(GetBundleRevisionFromBundleName(one.name), one.revision);
        EXPECT_EQ(GetLangFromBundleName(one.name), one.language);
    }
}

TEST(StringUtilsTest, OtherNamesFollowFromIt) {
    // The tag occurs twice, so the replacements below must change both places.
    const char* name = "google-prefab-abc-ico-abc-1-engb";
    EXPECT_EQ(GetBundleLoaderGameObjectName(name), "cp_loader_abc-ico-engb");
    EXPECT_EQ(GetAnalyticsBundleName(name), "abc-ico-abc-1-engb");
    EXPECT_EQ(GetBundleNameWithoutAppTag(name), "google-prefab-#-ico-#-1-engb");
    // The new tag contains the old one, so text already replaced must not be searched again.
    EXPECT_EQ(GetBundleNameWithAppTag(name, "abcabc"), "google-prefab-abcabc-ico-abcabc-1-engb");
    // Without a tag there is nothing to replace, and the name comes back unchanged.
    EXPECT_EQ(GetBundleNameWithoutAppTag("prefab-ico"), "prefab-ico");
    EXPECT_EQ(GetBannerObjName("abc", ptBR), "abc-banner-ptbr");
}

using CrossStorageUtilsTest = App::AppTest;

TEST_F(CrossStorageUtilsTest, ALabelHasTheRegionAndTheBeginningOfTheAccount) {
    Launch();
    WriteContent("settings/PrjSettings.json", R"({"brand": "LUMORA"})");
    App::PrjSettings& project = App::PrjSettings::Load();
    const std::string own =
        "https://storage.gra.cloud.example/v1/AUTH_" + App::AppConfig::ObjectStorageAccount() + "/K3D";
    // Region and account are cut to five characters: northwest becomes north, and the long account
    // 01234. The app's own account is shown by a name instead. A label needs a scheme, a host, a
    // non-empty account with a slash after it, and no space; otherwise it is Unknown.
    const std::pair<std::string, const char*> cases[] = {
        {own, "OBJ_gra_Orvel"},
        {"https://storage.gra.cloud.example/v1/AUTH_0123456789abcdef/K3D/a", "OBJ_gra_01234"},
        {"https://storage.northwest.cloud.example/AUTH_ab/", "OBJ_north_ab"},
        {"https://a.cloud.storage.b/AUTH_x/", "OBJ_b/_x"},
        {"http://127.0.0.1:80/v1/AUTH_x/", "OBJ_127.0_x"},
        {"https://AUTH_x/", "Unknown"},
        {"storage.gra/AUTH_x/", "Unknown"},
        {"https://host/AUTH_/K3D/", "Unknown"},
        {"https://host/AUTH_x", "Unknown"},
        {"https://host/AUTH_x/a b", "Unknown"},
        {"https://host/v1/", "Unknown"},
        {"", "Unknown"}};
    for (const auto& [url, label] : cases) EXPECT_EQ(GetStorageTypeFromUrl(url), label) << url;

    // Changes the loaded settings in place, and the same address now gets the other brand's name.
    project.brand = App::ZomaAppBrand::QUISTARO;
    EXPECT_EQ(GetStorageTypeFromUrl(own), "OBJ_gra_Sovanto");
}

TEST_F(CrossStorageUtilsTest, AReasonIsTheNetworkElseTheStatusElseTheMessage) {
    // The status has a known name, so the message about the empty body is ignored. 299 has none,
    // so there the message decides.
    EXPECT_EQ(ParseErrorFromServerResponse(404, "Response has empty body"), "404NotFound");
    EXPECT_EQ(ParseErrorFromServerResponse(299, "Response has empty body"), "299EmptyResponceBody");
    EXPECT_EQ(ParseErrorFromServerResponse(0, "Failed. Exception message: none"), "0Exception");
    EXPECT_EQ(ParseErrorFromServerResponse(0, "Response failed with status: 0"), "0UnidentifiedError");
    EXPECT_EQ(ParseErrorFromServerResponse(599, ""), "599Unknown");
    // A missing network outranks even a known status, though the number stays in front.
    ThisDevice().reachability = Reachability::None;
    EXPECT_EQ(ParseErrorFromServerResponse(404, ""), "404NoInternet");
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
