#pragma once
#include "services/analytics/ids/IAnalyticsId.h"
#include "services/prefs/ISharedPrefs.h"

#include <mutex>

namespace Orvel::ToolKit::Analytics {

/// The maker's own identifier: a random one for each device, the same in all the maker's apps. Any thread may ask.
class OrvelAnalyticsId final : public IAnalyticsId {
public:
    static inline const std::string UserIdSaveString = "ztk_sa_userId";

    explicit OrvelAnalyticsId(Prefs::ISharedPrefs& sharedPrefs) : sharedPrefs(sharedPrefs) {}

    bool Initialized() override { return true; }
    /// The one that the apps share, else this app's copy, else a new one. Both places have it afterwards; the copy
    /// reaches its file with the next save of the local preferences.
    std::string AnalyticsId() override;

private:
    Prefs::ISharedPrefs& sharedPrefs;
    std::mutex lock;
    std::string analyticsId;
};

} // namespace Orvel::ToolKit::Analytics
