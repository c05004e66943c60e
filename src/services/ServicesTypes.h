#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterServicesTypes();

// Its folders' own lists, which that calls.
void RegisterAnalyticsTypes();
void RegisterAppTypes();
void RegisterCloudTypes();
void RegisterDebugToolsTypes();
void RegisterRemoteConfigTypes();
void RegisterVersionsTypes();

} // namespace Orvel::ToolKit
