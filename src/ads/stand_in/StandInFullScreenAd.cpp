/*
 * Turns one loaded ad into one showing over the whole screen, with news to the listener at each
 * turn. A null obstacle is what lets Show go ahead: OnFilled clears it when a showable ad arrives,
 * and a successful Show sets it again, so each showing needs another load.
 */
#include "ads/stand_in/StandInFullScreenAd.h"

#include "ads/stand_in/AdDisplay.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using Sdk::IAdListener;

void StandInFullScreenAd::OnFilled(bool canBeShown) {
    obstacle = canBeShown ? nullptr : "The ad can't be shown.";
    Tell(&IAdListener::OnLoaded);
}

void StandInFullScreenAd::Show() {
    constexpr std::int64_t micros = 10'000;
    if (obstacle) return TellOfFailure(obstacle);

    // Each callback below keeps a hold on the ad, so it lives as long as they do.
    const auto self = std::static_pointer_cast<StandInFullScreenAd>(shared_from_this());
    FullScreenAdListener screen;
    screen.opened = [self] {
        self->Tell(&IAdListener::OnOpened);
        self->TellOfImpression(micros);
    };
    screen.touched = [self] { self->Tell(&IAdListener::OnClicked); };
    if (rewards) screen.rewarded = [self] { self->Tell([](IAdListener& to) { to.OnRewarded({"reward", 1}); }); };
    screen.closed = [self] { self->Tell(&IAdListener::OnClosed); };

    if (!ShowFullScreenAd(std::move(screen))) return TellOfFailure("Another ad is on the screen.");
    obstacle = "The ad has been shown.";
}

void StandInFullScreenAd::TellOfFailure(const char* why) {
    Tell([why](IAdListener& to) { to.OnShowFailed({0, why}); });
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
