#pragma once
#include <cstdint>
#include <string>
#include <vector>

/// What the device is, and which other apps it has. On a platform that the toolkit doesn't know, the answers are those
/// of a developer's desk: 100 MiB, no API level, no television, no apps, the first language. Main thread only.
namespace Orvel::ToolKit::SystemUtilitiesProxy {

std::int64_t FreeDiskSpace(); // bytes
int ApiLevel();
/// 160 when the screen doesn't tell.
float Dpi();
/// The diagonal in inches, as it was when somebody first asked.
float ScreenSize();
bool IsTablet();
bool IsTV();

/// By its identifier, such as "com.orvel.yumbalo".
bool AppIsInstalled(const std::string& urlApp);
/// Starts an installed app, or logs that it can't. At the desk it opens `urlApp` as a link, unless asked to check.
void OpenApp(const std::string& urlApp, bool checkIsInstalled);

/// The first of the user's languages that one of these tags speaks, else the user's favourite, in the device's own
/// words ("zh-Hant-HK"); empty when the device names none.
std::string GetNativePreferredAppLanguage(const std::vector<std::string>& languageTags);
/// The supported tag that is nearest to the chosen one, else the first; throws when there is none. Chinese with script
/// and region is "zh-CN" or "zh-TW", supported or not.
std::string ApplyLanguageFallbackLogic(const std::string& chosenLanguage,
                                       const std::vector<std::string>& supportedLanguages);

} // namespace Orvel::ToolKit::SystemUtilitiesProxy
