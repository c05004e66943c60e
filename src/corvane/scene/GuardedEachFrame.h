#pragma once
#include "corvane/core/Guarded.h"
#include "corvane/scene/SceneReader.h"
#include "corvane/scene/TimeAllowance.h"

namespace Corvane {

/// Guarded for what a component does in every frame, in a `TimeAllowance::Round` for all of them. One from a bundle,
/// which nobody here can mend, is switched off by its first failure, so that it doesn't fill the log.
template<class Call> void GuardedEachFrame(Component& component, const char* what, Call&& call) noexcept {
    TimeAllowance::Begin(component.Allowance());
    Guarded(component, what, [&] {
        try {
            call();
        } catch (...) {
            if (SceneReader::BundleOf(component.Owner())) component.enabled = false;
            throw;
        }
    });
}

} // namespace Corvane
