#pragma once
#include <string>

namespace Orvel::ToolKit::Analytics {

/// What a service knows this device or installation by. Each is bound under a name of its own:
/// Named<"analytics_id_orvel", IAnalyticsId>, "analytics_id_cloud", "analytics_id_attribution".
class IAnalyticsId {
public:
    virtual ~IAnalyticsId() = default;
    virtual bool Initialized() = 0;
    /// Empty while there is none.
    virtual std::string AnalyticsId() = 0;
    std::string ToString() { return AnalyticsId(); }
};

} // namespace Orvel::ToolKit::Analytics
