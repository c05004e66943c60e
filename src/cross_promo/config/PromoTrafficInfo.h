#pragma once
#include "corvane/core/Fields.h"

#include <cstdint>
#include <string>

namespace Orvel::ToolKit::CrossPromotion {

/// Which app of the maker has sent the user to another, and when.
struct PromoTrafficInfo {
    FIELDS(PromoTrafficInfo, Tag, Date)

    std::string Tag{};
    std::int64_t Date = 0; // seconds since 1970, universal time
};

} // namespace Orvel::ToolKit::CrossPromotion
