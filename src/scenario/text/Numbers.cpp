/*
 * Writes numbers as text, reads them back, and draws one from a range. ParseInt and ParseFloat
 * share one template, which is given the reader for its type and passes two ends to the Draw of
 * that type. FloatFromText holds infinities and NaN against NumberText, so reading and writing
 * agree on their words.
 */
#include "scenario/text/Numbers.h"

#include "corvane/system/Format.h"
#include "corvane/system/Random.h"
#include "foundation/text/ConversionExtensions.h"

#include <climits>
#include <cmath>

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

static std::string GeneralText(double number, int digits) {
    if (!std::isfinite(number)) return Format("{0}", number);
    if (number == 0) return "0"; // never "-0", which would differ as a text
    // The longest text at 15 digits, such as -1.23456789012345E-300, has 22 characters, so it
    // fits.
    char text[32];
    char* end = std::to_chars(text, std::end(text), number, std::chars_format::general, digits).ptr;
    std::replace(text, end, 'e', 'E');
    return {text, end};
}

std::string NumberText(float number) { return GeneralText(number, 7); }
std::string NumberText(double number) { return GeneralText(number, 15); }

std::optional<float> FloatFromText(std::string_view text) {
    const std::optional<float> number = TryFromText<float>(text);
    if (number && !std::isfinite(*number) && Trim(text) != NumberText(*number)) return std::nullopt;
    return number;
}

static float Draw(float a, float b) { return Random::Range(a, b); }

/// The generator leaves out the end of a range, and there is no int after the largest.
static int Draw(int a, int b) {
    const auto [min, max] = std::minmax(a, b);
    if (max < INT_MAX) return Random::Range(min, max + 1);
    // Here max + 1 would overflow, so the range is drawn one lower and shifted back: 5 to INT_MAX
    // is drawn as 4 to INT_MAX - 1, plus 1.
    if (min > INT_MIN) return Random::Range(min - 1, max) + 1;
    // Only the full int range gets here. Its halves are equally large, so an even choice between
    // them favours neither, and both calls end in a branch above.
    return Random::Range(0, 2) ? Draw(INT_MIN, -1) : Draw(0, INT_MAX);
}

template<class T> static std::optional<T> Parse(std::string_view text, std::optional<T> (*read)(std::string_view)) {
    const std::size_t colon = text.find(':');
    const std::optional<T> a = read(text.substr(0, colon));
    if (!a || colon == text.npos) return a;
    const std::optional<T> b = read(text.substr(colon + 1));
    // "3:x" gives 3, while "x:3" has already given nothing.
    return b ? Draw(*a, *b) : a;
}

std::optional<int> ParseInt(std::string_view text) { return Parse(text, TryFromText<int>); }
std::optional<float> ParseFloat(std::string_view text) { return Parse(text, FloatFromText); }

} // namespace Orvel::ToolKit::Scenario
