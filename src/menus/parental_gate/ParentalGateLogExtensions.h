#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit::StandardMenus {

/// Appends the line "--- text ---" to a record's text for the log, if asked after an empty one.
inline void AddHeading(std::string& builder, std::string_view text, bool prependLine = false) {
    builder.append(prependLine ? "\n--- " : "--- ").append(text).append(" ---\n");
}

} // namespace Orvel::ToolKit::StandardMenus
