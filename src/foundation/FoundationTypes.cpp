#include "foundation/FoundationTypes.h"

#include "corvane/core/Register.h"

namespace Orvel::ToolKit {

void RegisterFoundationTypes() { Corvane::Register<>(); }

} // namespace Orvel::ToolKit
