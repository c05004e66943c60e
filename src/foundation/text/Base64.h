#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit {

/// One line in the standard alphabet, filled up with "=".
std::string ToBase64(std::string_view bytes);
/// The bytes again. Blanks and line breaks are passed over; throws for anything else that doesn't belong there, and for
/// a text that is cut short.
std::string FromBase64(std::string_view text);

} // namespace Orvel::ToolKit
