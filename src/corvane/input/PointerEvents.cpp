#include "corvane/input/PointerEvents.h"
namespace Corvane::PointerEvents {
void Step() {}
void Reset() {}
} // namespace Corvane::PointerEvents
