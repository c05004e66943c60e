/*
 * Sends one event for the session that is running when Initialize is called, and one more whenever
 * the counter raises Updated. Both ways meet in TrackSession.
 */
#pragma once
#include "corvane/core/Container.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/analytics/usage/SessionNumber.h"

namespace Orvel::ToolKit::Analytics {

// Holds its own copy of the number, so a later session doesn't alter an event already made.
struct SessionStartEvent final : IAnalyticsEvent {
    explicit SessionStartEvent(int sessionNumber) : sessionNumber(sessionNumber) {}
    AnalyticsKey Key() const override { return ZtkAnalyticsKey("an", "sessionStart"); }
    Parameters ToDictionary() const override { return {{"sessionNumber", sessionNumber}}; }

    int sessionNumber;
};

/// Reports the present session and each further one.
class SessionStartTrack final : public Corvane::IInitializable {
public:
    SessionStartTrack(IAnalyticsService& analytics, Corvane::Ref<ISessionNumber> sessionNumber)
        : analytics(analytics),
          sessionNumber(sessionNumber) {}

    // Belongs after the counter has begun its session; before that, it would report the previous
    // number first.
    void Initialize() override {
        sessionNumber->Updated.Add(this, &SessionStartTrack::TrackSession);
        // The present session began before the subscription, so its Updated was missed and it is
        // reported by hand.
        TrackSession(*sessionNumber, sessionNumber->Session());
    }

private:
    void TrackSession(ISessionNumber&, int session) { analytics.TrackEvent(SessionStartEvent(session)); }

    IAnalyticsService& analytics;
    Corvane::Ref<ISessionNumber> sessionNumber;
};

} // namespace Orvel::ToolKit::Analytics
