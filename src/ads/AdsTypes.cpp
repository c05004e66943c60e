#include "ads/AdsTypes.h"

namespace Orvel::ToolKit {

void RegisterAdsTypes() {}

} // namespace Orvel::ToolKit
