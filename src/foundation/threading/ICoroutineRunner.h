#pragma once
#include "corvane/core/Routine.h"

namespace Orvel::ToolKit {

/// Runs routines for services, which have no component of their own. Main thread only.
class ICoroutineRunner {
public:
    virtual ~ICoroutineRunner() = default;
    virtual Corvane::RoutineHandle StartCoroutine(Corvane::Routine routine) = 0;
    virtual void StopCoroutine(Corvane::RoutineHandle handle) = 0;
    virtual void StopCoroutine(const Corvane::Routine& routine) = 0;
};

} // namespace Orvel::ToolKit
