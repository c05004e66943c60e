/*
 * Registers a first set of targets and one filter with LoggerKernel, once in the life of the
 * program.
 */
#include "services/logging/LoggingTargetsBootstrap.h"

#include "services/logging/LoggerKernel.h"

#include <utility>

namespace Orvel::ToolKit::LoggingTargetsBootstrap {

static bool initialized = false;

bool Initialized() { return initialized; }

void Configure(std::span<ILoggerTarget* const> targets, ILoggerFilter* filter) {
    // The order matters: a call without targets returns before the exchange, so it doesn't use up
    // the one chance to configure.
    if (targets.empty() || std::exchange(initialized, true)) return;
    for (ILoggerTarget* target : targets)
        if (target) LoggerKernel::RegisterTarget(*target);
    static auto& releaseFilter = *new ReleaseFilter; // never torn down, like the kernel
    LoggerKernel::RegisterFilter(filter ? *filter : releaseFilter);
}

} // namespace Orvel::ToolKit::LoggingTargetsBootstrap
