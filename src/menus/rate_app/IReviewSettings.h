#pragma once
#include "services/keys/AnalyticsKey.h"

namespace Orvel::ToolKit::StandardMenus {

/// What rating, support and sharing name their events and preferences by, and the server's switches for them.
class IReviewSettings {
public:
    virtual ~IReviewSettings() = default;

    static std::string AnalyticsTopic() { return "rw"; }
    static std::string LocalPrefsPrefix() { return "ztk/rw/"; }

    /// Whether a rate button asks the gate before it opens the store: "ztk_rw_pg", or true.
    virtual bool IsParentalGateEnabled() const = 0;
    /// "ztk_rw_moveToStore", or false.
    virtual bool IsAlwaysStoreEnabled() const = 0;
    /// How often the older review dialog may come: "ztk_rw_maxShows", or 2.
    virtual int MaxShowCount() const = 0;

    /// With the store of this build.
    static AnalyticsKey CreateAnalyticsKey(std::string_view action) {
        return ZtkAnalyticsKey(AnalyticsTopic(), action, true);
    }
    static AnalyticsKey CreateStringAnalyticsKey(std::string_view action) { return CreateAnalyticsKey(action); }
    static std::string CreateLocalPrefsKey(std::string_view action) { return LocalPrefsPrefix().append(action); }
};

} // namespace Orvel::ToolKit::StandardMenus
