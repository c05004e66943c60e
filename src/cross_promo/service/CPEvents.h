/*
 * Two analytics events that keep their data in public strings and build their parameters anew at
 * each ToDictionary call, so a field changed before that call is sent with its new value.
 */
#pragma once
#include "cross_promo/service/CPAnalytics.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Another of the maker's apps has sent the player here.
struct CPPromoTrafficEvent final : Analytics::IAnalyticsEvent {
    // The order is name, medium, source, while ToDictionary puts source before medium. All three
    // are strings, so swapped arguments would still compile.
    CPPromoTrafficEvent(std::string name, std::string medium, std::string source)
        : Name(std::move(name)),
          Medium(std::move(medium)),
          Source(std::move(source)) {}
    std::string Name, Medium, Source;

    AnalyticsKey Key() const override { return AppAnalyticsKey(CPAnalytics::ServiceTopic, "crossPromoTraffic"); }
    Analytics::Parameters ToDictionary() const override {
        return {{"name", Name}, {"source", Source}, {"medium", Medium}};
    }
};

struct CPSessionStartEvent final : Analytics::IAnalyticsEvent {
    CPSessionStartEvent(std::string appTag, std::string source)
        : AppTag(std::move(appTag)),
          Source(std::move(source)) {}
    std::string AppTag, Source;

    AnalyticsKey Key() const override { return AppAnalyticsKey(CPAnalytics::ServiceTopic, "sessionStart"); }
    Analytics::Parameters ToDictionary() const override { return {{"app_tag", AppTag}, {"source", Source}}; }
};

} // namespace Orvel::ToolKit::CrossPromotion
