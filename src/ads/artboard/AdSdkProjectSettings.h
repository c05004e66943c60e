#pragma once
#include "ads/network/AdSdkAdIds.h"
#include "ads/records/AdRemotes.h"
#include "corvane/assets/Asset.h"

namespace Orvel::Template::Vizu {

/// An application's units and formats, as long as the server names no others.
struct AdSdkProjectSettings : Corvane::Asset {
    FIELDS(AdSdkProjectSettings, DefaultIds, Settings)
    Ads::AdSdkAdIds DefaultIds;
    Ads::MainSettings Settings;
};

} // namespace Orvel::Template::Vizu
