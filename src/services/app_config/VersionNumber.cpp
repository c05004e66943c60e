/*
 * Splits a text at its points and turns each part into a number, with -1 for a part that can't be
 * read, so one check refuses unreadable and negative parts alike.
 */
#include "services/app_config/VersionNumber.h"

#include "foundation/text/ConversionExtensions.h"
#include "foundation/text/StringExtensions.h"

namespace Orvel::ToolKit::App {

std::optional<VersionNumber> ParseVersionNumber(std::string_view text) {
    VersionNumber version;
    for (std::string_view part : Split(text, '.')) version.push_back(TryFromText<int>(part).value_or(-1));
    // The size comes first because the minimum of an empty list is undefined. "1.x" gives {1, -1}
    // and is refused.
    if (version.size() < 2 || version.size() > 4 || std::ranges::min(version) < 0) return std::nullopt;
    return version;
}

} // namespace Orvel::ToolKit::App
