#pragma once

namespace Orvel::ToolKit::CrossPromotion::CachedBundles {

/// Deletes the icons and banners from the bundle cache, and nothing else. A failure is logged.
void Clear();

} // namespace Orvel::ToolKit::CrossPromotion::CachedBundles
