#pragma once
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Binds ICrossPromoLoader, ICrossPromoState and the BannerGallery. They know of no other game yet.
void BindCrossPromotion(Corvane::Container& container);

} // namespace Orvel::ToolKit::CrossPromotion
