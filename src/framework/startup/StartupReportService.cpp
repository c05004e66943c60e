/*
 * Searches the reports gathered so far. A group appears in the map with its first report, so units
 * that are still running are unknown to all three queries.
 */
#include "framework/startup/StartupReportService.h"

#include "corvane/system/Format.h"

#include <algorithm>

namespace Orvel::Template::Vizu {

bool StartupReports::HasError() const {
    return std::ranges::any_of(reportsMap, [](const auto& group) {
        return std::ranges::any_of(group.second.Reports, &StartupReport::HasError);
    });
}

// The pointer leads into the group's vector, so it should not be kept: the next report added to
// that group may move the elements.
const StartupReport* StartupReports::GetResult(std::type_index type) const {
    for (const auto& [order, group] : reportsMap)
        for (const StartupReport& report : group.Reports)
            if (report.Type == type) return &report;
    return nullptr;
}

const GroupStartupReport& StartupReports::GetGroupResults(int order) const {
    if (const GroupStartupReport* group = reportsMap.Find(order)) return *group;
    throw DeterministicStartupException(Corvane::Format("Dont contains order {0} in results", order));
}

} // namespace Orvel::Template::Vizu
