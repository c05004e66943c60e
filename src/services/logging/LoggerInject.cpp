/*
 * Records logging's bindings in a container and carries the bound targets and filters into
 * LoggerKernel and out again. The Bind methods change only the container and return the builder,
 * so calls chain in any order. The hand-over happens in StaticSystemInstaller, which BindLogger
 * binds: Initialize registers what was bound, and Dispose takes it back.
 */
#include "services/logging/LoggerInject.h"

#include "services/logging/DebugConsoleFormatLogTarget.h"
#include "services/logging/LogFactory.h"
#include "services/logging/LoggerKernel.h"

namespace Orvel::ToolKit {

using namespace Corvane;

LoggerInject& LoggerInject::BindLogger() {
    container.Bind<ILog>().FromFactory(
        [](const Asker& asker) -> ILog& { return LogFactory::Create({asker.fullName}); });
    container.Bind<StaticSystemInstaller>().ToSelf().To<IInitializable, IDisposable>();
    return *this;
}

LoggerInject& LoggerInject::BindReleaseFilter(LogLevel releaseFilterLogLevel) {
    // The level is captured by value, as the filter is made after this call has returned. With
    // Info, an Info line passes, since the bound itself counts, and a Debug line is dropped.
    container.Bind<FuncFilter>().To<ILoggerFilter>().FromFactory([releaseFilterLogLevel](const Asker&) {
        return FuncFilter(
            [releaseFilterLogLevel](LogLevel level, auto&&...) { return level >= releaseFilterLogLevel; });
    });
    return *this;
}
LoggerInject& LoggerInject::BindFilter(ILoggerFilter& filter) {
    container.Bind<ILoggerFilter>().FromInstance(filter);
    return *this;
}

LoggerInject& LoggerInject::BindCorvaneLogTarget() {
    container.Bind<CorvaneLogTarget>().To<ILoggerTarget>();
    return *this;
}
LoggerInject& LoggerInject::BindDebugConsoleFormatLog() {
    container.Bind<DebugConsoleFormatLogTarget>().ToSelf().To<ILoggerTarget>();
    return *this;
}

void StaticSystemInstaller::Initialize() {
    LoggerKernel::RegisterTargets(loggerTargets);
    LoggerKernel::RegisterFilters(loggerFilters);
}

void StaticSystemInstaller::Dispose() {
    // The kernel keeps bare pointers and outlives the container, so they must be taken out while
    // the objects still exist. Removing one that isn't registered does nothing.
    for (ILoggerTarget* target : loggerTargets) LoggerKernel::RemoveTarget(*target);
    for (ILoggerFilter* filter : loggerFilters) LoggerKernel::RemoveFilter(*filter);
}

} // namespace Orvel::ToolKit
