/*
 * Hands the registration on to one function per folder, so a new folder's types need a further
 * call here.
 */
#include "cross_promo/CrossPromoTypes.h"

namespace Orvel::ToolKit {

void RegisterCrossPromoTypes() {
    CrossPromotion::RegisterPromoConfigTypes();
    CrossPromotion::RegisterLoadingTypes();
    CrossPromotion::RegisterServiceTypes();
    CrossPromotion::RegisterViewTypes();
    CrossPromotion::RegisterGalleryTypes();
    CrossPromotion::RegisterAppTransferTypes();
}

} // namespace Orvel::ToolKit
