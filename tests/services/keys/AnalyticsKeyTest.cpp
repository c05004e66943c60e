/*
 * Checks how analytics keys become texts and how texts become keys again. A key has three texts,
 * of which only the long one names the store. Parsing gives back an equal key where the text has
 * the right form; another text is kept whole and can't be altered.
 */
#include "services/keys/AnalyticsKey.h"

#include <gtest/gtest.h>

using namespace Orvel::ToolKit;

namespace {

TEST(AnalyticsKeyTest, ItsThreeTexts) {
    // The event text begins with "app" whatever the key's own prefix is, and a test or exp mark
    // comes after it instead of in front. Empty parts are written as "unknown", and
    // ZomaAppCountryCode(7) as its number.
    const struct {
        AnalyticsKey key;
        const char *configuration, *event, *whole;
    } cases[] = {
        {ZtkAnalyticsKey("ad", "x"), "ztk_ad_x", "app_ad_x", "ztk_all_ad_x"},
        {AppAnalyticsKey("gp", "open", "ama"), "app_gp_open", "app_gp_open", "app_ama_gp_open"},
        {ZtkAnalyticsKey("rw", "rate", true).MarkAsTest(), "test_ztk_rw_rate", "app_test_rw_rate",
         "test_ztk_goo_rw_rate"},
        {ZtkAnalyticsKey("ad", "x", false).MarkAsExperimental().SetStore(ZomaAppStore::apple), "exp_ztk_ad_x",
         "app_exp_ad_x", "exp_ztk_app_ad_x"},
        {ZtkAnalyticsKey("an", "go").SetCountry(ZomaAppCountryCode::US), "ztk_an_go_US", "app_an_go_US",
         "ztk_all_an_go_US"},
        {ZtkAnalyticsKey("an", "go", true).SetCountry(ZomaAppCountryCode(7)).SetStore(ZomaAppStore::huawei),
         "ztk_an_go_7", "app_an_go_7", "ztk_all_an_go_7"},
        {ZtkAnalyticsKey("", ""), "ztk_unknown_unknown", "app_unknown_unknown", "ztk_all_unknown_unknown"},
        {AnalyticsKey("mc", "ad", "x", ""), "mc_ad_x", "app_ad_x", "mc_unknown_ad_x"},
    };
    for (const auto& [key, configuration, event, whole] : cases) {
        EXPECT_EQ(key.ToString(), configuration);
        EXPECT_EQ(key.ToAnalyticsString(), event);
        EXPECT_EQ(key.ToLongString(), whole);
    }
}

TEST(AnalyticsKeyTest, TextsBecomeKeysAgain) {
    // Empty pieces between underscores are skipped, so "__ztk__ad_x_" reads like "ztk_ad_x". Of
    // four pieces the second is taken as the store: "ztk_ad_x_US" gives the store "ad" with "x"
    // and "US".
    const std::pair<const char*, AnalyticsKey> cases[] = {
        {"ztk_ad_x", ZtkAnalyticsKey("ad", "x")},
        {"__ztk__ad_x_", ZtkAnalyticsKey("ad", "x")},
        {"app_goo_rw_rateUs", AppAnalyticsKey("rw", "rateUs", true)},
        {"ztk_ad_x_US", ZtkAnalyticsKey("x", "US", "ad")}, // a country can't be told from a store
    };
    for (const auto& [text, key] : cases) EXPECT_EQ(AsAnalyticsKey(text), key) << text;
    // Both have the configuration text "ztk_ad_x", yet the store counts in the comparison.
    EXPECT_NE(ZtkAnalyticsKey("ad", "x"), ZtkAnalyticsKey("ad", "x", true));
}

TEST(AnalyticsKeyTest, OtherTextsStayAsTheyAre) {
    // Two pieces are too few and five too many, and the prefix must match in case.
    // "test_ztk_cp_icon" shows that the text of a marked key isn't read back as a key.
    for (const char* text : {"ztk_ad", "ZTK_ad_x", "sessionStart", "test_ztk_cp_icon", "ztk_a_b_c_d", "_", ""}) {
        AnalyticsKey key = AsAnalyticsKey(text);
        EXPECT_THROW(key.SetStore(), Corvane::NotSupported);
        EXPECT_THROW(key.MarkAsTest(), Corvane::NotSupported);
        EXPECT_EQ(key.ToString(), text);
        EXPECT_EQ(key.ToAnalyticsString(), text);
    }
}

} // namespace
