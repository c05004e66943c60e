#pragma once
#include "corvane/core/Guarded.h"
#include "corvane/core/Members.h"
#include "corvane/scene/SceneObject.h"

namespace Corvane {

/// Calls a method on each component of an object that lists it in its FIELDS, enabled or not, and tells whether any
/// did. It is no error when none does, or when there is no object. One that throws is logged, and the rest are called.
/// Nothing is allocated.
template<class... Arguments>
bool SendMessage(const Ref<SceneObject>& object, const char* method, const Arguments&... arguments) {
    if (!object) return false;
    bool isTaken = false;
    const std::vector<Component*>& components = object->Components();
    for (std::size_t i = 0, count = components.size(); i < count; ++i) { // a receiver may add some
        auto call = Method<void(Arguments...)>::Find(*components[i], method);
        if (!call) continue;
        isTaken = true;
        Guarded(*components[i], method, [&] { call(arguments...); });
    }
    return isTaken;
}

} // namespace Corvane
