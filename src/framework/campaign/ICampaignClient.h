#pragma once
#include "framework/campaign/ShowUnit.h"

namespace Orvel::Template::Vizu {

/// Decides what a placement shows.
class ICampaignClient {
public:
    virtual ~ICampaignClient() = default;
    /// In the order of showing. Throws OutOfRange for a placement that it doesn't know.
    virtual std::vector<ShowUnit> GetQueueForPlacement(const Placement& placement) = 0;
};

} // namespace Orvel::Template::Vizu
