#pragma once
#include "corvane/core/Fields.h"

#include <string>

namespace Orvel::ToolKit::CrossPromotion {

/// An app's place in a list of promotions.
struct TagInfo {
    FIELDS(TagInfo, tag, weight, deeplink)

    std::string tag{};
    double weight = 0; // it is shown only with more than 0
    std::string deeplink{};

    /// Throws OutOfRange, and changes nothing, for a weight below 0 or above 100.
    void SetWeight(double value) {
        if (value < 0 || value > 100)
            throw Corvane::OutOfRange("Weight must be in scope [0; 100]. Please, set a correct value.");
        weight = value;
    }
};

} // namespace Orvel::ToolKit::CrossPromotion
