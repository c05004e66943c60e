/*
 * Gives the popup layer its name and makes the button, the settings asset and the parts of a
 * self-composed banner known to the engine. CrossPromoData comes in through CrossPromoService.h.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/scene/Layers.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/cross_promo_glue/CrossPromoButton.h"
#include "game/cross_promo_glue/CrossPromoService.h"
#include "game/cross_promo_glue/NewCrossPromo.h"
#include "services/app_state/AppState.h"

namespace Orvel::Yumbalo {

void RegisterCrossPromoGlueTypes() {
    Corvane::Layers::names[PopupLayer] = "Popup";
    Corvane::Register<CrossPromoButton, CrossPromoData>();
    Corvane::Register<NewCrossPromo::BannerButton, NewCrossPromo::CrossPromoIcon, NewCrossPromo::CrossView>();
}

} // namespace Orvel::Yumbalo
