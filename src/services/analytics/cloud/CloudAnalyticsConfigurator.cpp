/*
 * Sets the user properties in one go, without waiting for anything, while the client holds back
 * its SetInitialized.
 */
#include "services/analytics/cloud/CloudAnalyticsConfigurator.h"

#include "corvane/system/Device.h"
#include "services/analytics/IAnalyticsEvent.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;

Task<> CloudAnalyticsConfigurator::InitializeCloudAnalytics(Cloud::CloudState) {
    ILog& log = LogFactory::CreateFor<CloudAnalyticsConfigurator>(LogTag);
    log.Debug("Setup orvel id");
    // Other builds don't set the property at all, rather than setting it to "false".
    if (ThisDevice().isDevelopmentBuild) cloud.SetUserProperty("is_development_build", "true");
    cloud.SetUserProperty("firstOpenTimestamp", FormatValue(Timestamp(firstOpenTime.Time())).ToText());
    cloud.SetUserProperty("orvel_id", orvelAnalyticsId.AnalyticsId());
    log.Debug("Setup orvel id complete");
    // With nothing to await, this is what makes the function a coroutine that can return a Task.
    co_return;
}

} // namespace Orvel::ToolKit::Analytics
