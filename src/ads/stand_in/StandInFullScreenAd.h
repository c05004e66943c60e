#pragma once
#include "ads/stand_in/StandInView.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

class StandInFullScreenAd final : public StandInView {
public:
    StandInFullScreenAd(std::string unitId, bool rewards) : StandInView(std::move(unitId), false), rewards(rewards) {}

    /// One that fails because another is in its way may be shown later.
    void Show() override;

private:
    void OnFilled(bool canBeShown) override;
    void TellOfFailure(const char* why);

    const bool rewards;
    const char* obstacle = "The ad hasn't loaded."; // null when it can be shown
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
