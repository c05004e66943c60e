#pragma once
#include "corvane/core/Object.h"

#include <string_view>

namespace Corvane {

class SceneObject;

/// Calls a method without arguments on each component of an object that lists one of this name in its FIELDS, enabled
/// or not. It doesn't matter when none does, or when there is no object. One that throws is logged, and the rest are
/// called. Nothing is allocated.
void SendMessage(const Ref<SceneObject>& object, std::string_view method);

} // namespace Corvane
