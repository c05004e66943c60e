#pragma once
#include "corvane/core/Task.h"

namespace Orvel::ToolKit::Analytics {

/// What has to happen before the attribution client sends events.
class IAttributionAnalyticsInitialize {
public:
    virtual ~IAttributionAnalyticsInitialize() = default;
    virtual Corvane::Task<> Initialize() = 0;
};

} // namespace Orvel::ToolKit::Analytics
