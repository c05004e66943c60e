/*
 * Registers the record that LocalCloud keeps between launches, and the component that listens for
 * sessions.
 */
#include "services/ServicesTypes.h"

#include "corvane/core/Register.h"
#include "services/cloud/LocalCloud.h"
#include "services/cloud/SessionEventsListener.h"

namespace Orvel::ToolKit {

void RegisterCloudTypes() { Corvane::Register<Cloud::LocalCloud::Active, Cloud::SessionEventsListener>(); }

} // namespace Orvel::ToolKit
