#pragma once
#include "corvane/core/Container.h"

namespace Orvel::ToolKit {

/// Each class that is bound under its own type loses its bindings under interfaces. Those of the engine, and those
/// outside of any namespace, keep them.
void CleanAllBindings(Corvane::Container& container);

} // namespace Orvel::ToolKit
