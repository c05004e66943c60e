#pragma once
#include "cross_promo/config/AnnouncedList.h"
#include "cross_promo/config/AppsCountriesState.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Keeps the country lists at the version that remote configuration announces.
class AppsCountriesStateProvider {
public:
    AppsCountriesStateProvider(Storage::IFileLoader& fileLoader, Configuration::RemoteState remotesStateChangeToken,
                               Configuration::IOptionsFactory& optionsFactory);

    /// Read at its first use. A later frame may replace it, so don't keep it.
    const AppsCountriesState& State() { return list.State(); }

private:
    AnnouncedList<AppsCountriesState> list;
};

} // namespace Orvel::ToolKit::CrossPromotion
