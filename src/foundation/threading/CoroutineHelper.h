#pragma once
#include "corvane/scene/Component.h"

#include <functional>

namespace Orvel::ToolKit {

/// Routines for code without a component of its own, and routines that only call something later.
namespace CoroutineHelper {

/// On a component of its own, which stays when scenes change.
Corvane::RoutineHandle StartCoroutine(Corvane::Routine routine);
inline void StopCoroutine(Corvane::RoutineHandle handle) { handle.Stop(); }

// For StartCoroutine, or for any component's Run. The callback may be empty.

/// Calls back when this frame has been drawn.
Corvane::Routine WaitEndOfFrameThenCallback(std::function<void()> callback);
/// Calls back after so many seconds of game time.
Corvane::Routine WaitThenCallback(float time, std::function<void()> callback);
/// Calls back after so many frames; for 0 at once.
Corvane::Routine WaitThenCallback(int frame, std::function<void()> callback);

/// Does nothing but run the routines.
class VoidBehaviour final : public Corvane::Component {
    FIELDS(VoidBehaviour)
};

} // namespace CoroutineHelper

} // namespace Orvel::ToolKit
