#pragma once
#include "services/app_config/AppSettings.h"
#include "services/prefs/ISharedPrefs.h"

#include <optional>

namespace Orvel::ToolKit::CrossPromotion {

class AppsIdentifiersController;
struct TagInfo;

/// The note that one of the maker's apps leaves for another before it sends the player there.
struct PromoTrafficInfo {
    FIELDS(PromoTrafficInfo, Tag, Date)
    std::string Tag;       // of the sender
    std::int64_t Date = 0; // as FileDate
};

/// Leaves and finds such notes, in the preferences that the maker's apps share.
class CrossPromoTrafficProvider {
public:
    CrossPromoTrafficProvider(Corvane::Ref<App::IAppSettings> appSettings, Prefs::ISharedPrefs& sharedPrefs,
                              AppsIdentifiersController& registry)
        : appSettings(appSettings),
          sharedPrefs(sharedPrefs),
          registry(registry) {}

    /// The note for this app, unless it is older than a day or can't be read. It stays where it is.
    std::optional<PromoTrafficInfo> GetTrafficInfo() const;
    void SavePromoInfo(const TagInfo& target, const std::string& currentAppTag);

    /// Whole seconds since 1970 in universal time.
    static std::int64_t FileDate();

private:
    Corvane::Ref<App::IAppSettings> appSettings;
    Prefs::ISharedPrefs& sharedPrefs;
    AppsIdentifiersController& registry;
};

} // namespace Orvel::ToolKit::CrossPromotion
