#pragma once
#include "services/analytics/Parameters.h"
#include "services/keys/AnalyticsKey.h"

namespace Orvel::ToolKit::Analytics {

/// The tag of this area's log lines.
inline constexpr std::string_view LogTag = "TK-Analytics";

/// Something that has happened, as an object. It has to live only while it is reported.
class IAnalyticsEvent {
public:
    virtual ~IAnalyticsEvent() = default;
    virtual AnalyticsKey Key() const = 0;
    virtual Parameters ToDictionary() const = 0;
};

} // namespace Orvel::ToolKit::Analytics
