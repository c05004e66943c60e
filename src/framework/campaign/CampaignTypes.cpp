/*
 * Makes the result of a placement's run known to Corvane's type registry.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Register.h"
#include "framework/campaign/MonetizationCampaignReportService.h"

namespace Orvel::Template::Vizu {

void RegisterCampaignTypes() { Corvane::Register<PlacementResult>(); }

} // namespace Orvel::Template::Vizu
