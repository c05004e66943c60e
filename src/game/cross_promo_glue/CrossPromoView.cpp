/*
 * Shows promo banners as campaign views: the factory gives each view an icon's index, and the view
 * lasts as long as the service's banner task.
 */
#include "game/cross_promo_glue/CrossPromoView.h"

#include "corvane/app/Splash.h"
#include "game/cross_promo_glue/CrossPromoService.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<ViewResult> CrossPromoView::Show() {
    Splash::Hide();
    co_await service.ShowPromoBanner(index);
    co_return ViewResult::Empty;
}

ViewHandle CrossPromoViewFactory::Instantiate() {
    const int count = service.CountIconsForCurrentLanguage();
    if (count == 0) return std::make_shared<NullView>();
    // The count may have shrunk since the last call: index 4 with 3 icons starts again at 0.
    if (currentIndex >= count) currentIndex = 0;
    return std::make_shared<CrossPromoView>(service, currentIndex++);
}

} // namespace Orvel::Yumbalo
