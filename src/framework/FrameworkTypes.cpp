#include "framework/FrameworkTypes.h"

#include "corvane/core/Register.h"

namespace Orvel::Template::Vizu {

void RegisterFrameworkTypes() { Corvane::Register<>(); }

} // namespace Orvel::Template::Vizu
