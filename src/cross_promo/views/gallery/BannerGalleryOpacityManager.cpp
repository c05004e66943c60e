/*
 * Reads and sets the opacity of a group of renderers, choosing for each between a material alpha,
 * the alpha of its tint, or neither. Renderers that have been destroyed are skipped when setting.
 */
#include "cross_promo/views/gallery/BannerGalleryOpacityManager.h"

#include "corvane/math/Interpolate.h"
#include "menus/kit/TakesTint.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using StandardMenus::TakesTint;

static std::optional<float> AlphaOf(const Renderer& renderer) {
    // The renderer's own alpha wins; the shared material is only read.
    if (renderer.material.alpha || !renderer.sharedMaterial) return renderer.material.alpha;
    return renderer.sharedMaterial->values.alpha;
}

float BannerGalleryOpacityManager::GetOpacity() const {
    float sum = 0;
    for (const Ref<Renderer>& renderer : renderers)
        if (renderer)
            sum += Clamp01(AlphaOf(*renderer).value_or(TakesTint(*renderer) ? renderer->material.color.a : 1));
    // One gone, one at 0.5 and one that can't fade give (0 + 0.5 + 1) / 3 = 0.5.
    return renderers.empty() ? 0 : sum / float(renderers.size());
}

void BannerGalleryOpacityManager::SetOpacity(float opacity) {
    for (const Ref<Renderer>& renderer : renderers) {
        if (!renderer) continue;
        if (AlphaOf(*renderer))
            renderer->material.alpha = opacity;
        else if (TakesTint(*renderer))
            renderer->material.color.a = opacity;
    }
}

} // namespace Orvel::ToolKit::CrossPromotion
