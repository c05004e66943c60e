#pragma once
#include "cross_promo/service/FloatInterval.h"
#include "foundation/text/Enum.h"

#include <map>
#include <optional>
#include <vector>

/// Reads the small texts of remote values. What can't be read gives nothing, and never throws.
namespace Orvel::ToolKit::CrossPromotion::Parse {

/// "a = 1, b=2", without its blanks. Other pieces are passed over; of a key that comes twice, the last value counts.
std::map<std::string, std::string> String(std::string_view text);
/// True or False in any letter case, 1 or 0.
std::optional<bool> Bool(std::string_view text);
/// "1-3" or "2"; so there are no negative numbers.
std::optional<FloatInterval> Interval(std::string_view text);
/// By name or number.
template<class T> std::optional<T> Enum(std::string_view text) {
    try {
        return ConvertToEnum<T>(text);
    } catch (const Corvane::Error&) {
        return std::nullopt;
    }
}
/// The pieces look into the text.
std::vector<std::string_view> SplitWithoutEmptyEntries(std::string_view text, char separator);

} // namespace Orvel::ToolKit::CrossPromotion::Parse
