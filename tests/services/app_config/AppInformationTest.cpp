/*
 * Checks how version texts become version numbers and bundle codes, and what comes out for texts
 * that are no version. The static functions take a text, while the member function reads
 * bundleVersion; the two ways to an asset bundle code differ in whether they carry.
 */
#include "services/app_config/AppInformation.h"

#include "corvane/EngineFixture.h"

namespace Orvel::ToolKit::App {
namespace {

using AppInformationTest = EngineTest;

TEST_F(AppInformationTest, ReadsAnyTextAsAVersion) {
    const struct {
        const char* text;
        Version version;
        // Some unreadable texts are dropped silently and others leave exactly one log line; the
        // flag is compared with the number of lines.
        bool isLogged = false;
    } cases[] = {{"1.2.3", {1, 2, 3, 1}},
                 {"0.5.1", {1, 5, 1, 1}},
                 {"3.04", {3, 4, 0, 1}},
                 {"2.0.7.9", {2, 0, 7, 9}},
                 {"2.0.7.0", {2, 0, 7, 1}},
                 {"", {}},
                 {"2.1-beta", {}},
                 {" 2.1", {}},
                 {"-2.1", {}},
                 {"2", {}, true},
                 {"2.", {}, true},
                 {"2..1", {}, true},
                 {"2,1.{3}", {}, true},
                 {"2.1.1.1.1", {}, true},
                 {"2.2147483648", {}, true}};
    for (const auto& each : cases) {
        EXPECT_EQ(AppInformation::GetAppVersion(each.text), each.version) << each.text;
        EXPECT_EQ(TakeLines().size(), each.isLogged) << each.text;
    }
}

// The code is first * 1000 + second * 100 + third. A third part of 100 or more becomes 0 and adds
// one to the second, and a second part of 10 or more does the same to the first: 1.9.100 becomes
// 1.10.0, then 2.0.0, so 2000. The excess is dropped, as 1.2.150 gives 1300. Signs are ignored,
// and an unreadable text gives 1000.
TEST_F(AppInformationTest, TheCodeOfATextCarries) {
    const std::pair<const char*, std::int64_t> cases[] = {{"1.2.3", 1203},
                                                          {"1.2.150", 1300},
                                                          {"1.10.5", 2005},
                                                          {"1.9.100", 2000},
                                                          {"0.5.1", 501},
                                                          {"-2.-1. 3", 2103},
                                                          {"2.1.3.x", 2103},
                                                          {"2.1", 1000},
                                                          {"2.1.x", 1000},
                                                          {"2.1.1.1.1", 1000},
                                                          {"", 1000},
                                                          {"2.1.99999999999", 1000},
                                                          {"-2147483648.2147483647.100", 2147483649000}};
    for (auto [text, code] : cases) EXPECT_EQ(AppInformation::GetAssetBundleCode(text), code) << text;
}

// Here nothing carries: 1000 + 200 + 150 = 1350. The app's code is that sum times 1000 plus the
// fourth part, so four parts of INT_MAX give INT_MAX * 1'101'001, which needs 64 bits.
TEST_F(AppInformationTest, TheCodesOfAVersionAddUpWithoutOverflow) {
    AppInformation information;
    information.bundleVersion = "1.2.150";
    EXPECT_EQ(information.AssetBundleCode(), 1350);
    EXPECT_EQ(AppInformation::GetAppBundleCode("1.2.3.4"), 1'203'004);
    EXPECT_EQ(AppInformation::GetAppBundleCode("2147483647.2147483647.2147483647.2147483647"),
              2147483647ll * 1'101'001);
}

TEST_F(AppInformationTest, KeepsItsFirstTag) {
    AppInformation information;
    // Empty tags are passed over, and once a tag is set a later one does not replace it.
    for (const char* tag : {"", "farm", "zoo", ""}) information.UpdateAppTag(tag);
    EXPECT_EQ(information.appTag, "farm");
}

} // namespace
} // namespace Orvel::ToolKit::App
