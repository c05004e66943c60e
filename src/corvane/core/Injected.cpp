/*
 * Builds the NullReference that an empty Injected throws when it is used.
 */
#include "corvane/core/Injected.h"

#include "corvane/core/Error.h"

namespace Corvane {

void Detail::ThrowNotInjected(std::string_view type) { throw NullReference(std::string(type) + " was not injected"); }

} // namespace Corvane
