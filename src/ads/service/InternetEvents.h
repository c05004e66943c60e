/*
 * Analytics events about the connection: its state at the start, a change between usable and not,
 * and the speed seen by an action. AdService sends the first, NetworkReachabilityService the other
 * two; each event carries its values and turns them into named parameters on request.
 */
#pragma once
#include "ads/records/AdEnums.h"
#include "services/analytics/IAnalyticsEvent.h"

namespace Orvel::ToolKit::AdvertisementService {

struct InternetStatusAtStartEvent final : Analytics::IAnalyticsEvent {
    InternetStatusAtStartEvent(bool connection, float speed) : Connection(connection), Speed(speed) {}
    AnalyticsKey Key() const override { return AppAnalyticsKey("an", "internetStatusAtStart"); }
    Analytics::Parameters ToDictionary() const override {
        // The key in the next event is all Latin, so the two look alike but are different strings.
        // A speed of 200, being at least 128, gives 1 and 200 here.
        return {{"\u0441onnection", int(Connection)}, {"speed", Speed}}; // the reports know it with a Cyrillic es
    }

    bool Connection;
    float Speed;
};

struct InternetConnectionStatusEvent final : Analytics::IAnalyticsEvent {
    explicit InternetConnectionStatusEvent(bool connection) : Connection(connection) {}
    AnalyticsKey Key() const override { return AppAnalyticsKey("an", "internetConnectionStatus"); }
    Analytics::Parameters ToDictionary() const override { return {{"connection", int(Connection)}}; }

    bool Connection;
};

struct InternetSpeedStatusEvent final : Analytics::IAnalyticsEvent {
    InternetSpeedStatusEvent(RequestAction action, float speed) : EventRequestAction(action), Speed(speed) {}
    AnalyticsKey Key() const override { return AppAnalyticsKey("an", "internetSpeedStatus"); }
    Analytics::Parameters ToDictionary() const override { return {{"action", EventRequestAction}, {"speed", Speed}}; }

    RequestAction EventRequestAction;
    float Speed;
};

} // namespace Orvel::ToolKit::AdvertisementService
