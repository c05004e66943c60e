/*
 * Fills in the fields of the shared Device and checks what the proxy tells about screen, disk,
 * apps and languages. Requests to open something end in an Opener bound into the world's
 * container, whose list of opened addresses the tests read back. On Platform::Other the proxy
 * answers with fixed values instead of the device's fields. The screen size is remembered per
 * world, so a changed density counts after a new world has begun.
 */
#include "foundation/device/SystemUtilitiesProxy.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Screen.h"
#include "corvane/platform/Opener.h"
#include "corvane/system/Device.h"

using namespace Corvane;
using namespace Orvel::ToolKit::SystemUtilitiesProxy;
using testing::ElementsAre;

namespace {

class SystemUtilitiesProxyTest : public EngineTest {
protected:
    // Members are initialised before the constructor's body runs, so the opener already exists
    // when it is bound, though it is declared further down.
    SystemUtilitiesProxyTest() { world.container->Bind<Opener>().FromInstance(opener); }

    Device& device = ThisDevice();
    Opener opener{""};
};

TEST_F(SystemUtilitiesProxyTest, ATabletIsAMobileDeviceWithALongDiagonalAtTheFirstLook) {
    // The diagonal is the root of 1080² + 1920², about 2203 pixels: 13.8 inches at 160 dots per
    // inch, 4.6 at 480.
    Screen::width = 1080, Screen::height = 1920;
    EXPECT_NEAR(ScreenSize(), 13.8, 0.05) << "at 160 dots per inch, since the screen doesn't tell";
    device.dotsPerInch = 480;
    // Still a tablet, because the 13.8 inches of the first look are kept; 480 dots per inch would
    // make it a phone. The platform, however, is looked at anew, as the television below shows.
    EXPECT_TRUE(IsTablet());
    device.platform = Platform::AppleTv;
    EXPECT_FALSE(IsTablet());

    device.platform = Platform::Android;
    EndWorld();
    // A fresh world drops the remembered size. The device isn't part of the world and keeps its
    // 480 dots per inch.
    ownWorld.emplace();
    EXPECT_NEAR(ScreenSize(), 4.6, 0.05);
    EXPECT_FALSE(IsTablet());
}

TEST_F(SystemUtilitiesProxyTest, OpensInstalledAppsOnly) {
    device.installedApps = {"com.orvel.farm_2"};
    OpenApp("com.orvel.farm_2", false);
    // This identifier is the beginning of an installed one, which isn't enough: the whole name has
    // to match. A refusal is logged and doesn't throw.
    OpenApp("com.orvel.farm", false);
    EXPECT_THAT(opener.Opened(), ElementsAre("android-app://com.orvel.farm_2"));
    EXPECT_THAT(TakeLines(), ElementsAre("opens android-app://com.orvel.farm_2",
                                         "SysUtilsProxy: OpenApp: can not open app: com.orvel.farm"));
}

TEST_F(SystemUtilitiesProxyTest, NoTextButAnInstalledAppsIdentifierReachesTheOpener) {
    device.installedApps = {"a.b"};
    // Each text differs from the installed "a.b" by something added, by its case or by being
    // empty. As the identifier becomes part of an address, anything but an exact match has to stop
    // before the opener.
    for (const char* text : {"", "--help", "a.b/https/evil.example", "a.b#Intent;end", "a.b?x=1", "a.b\n", "A.B"}) {
        EXPECT_FALSE(AppIsInstalled(text)) << text;
        OpenApp(text, false);
    }
    EXPECT_THAT(opener.Opened(), ElementsAre());
}

TEST_F(SystemUtilitiesProxyTest, AtTheDeskTheDeviceIsNotAsked) {
    device.isTelevision = true;
    device.installedApps = {"a.b"};
    device.dotsPerInch = 96;
    EXPECT_TRUE(IsTV());
    EXPECT_EQ(Dpi(), 96);

    device.platform = Platform::Other;
    EXPECT_FALSE(IsTV() || AppIsInstalled("a.b"));
    EXPECT_EQ(Dpi(), 160);
    // This is 100 * 1024 * 1024 bytes.
    EXPECT_EQ(FreeDiskSpace(), 104857600);
    // Here the first language of the caller's list is the answer.
    EXPECT_EQ(GetNativePreferredAppLanguage({"de", "en"}), "de");
    // With true nothing is opened, so just the second address shows up in the list below. It is
    // passed on as it stands, without the android-app prefix.
    OpenApp("farm://checked", true);
    OpenApp("farm://start", false);
    EXPECT_THAT(opener.Opened(), ElementsAre("farm://start"));
}

TEST_F(SystemUtilitiesProxyTest, TellsThePreferredLanguageAsItsVersionOfTheSystemDoes) {
    // From level 24 on, the first device language that the app also has is told, so "de-AT" passes
    // "nl-NL"; level 23 tells the first one regardless. If none fits, the first is told as well.
    // "zh-Hans-CN" is passed over because the app's zh-TW goes with the traditional script. Level
    // 20 leaves the script out, giving "zh-HK", and the extension in "de-u-co-phonebk" is dropped.
    // A tag without a language gives an empty text.
    const struct {
        int apiLevel;
        std::vector<std::string> languages;
        const char* told;
    } cases[] = {{24, {"nl-NL", "de-AT", "en"}, "de-AT"},
                 {23, {"nl-NL", "de-AT"}, "nl-NL"},
                 {34, {"nl", "sv"}, "nl"},
                 {34, {"zh-Hans-CN", "zh-Hant-HK"}, "zh-Hant-HK"},
                 {21, {"zh-Hant-HK"}, "zh-Hant-HK"},
                 {20, {"zh-Hant-HK"}, "zh-HK"},
                 {34, {"de-u-co-phonebk"}, "de"},
                 {34, {"es-419"}, "es-419"},
                 {34, {"-US"}, ""},
                 {34, {""}, ""},
                 {34, {}, ""}};
    for (const auto& each : cases) {
        device.apiLevel = each.apiLevel;
        device.languages = each.languages;
        EXPECT_EQ(GetNativePreferredAppLanguage({"en", "de", "zh-TW"}), each.told);
    }
}

TEST_F(SystemUtilitiesProxyTest, FallsBackOnTheNearestLanguage) {
    // Plain "pt" and "PT-AO" go to pt-BR although pt-PT stands earlier in the list, so order alone
    // doesn't decide, nor does case. The Chinese tags with script and region lead to zh-CN and
    // zh-TW even though the list holds neither; with one of the two missing the answer is "en".
    const std::pair<const char*, const char*> cases[] = {
        {"pt-PT", "pt-PT"}, {"pt", "pt-BR"},         {"PT-AO", "pt-BR"},      {"de-AT", "de"}, {"fr-CA", "en"},
        {"", "en"},         {"zh-Hans-CN", "zh-CN"}, {"zh-Hant-TW", "zh-TW"}, {"zh-HK", "en"}, {"zh-Hant", "en"},
        {"-AT", "en"}};
    for (auto [chosen, nearest] : cases)
        EXPECT_EQ(ApplyLanguageFallbackLogic(chosen, {"en", "de", "pt-PT", "pt-BR"}), nearest) << chosen;
    EXPECT_THROW(ApplyLanguageFallbackLogic("en", {}), OutOfRange);
}

} // namespace
