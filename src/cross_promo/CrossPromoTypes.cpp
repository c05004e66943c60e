#include "cross_promo/CrossPromoTypes.h"

#include "corvane/core/Register.h"
#include "cross_promo/views/BannerGallery.h"
#include "cross_promo/views/PromoIconCopy.h"

namespace Orvel::ToolKit {

void RegisterCrossPromoTypes() {
    CrossPromotion::RegisterPromoConfigTypes();
    CrossPromotion::RegisterServiceTypes();
    CrossPromotion::RegisterViewTypes();
    Corvane::Register<CrossPromotion::BannerGallery>();
    CrossPromotion::RegisterGalleryTypes();
    Corvane::Register<CrossPromotion::PromoIconCopy>();
}

} // namespace Orvel::ToolKit
