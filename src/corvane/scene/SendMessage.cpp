/*
 * Finds a method by its name on each component an object has when the call begins, passes over
 * those without it, and runs the others under Guarded.
 */
#include "corvane/scene/SendMessage.h"

#include "corvane/core/Guarded.h"
#include "corvane/core/Members.h"
#include "corvane/scene/SceneObject.h"

namespace Corvane {

void SendMessage(const Ref<SceneObject>& object, std::string_view method) {
    if (!object) return;
    const std::vector<Component*>& components = object->Components();
    for (std::size_t i = 0, count = components.size(); i < count; ++i) // a receiver may add some
        if (auto call = Method<void()>::Find(*components[i], method)) Guarded(*components[i], "message", call);
}

} // namespace Corvane
