#pragma once
#include "corvane/core/OrderedMap.h"

#include <cstdint>
#include <string>
#include <typeindex>

namespace Orvel::Template::Vizu {

struct DeterministicStartupException : Corvane::Error {
    using Error::Error;
};

/// How one unit has ended.
struct StartupReport {
    std::int64_t Time; // milliseconds of the real clock
    std::type_index Type;
    bool HasError;
    std::string Message;
};

struct GroupStartupReport {
    std::vector<StartupReport> Reports; // in the order in which the units ended
};

/// By the order of the group.
using StartupReportsMap = Corvane::OrderedMap<int, GroupStartupReport>;

/// The reports of the units that have ended so far.
class StartupReports {
public:
    const StartupReportsMap& AllReport() const { return reportsMap; }
    bool HasError() const;
    /// The first one of a unit of this class, or null.
    const StartupReport* GetResult(std::type_index type) const;
    /// Throws while no unit of that group has ended.
    const GroupStartupReport& GetGroupResults(int order) const;

    void AddResult(int order, StartupReport report) { reportsMap[order].Reports.push_back(std::move(report)); }

private:
    StartupReportsMap reportsMap;
};

/// Those of the units that are bound under T.
template<class T> class StartupReportService final : public StartupReports {};

} // namespace Orvel::Template::Vizu
