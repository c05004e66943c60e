#pragma once
#include "ads/events/IAdvertisementEventsService.h"

namespace Orvel::ToolKit::AdvertisementService {

/// For an application without ads: it has all events, and raises none.
struct FakeAdEventsHandler final : IAdvertisementEventsService, IAdEventsHandler {
    void OnStartLoad(IAd*, const AdEventArgs&) override {}
};

} // namespace Orvel::ToolKit::AdvertisementService
