#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterServicesTypes();

} // namespace Orvel::ToolKit
