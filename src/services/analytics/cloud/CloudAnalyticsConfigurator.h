#pragma once
#include "services/analytics/cloud/ICloudAnalyticsConfigurator.h"
#include "services/analytics/ids/IAnalyticsId.h"
#include "services/analytics/usage/FirstOpenTime.h"

namespace Orvel::ToolKit::Analytics {

/// Tells the cloud whether this is a development build, when it was first opened, and the maker's id.
class CloudAnalyticsConfigurator final : public ICloudAnalyticsConfigurator {
public:
    CloudAnalyticsConfigurator(Cloud::ICloud& cloud,
                               Corvane::Named<"analytics_id_orvel", IAnalyticsId> orvelAnalyticsId,
                               IFirstOpenTime& firstOpenTime)
        : cloud(cloud),
          orvelAnalyticsId(*orvelAnalyticsId),
          firstOpenTime(firstOpenTime) {}

    Corvane::Task<> InitializeCloudAnalytics(Cloud::CloudState serviceState) override;

private:
    Cloud::ICloud& cloud;
    IAnalyticsId& orvelAnalyticsId;
    IFirstOpenTime& firstOpenTime;
};

} // namespace Orvel::ToolKit::Analytics
