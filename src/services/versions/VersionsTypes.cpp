/*
 * Registers the version list record, the type through which VersionCollector reads its lists.
 */
#include "services/ServicesTypes.h"

#include "corvane/core/Register.h"
#include "services/versions/PackagesVersionsFile.h"

namespace Orvel::ToolKit {

void RegisterVersionsTypes() { Corvane::Register<PackagesVersionsCollector::PackagesVersionsFile>(); }

} // namespace Orvel::ToolKit
