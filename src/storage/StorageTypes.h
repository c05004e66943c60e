#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterStorageTypes();

} // namespace Orvel::ToolKit
