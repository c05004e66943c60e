#pragma once
#include "corvane/core/Object.h"

namespace Orvel::ToolKit {

/// Destroys an object of any kind at the end of this frame, if there is one; a temporary render texture is given back
/// instead. Always gives null, for the field that held it: `view = Dispose(view);`
std::nullptr_t Dispose(Corvane::Ref<Corvane::Object> object);

} // namespace Orvel::ToolKit
