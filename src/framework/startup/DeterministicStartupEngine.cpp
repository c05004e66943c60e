/*
 * Runs the startup units group by group, in ascending order. Process waits for the mandatory units
 * of a group before it goes on, while the optional ones run on unattended. Each unit passes
 * through StartWithReport, which measures it, turns an exception into an error result, and then
 * updates the report service, the progress and the listeners, in this order.
 */
#include "framework/startup/DeterministicStartupEngine.h"

#include "corvane/system/Format.h"
#include "framework/extensions/TaskExtensions.h"

#include <chrono>

namespace Orvel::Template::Vizu {

using namespace Corvane;

// Throwing the error again is the way to reach its class: typeid of the caught reference gives the
// derived type. What isn't a std::exception has no name here.
static std::string TypeNameOf(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return WhoIs(nullptr, &typeid(known));
    } catch (...) {
        return "unknown";
    }
}

/// An exception doesn't tell which way it has come, so the trace is the one call that is known.
static StartupResult ResultOf(const std::exception_ptr& error, const IStartupable& unit) {
    return StartupResult::FromError(Format("Got exception '{0}' with message: {1} \nStackTrace: {2}::Startup",
                                           TypeNameOf(error), Describe(error), WhoIs(nullptr, &typeid(unit))));
}

// As a coroutine it also catches what Startup throws before it returns a task, so that such a
// failure ends up in the task like any other.
static Task<StartupResult> Start(Link<IStartupable> unit) { co_return co_await unit->Startup(); }

Task<> StartupEngine::StartWithReport(Unit unit) {
    using Stopwatch = std::chrono::steady_clock; // the world's clock stands still while a unit blocks
    const Stopwatch::time_point begin = Stopwatch::now();
    const Task<StartupResult> start = Start(unit);
    const std::exception_ptr error = co_await FailureOf(start);
    // The task has already ended here, so the second co_await only fetches its result.
    const StartupResult result = error ? ResultOf(error, *unit) : co_await start;

    const IStartupable& ended = *unit;
    const auto time = std::chrono::duration_cast<std::chrono::milliseconds>(Stopwatch::now() - begin);
    const StartupReport report{time.count(), typeid(ended), result.HasError, result.Message};
    // The report is stored first, so listeners to the progress or to the unit's end already find
    // it in the service.
    reportService.AddResult(ended.Order(), report);
    progressService.UpdateProgress(ended.Size().Value);
    OnOneEntityStartuped.RaiseUnguarded(report);
}

Task<> StartupEngine::StartGroup(std::vector<Unit> units) {
    // Optional units start first, so that they don't wait for the mandatory ones of their group.
    for (const Unit& unit : units)
        if (!unit->IsMandatory()) StartWithReport(unit).Forget();
    std::vector<Task<>> mandatory;
    for (const Unit& unit : units)
        if (unit->IsMandatory()) mandatory.push_back(StartWithReport(unit));
    return All(std::move(mandatory));
}

Task<const StartupReportsMap*> StartupEngine::Process() {
    const StartupReportsMap& reports = reportService.AllReport();
    for (const auto& [order, units] : startupableGroupsMap) {
        co_await StartGroup(units);
        // A group of optional units may have no report yet, and then an empty one is passed.
        // Either way the listener gets a temporary, which it has to copy if it wants to keep it.
        OnGroupStartuped.RaiseUnguarded(reports.Contains(order) ? reports.At(order) : GroupStartupReport());
    }
    OnAllStartuped.RaiseUnguarded(reports);
    co_return &reports;
}

} // namespace Orvel::Template::Vizu
