/*
 * Checks how languages, platforms and stores are converted between the app's enumerations, text
 * tags and the framework's values. There are two ways from a tag to a language: one wants the
 * exact tag and otherwise returns the caller's default, the other takes a device's tag and goes by
 * its language, script or region.
 */
#include "foundation/enums/EnumExtensions.h"

#include "corvane/core/Log.h"
#include "foundation/enums/ZomaAppCountryCode.h"
#include "foundation/text/Enum.h"

#include <gmock/gmock.h>

namespace Orvel::ToolKit {
namespace {

using enum ZomaAppUILang;

TEST(Languages, HaveTagsThatLeadBack) {
    // The value none is left out because it shares the tag "en" with a real language and so can't
    // lead back to itself.
    for (ZomaAppUILang language : Enum<ZomaAppUILang>::Values())
        if (language != none) EXPECT_EQ(ConvertBCP47TagToZomaAppLanguage(ToBCP47Tag(language), none), language);

    EXPECT_EQ(ToBCP47Tag(none), "en");
    EXPECT_EQ(ToBCP47Tag(zhTW), "zh-TW");
    EXPECT_EQ(ToBCP47Tag(ZomaAppUILang(77)), "");
    EXPECT_EQ(ToXCodeLocalIdentifier(zh), "zh_CN");
    EXPECT_EQ(ToISO639_1(none), "uni");
    EXPECT_EQ(ToISO639_1(enGB), "enGB");
}

TEST(Languages, OfUnknownTagsAreTheDefault) {
    int lines = 0;
    // An empty tag gives the default silently, while an unknown one also logs a line. The tags are
    // compared with their case, so "en-gb" is unknown and the count reaches two.
    auto former = Corvane::SetLogHandler([&](Corvane::LogLevel, const std::string&) { ++lines; });
    EXPECT_EQ(ConvertBCP47TagToZomaAppLanguage("", fr), fr);
    EXPECT_EQ(lines, 0);
    EXPECT_EQ(ConvertBCP47TagToZomaAppLanguage("fr-CA", de), de);
    EXPECT_EQ(ConvertBCP47TagToZomaAppLanguage("en-gb", de), de);
    EXPECT_EQ(lines, 2);
    // The handler refers to the local counter, so it must be gone before the test returns.
    Corvane::SetLogHandler(former);
}

TEST(Languages, FollowTheDevice) {
    struct {
        const char* device;
        // Belarusian is served in Russian. For Chinese the script outweighs the region:
        // "zh-Hans-HK" gives zh, "zh-Hant-HK" gives zhTW. Languages the app doesn't speak give
        // none.
        ZomaAppUILang spoken;
    } cases[] = {{"be-BY", ru}, {"uk", uk},      {"pt-BR", pt},        {"zh", zh},
                 {"zh-CN", zh}, {"zh-TW", zhTW}, {"zh-Hant-HK", zhTW}, {"zh-Hans-HK", zh},
                 {"nl", none},  {"hi-IN", none}, {"ms", none},         {"", none}};
    for (auto [device, spoken] : cases) EXPECT_EQ(ToZomaAppUILang(device), spoken) << device;
}

TEST(Platforms, OfTheFramework) {
    using Corvane::Platform;
    EXPECT_EQ(EnumExtensions::Platform(), ZomaAppPlatform::android);
    EXPECT_EQ(ToZomaAppPlatform(Platform::WindowsStoreArm), ZomaAppPlatform::wsa);
    EXPECT_EQ(ToZomaAppPlatform(Platform::Mac), ZomaAppPlatform::corvaneeditor);
    // Just std is replaced by the store of the platform; a store that was chosen stays, even apple
    // on Android.
    EXPECT_EQ(AutoDetect(ZomaAppStore::std), ZomaAppStore::google);
    EXPECT_EQ(AutoDetect(ZomaAppStore::apple), ZomaAppStore::apple);
}

} // namespace
} // namespace Orvel::ToolKit
