#pragma once
#include "corvane/core/Arguments.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/cloud/Diary.h"

namespace Orvel::ToolKit::Analytics {

/// For the engine's own analytics, which knows an event by its key in the configuration. The diary stands in for that
/// service, under the name "engine".
class BuiltinAnalyticsClient final : public AnalyticsClient {
public:
    BuiltinAnalyticsClient(Corvane::Maybe<Corvane::Named<"analytics_filter_builtin", IAnalyticsFilter>> filter,
                           Cloud::Diary& diary)
        : AnalyticsClient(this, Logging::On, filter.Get()),
          diary(diary) {}

private:
    void SendEvent(const AnalyticsKey& key, const Parameters& parameters) override {
        diary.Write("engine", "event", key.ToStringWithoutStore(), ToList(parameters));
        AnalyticsClient::SendEvent(key, parameters);
    }

    Cloud::Diary& diary;
};

} // namespace Orvel::ToolKit::Analytics
