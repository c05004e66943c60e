#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterServicesTypes();

// Its parts: each folder lists its own classes.
void RegisterAnalyticsTypes();
void RegisterAppTypes();
void RegisterCloudTypes();

} // namespace Orvel::ToolKit
