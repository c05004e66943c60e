#pragma once
#include "corvane/core/Container.h"
#include "framework/startup/StartupProgressService.h"
#include "framework/startup/StartupReportService.h"

#include <map>

namespace Orvel::Template::Vizu {

/// Starts the units of a launch, group after group. One that fails is reported, and holds nobody up.
class StartupEngine {
public:
    /// To be called once. It ends with the last mandatory unit and gives the report service's own map, to which
    /// optional units go on adding.
    Corvane::Task<const StartupReportsMap*> Process();

    // A listener that fails makes Process fail; after an optional unit its failure is only logged.
    Corvane::Event<const StartupReport&> OnOneEntityStartuped;
    Corvane::Event<const GroupStartupReport&> OnGroupStartuped; // with those of its units that have ended by then
    Corvane::Event<const StartupReportsMap&> OnAllStartuped;

protected:
    StartupEngine(StartupReports& reportService, StartupProgress& progressService)
        : reportService(reportService),
          progressService(progressService) {}
    void Add(IStartupable& unit) { startupableGroupsMap[unit.Order()].emplace_back(&unit); }

private:
    using Unit = Corvane::Link<IStartupable>;
    Corvane::Task<> StartGroup(std::vector<Unit> units);
    Corvane::Task<> StartWithReport(Unit unit);

    std::map<int, std::vector<Unit>> startupableGroupsMap;
    StartupReports& reportService;
    StartupProgress& progressService;
};

/// The engine of the units that are bound under T, a contract of the application's own.
template<std::derived_from<IStartupable> T> class DeterministicStartupEngine final : public StartupEngine {
public:
    DeterministicStartupEngine(Corvane::Every<T> startupables, StartupReportService<T>& reportService,
                               StartupProgressService<T>& progressService)
        : StartupEngine(reportService, progressService) {
        for (T* unit : startupables) Add(*unit);
    }
};

/// The engine with its two services; the units are bound elsewhere.
template<class T> void BindStartupContext(Corvane::Container& container) {
    container.Bind<DeterministicStartupEngine<T>>();
    container.Bind<StartupProgressService<T>>();
    container.Bind<StartupReportService<T>>();
}

} // namespace Orvel::Template::Vizu
