/*
 * Registers LoggerAssetInstaller itself, then calls one function per service folder; a class added
 * in such a folder belongs in that folder's own list.
 */
#include "services/ServicesTypes.h"

#include "corvane/core/Register.h"
#include "services/logging/LoggerAssetInstaller.h"

namespace Orvel::ToolKit {

void RegisterServicesTypes() {
    Corvane::Register<LoggerAssetInstaller>();
    RegisterAnalyticsTypes();
    RegisterAppTypes();
    RegisterCloudTypes();
    RegisterDebugToolsTypes();
    RegisterRemoteConfigTypes();
    RegisterVersionsTypes();
}

} // namespace Orvel::ToolKit
