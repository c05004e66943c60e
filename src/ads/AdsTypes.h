#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterAdsTypes();

} // namespace Orvel::ToolKit
