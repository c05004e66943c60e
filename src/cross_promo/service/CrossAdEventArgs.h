#pragma once
#include <string>

namespace Orvel::ToolKit::CrossPromotion {

/// Whose banner the gallery shows as it opens or closes.
struct CrossAdEventArgs {
    std::string ActualAppTag;
};

} // namespace Orvel::ToolKit::CrossPromotion
