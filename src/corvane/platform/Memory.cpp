#include "corvane/platform/Memory.h"

#include <malloc.h>

namespace Corvane {

// Unless it is given one, the C library raises its limit to the largest block that has been freed so far.
void ReturnLargeBlocksWhenFreed() { mallopt(M_MMAP_THRESHOLD, 1 << 20); }

} // namespace Corvane
