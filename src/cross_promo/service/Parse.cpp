/*
 * Splits short setting texts into pairs, switches and ranges. String and Interval cut at
 * separators and drop empty pieces; a switch or range that can't be read comes back as an empty
 * optional.
 */
#include "cross_promo/service/Parse.h"

#include "foundation/text/ConversionExtensions.h"
#include "foundation/text/StringExtensions.h"

namespace Orvel::ToolKit::CrossPromotion::Parse {

static std::string WithoutBlanks(std::string_view text) {
    std::string kept(text);
    std::erase(kept, ' ');
    return kept;
}

std::map<std::string, std::string> String(std::string_view text) {
    std::map<std::string, std::string> values;
    for (std::string_view piece : SplitWithoutEmptyEntries(text, ',')) {
        const auto parts = SplitWithoutEmptyEntries(piece, '=');
        // "a=" gives one part and "a=1=2" three, so both are passed over.
        if (parts.size() == 2) values[WithoutBlanks(parts[0])] = WithoutBlanks(parts[1]);
    }
    return values;
}

std::optional<bool> Bool(std::string_view text) {
    const std::optional<int> number = TryFromText<int>(text);
    // A 2, or a text that is no number, goes on to be read as a word.
    if (number == 0 || number == 1) return number == 1;
    return TryFromText<bool>(text);
}

std::optional<FloatInterval> Interval(std::string_view text) {
    const auto pieces = SplitWithoutEmptyEntries(text, '-');
    if (pieces.empty() || pieces.size() > 2) return std::nullopt;
    // For "2", front and back are the same piece, so both ends are 2.
    const auto first = TryFromText<float>(pieces.front()), last = TryFromText<float>(pieces.back());
    if (!first || !last) return std::nullopt;
    return FloatInterval(*first, *last);
}

std::vector<std::string_view> SplitWithoutEmptyEntries(std::string_view text, char separator) {
    std::vector<std::string_view> pieces = Split(text, separator);
    std::erase(pieces, "");
    return pieces;
}

} // namespace Orvel::ToolKit::CrossPromotion::Parse
