#pragma once
#include "ads/records/AdIds.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The units at the one network that there is.
struct AdSdkAdIds : AdIds {
    FIELDS(AdSdkAdIds)
};

} // namespace Orvel::ToolKit::AdvertisementService
