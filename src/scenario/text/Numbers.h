#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Orvel::ToolKit::Scenario {

// Numbers as scripts read and write them, the same on every device.

/// With at most 7 digits, or 15 for a double: 2.5, 1E+16, -Infinity, NaN.
std::string NumberText(float number);
std::string NumberText(double number);
/// Reads those forms; other words, such as "inf", are no numbers.
std::optional<float> FloatFromText(std::string_view text);

/// A number, or one drawn from a range "a:b", both ends included. With a `b` that is no number it is `a`.
std::optional<int> ParseInt(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);
inline int ParseIntDefault(std::string_view text, int otherwise) { return ParseInt(text).value_or(otherwise); }
inline float ParseFloatDefault(std::string_view text, float otherwise) { return ParseFloat(text).value_or(otherwise); }

} // namespace Orvel::ToolKit::Scenario
