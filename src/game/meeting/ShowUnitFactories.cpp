/*
 * Creates the views of show units. The advertisement and cross-promotion factories ignore the unit
 * they are given and await nothing; the simple one looks its view up by the unit's name and awaits
 * its loading.
 */
#include "game/meeting/ShowUnitFactories.h"

#include "game/ads_glue/AdvertisementView.h"
#include "game/cross_promo_glue/CrossPromoView.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<ViewHandle> AdvertisementShowUnitFactory::Create(ShowUnit) { co_return viewFactory.Create(); }

Task<ViewHandle> CrossPromoShowUnitFactory::Create(ShowUnit) { co_return factory.Instantiate(); }

Task<ViewHandle> SimpleUIShowUnitFactory::Create(ShowUnit unit) {
    // Checked ahead of the lookup below so that the error names the unit.
    if (!configsMap.contains(unit.Value)) throw OutOfRange("the unit \"" + unit.Value + "\" has no view");
    const Ref<SceneObject> canvas = &canvasStorage->GetCommonCanvas(CommonCanvasType::PopUp).Owner();
    co_return co_await simpleViewFactory.Instantiate(configsMap.at(unit.Value), canvas);
}

} // namespace Orvel::Yumbalo
