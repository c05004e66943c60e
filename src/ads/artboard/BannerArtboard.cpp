/*
 * Keeps the banner's strip alive across scenes and stretches it between two anchors.
 */
#include "ads/artboard/BannerArtboard.h"

#include "corvane/scene/World.h"
#include "framework/extensions/FloatExtensions.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void BannerArtboard::Wake() { world->KeepAcrossScenes(Owner()); }

void BannerArtboard::SetAnchors(Vector2 max, Vector2 min) {
    // Compares only the upper edge: from 0.1725, a move to 0.23 is skipped, one to 0.345 is
    // applied.
    if (Equal(currentMaxAnchorByY, max.y, 0.1f)) return;
    currentMaxAnchorByY = max.y;
    ElementRect& rect = View->GetElement();
    rect.SetAnchors(min, max);
    rect.SetAnchoredPosition({0, 0});
    rect.SetSizeDelta({0, 0});
}

} // namespace Orvel::Template::Vizu
