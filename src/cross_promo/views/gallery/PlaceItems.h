#pragma once
#include "cross_promo/views/gallery/BannerGalleryItem.h"
#include "cross_promo/views/gallery/GalleryScroll.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Puts the icon and the banner of each ready item where strip and scroll have them now.
void PlaceItems(const GalleryItems& items, const GalleryStrip& strip, const GalleryScroll& scroll,
                const GalleryLayout& layout, const BannerGalleryOptions& options);

} // namespace Orvel::ToolKit::CrossPromotion
