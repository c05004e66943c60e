#include "services/ServicesTypes.h"

#include "corvane/core/Register.h"

namespace Orvel::ToolKit {

void RegisterServicesTypes() { Corvane::Register<>(); }

} // namespace Orvel::ToolKit
