#pragma once
#include "corvane/core/Log.h"
#include "framework/extensions/TaskExtensions.h"

namespace Orvel::Yumbalo {

/// Waits for a step that the game can do without, and tells whether it went well; if not, the log says "what: why".
/// What Guarded is for a step that doesn't wait.
template<class T> Corvane::Task<bool> TryStep(std::string what, Corvane::Task<T> step) {
    const std::exception_ptr error = co_await Template::Vizu::FailureOf(step);
    if (error) Corvane::Log(Corvane::LogLevel::Error, what + ": " + Corvane::Describe(error));
    co_return !error;
}

} // namespace Orvel::Yumbalo
