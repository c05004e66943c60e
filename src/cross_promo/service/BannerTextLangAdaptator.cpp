/*
 * Gives the text component beside it a fixed size of its own for each of five interface languages,
 * and leaves the text untouched for any other.
 */
#include "cross_promo/service/BannerTextLangAdaptator.h"

#include "corvane/scene/SceneObject.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void BannerTextLangAdaptator::SetSize(TextRenderer& text, int size) {
    text.style.minSize = 0;
    text.style.size = float(size);
}

void BannerTextLangAdaptator::Start() {
    auto* text = Owner().Get<TextRenderer>();
    if (!text) return;
    // The language is read only here, so a change after this call does not resize the text.
    switch (App::AppState::instance().currentLang) {
    case ZomaAppUILang::ja: return SetSize(*text, 502);
    case ZomaAppUILang::zh: return SetSize(*text, 669);
    case ZomaAppUILang::ko: return SetSize(*text, 826);
    case ZomaAppUILang::hi: return SetSize(*text, 715);
    case ZomaAppUILang::zhTW: return SetSize(*text, 576);
    default: return;
    }
}

} // namespace Orvel::ToolKit::CrossPromotion
