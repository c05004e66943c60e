#pragma once
#include "services/analytics/attribution/IAttributionAnalyticsInitialize.h"

namespace Orvel::Yumbalo {

/// Keeps the toolkit from starting the attribution service: when that happens is the game's own matter.
class NullAttributionToolKitInitialize final : public ToolKit::Analytics::IAttributionAnalyticsInitialize {
public:
    Corvane::Task<> Initialize() override { return {}; }
};

} // namespace Orvel::Yumbalo
