#pragma once
#include "corvane/core/Members.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// A call that the data of a scene wires: { "target": "#popup", "method": "OnCloseClick" }. The target's class lists
/// the method in its FIELDS.
struct WiredCall {
    FIELDS(WiredCall, target, method)
    Ref<Component> target;
    std::string method;

    /// Throws when the target is gone or has no such method.
    void operator()() const { CallMethod(*target, method); }
};

} // namespace Corvane
