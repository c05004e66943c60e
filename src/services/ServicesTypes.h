#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterServicesTypes();

void RegisterAnalyticsTypes();

} // namespace Orvel::ToolKit
