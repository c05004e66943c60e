#pragma once
#include "corvane/core/Waits.h"

namespace Orvel::Template::Vizu {

/// For who goes on whatever becomes of a task: waits for it, and gives what it has failed with, or null. That it was
/// cancelled is a failure here, but one that is told a frame later. So when the reason is the end of the program, the
/// caller is cancelled, too, and begins nothing new.
template<class T> Corvane::Task<std::exception_ptr> FailureOf(Corvane::Task<T> task) {
    const Corvane::TaskStatus status = co_await task.Settled();
    if (status == Corvane::TaskStatus::Done) co_return nullptr;
    if (status == Corvane::TaskStatus::Failed) co_return task.State()->error;
    co_await Corvane::NextFrame();
    co_return std::make_exception_ptr(Corvane::Cancelled());
}

} // namespace Orvel::Template::Vizu
