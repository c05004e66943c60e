#pragma once
#include "corvane/core/Container.h"
#include "services/logging/CorvaneLogTarget.h"
#include "services/logging/LoggerFilters.h"

#include <vector>

namespace Orvel::ToolKit {

/// Sets up logging in a container:
///
///     DiLogger(container).BindReleaseFilter(minLogLevel).BindLogger().BindDebugConsoleFormatLog();
///
/// Until the container initializes its services, all lines are written; from then on those that its filters accept, to
/// its targets.
class LoggerInject {
public:
    explicit LoggerInject(Corvane::Container& container) : container(container) {}

    /// Each class that asks for an ILog gets its own.
    LoggerInject& BindLogger();

    /// Drops all lines below a level.
    LoggerInject& BindReleaseFilter(LogLevel releaseFilterLogLevel = LogLevel::Info);
    template<class T> LoggerInject& BindFilter() { return container.Bind<T>().template To<ILoggerFilter>(), *this; }
    /// It outlives the container.
    LoggerInject& BindFilter(ILoggerFilter& filter);

    LoggerInject& BindCorvaneLogTarget();
    LoggerInject& BindDebugConsoleFormatLog();

private:
    Corvane::Container& container;
};

inline LoggerInject DiLogger(Corvane::Container& container) { return LoggerInject(container); }

/// Hands all bound targets and filters to the kernel as long as the container lives. Without any target it is a
/// CorvaneLogTarget.
class StaticSystemInstaller final : public Corvane::IInitializable, public Corvane::IDisposable {
public:
    StaticSystemInstaller(Corvane::Every<ILoggerTarget> targets, Corvane::Every<ILoggerFilter> filters)
        : loggerTargets(targets.begin(), targets.end()),
          loggerFilters(filters.begin(), filters.end()) {
        if (loggerTargets.empty()) loggerTargets.push_back(&corvaneLogTarget);
    }
    void Initialize() override;
    void Dispose() override;

private:
    CorvaneLogTarget corvaneLogTarget;
    std::vector<ILoggerTarget*> loggerTargets;
    std::vector<ILoggerFilter*> loggerFilters;
};

} // namespace Orvel::ToolKit
