/*
 * Registers SessionNumber, the analytics class that BindFirsOpen binds as a new component.
 */
#include "corvane/core/Register.h"
#include "services/ServicesTypes.h"
#include "services/analytics/usage/SessionNumber.h"

namespace Orvel::ToolKit {

void RegisterAnalyticsTypes() { Corvane::Register<Analytics::SessionNumber>(); }

} // namespace Orvel::ToolKit
