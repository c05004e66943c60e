/*
 * Reads version texts and packs versions into single numbers. GetAppVersion falls back to the
 * default Version instead of failing. The text overload of GetAssetBundleCode doesn't use it but
 * splits the text itself and carries by its own rule, so the two ways can give different codes for
 * one text.
 */
#include "services/app_config/AppInformation.h"

#include "corvane/core/Log.h"
#include "foundation/text/ConversionExtensions.h"
#include "foundation/text/StringExtensions.h"
#include "services/app_config/VersionNumber.h"

namespace Orvel::ToolKit::App {

/// Nothing unless each of the parts is a number.
static std::vector<int> Numbers(std::span<const std::string_view> parts) {
    std::vector<int> numbers;
    for (std::string_view part : parts) {
        const std::optional<int> number = TryFromText<int>(part);
        // One bad part discards them all, so an empty result tells the caller of a failure.
        if (!number) return {};
        numbers.push_back(*number);
    }
    return numbers;
}

std::string AppInformation::GetLowerInvariantPrefixBundleId() const { return ToLowerInvariant(prefixBundleId); }

Version AppInformation::GetAppVersion(std::string_view text) {
    constexpr const char* allowed = "0123456789{},."; // all that AppCommonConfig::BundleVersionPattern lets through
    // Text with other characters is turned away without a log line; only what passes here and
    // still can't be parsed is logged.
    if (text.empty() || text.find_first_not_of(allowed) != text.npos) return {};
    VersionNumber numbers = ParseVersionNumber(text).value_or(VersionNumber());
    if (numbers.empty()) {
        Corvane::Log(Corvane::LogLevel::Info, "VexoCommonUtils: GetAppVersion: version parsing error!");
        return {};
    }
    // Missing places become 0, and the last is then raised to 1: 2.5 gives 2.5.0.1.
    numbers.resize(4);
    return {std::max(1, numbers[0]), numbers[1], numbers[2], std::max(1, numbers[3])};
}

std::int64_t AppInformation::GetAppBundleCode(Version version) {
    return GetAssetBundleCode(version) * 1000 + version.revision;
}

std::int64_t AppInformation::GetAssetBundleCode(Version version) {
    // There is no carry to keep codes apart: 1.2.150 gives 1000 + 200 + 150 = 1350, the same as
    // 1.3.50.
    return std::int64_t(version.major) * 1000 + std::int64_t(version.minor) * 100 + version.build;
}

std::int64_t AppInformation::GetAssetBundleCode(std::string_view text) {
    constexpr std::int64_t ofNoVersion = 1000;
    const std::vector<std::string_view> parts = Split(text, '.');
    if (parts.size() != 3 && parts.size() != 4) return ofNoVersion;
    // A fourth part is not read, so it need not be a number.
    const std::vector<int> numbers = Numbers(std::span(parts).first(3));
    if (numbers.empty()) return ofNoVersion;

    // Widened before abs, since the lowest int has no positive counterpart in int.
    auto part = [&](std::size_t place) { return std::abs(std::int64_t(numbers[place])); };
    // The order matters, as the patch feeds the minor and the minor feeds the major. For 1.9.100
    // the patch of 100 makes the minor 10, which makes the major 2, and the code is 2000.
    const std::int64_t patch = part(2), minor = part(1) + (patch >= 100), major = part(0) + (minor >= 10);
    return major * 1000 + (minor < 10 ? minor * 100 : 0) + (patch < 100 ? patch : 0);
}

} // namespace Orvel::ToolKit::App
