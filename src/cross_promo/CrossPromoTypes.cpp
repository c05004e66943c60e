#include "cross_promo/CrossPromoTypes.h"

namespace Orvel::ToolKit {

void RegisterCrossPromoTypes() {
    CrossPromotion::RegisterPromoConfigTypes();
    CrossPromotion::RegisterServiceTypes();
    CrossPromotion::RegisterGalleryTypes();
    CrossPromotion::RegisterViewTypes();
}

} // namespace Orvel::ToolKit
