#pragma once
#include "ads/service/IAdService.h"

namespace Orvel::Yumbalo {

/// Nothing in this game switches all ads off; the settings say which formats there are.
struct AdServiceStatus final : Ads::IAdServiceStatus {
    bool IsEnabled() const override { return true; }
};

} // namespace Orvel::Yumbalo
