#pragma once
#include "services/cloud/CloudState.h"

namespace Orvel::ToolKit::Analytics {

/// Sets properties of the user when the cloud has started. No event is sent before all of these have ended, and none at
/// all if one fails.
class ICloudAnalyticsConfigurator {
public:
    virtual ~ICloudAnalyticsConfigurator() = default;
    virtual Corvane::Task<> InitializeCloudAnalytics(Cloud::CloudState serviceState) = 0;
};

} // namespace Orvel::ToolKit::Analytics
