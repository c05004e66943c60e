#include "corvane/EngineTypes.h"

#include "corvane/core/Register.h"

namespace Corvane {

void RegisterEngineTypes() { Register<Component, Transform>(); }

} // namespace Corvane
