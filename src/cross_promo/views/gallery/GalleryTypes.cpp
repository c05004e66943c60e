/*
 * Registers the gallery, its item, its options and TimelessButton with Corvane in a single call; a
 * further type has to be added to this template list to be registered here.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "cross_promo/CrossPromoTypes.h"
#include "cross_promo/config/AppAvailabilityService.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/TimelessButton.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::CrossPromotion {

void RegisterGalleryTypes() {
    Corvane::Register<BannerGallery, BannerGalleryItem, BannerGalleryOptions, TimelessButton>();
}

} // namespace Orvel::ToolKit::CrossPromotion
