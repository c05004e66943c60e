#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit::Storage::HttpStatus {

inline constexpr int OK = 200, Created = 201, NoContent = 204, Unauthorized = 401, Forbidden = 403, NotFound = 404;

/// In one word, "NotFound"; empty for a code that has none.
std::string_view Name(int code);
/// That name, or else the code's digits.
std::string Text(int code);

} // namespace Orvel::ToolKit::Storage::HttpStatus
