#include "storage/StorageTypes.h"

namespace Orvel::ToolKit {

void RegisterStorageTypes() {}

} // namespace Orvel::ToolKit
