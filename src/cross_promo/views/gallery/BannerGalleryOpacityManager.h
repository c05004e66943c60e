#pragma once
#include "corvane/graphics/Renderer.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Fades some renderers as one, by their own values: shared materials stay as they are. Where such a material has an
/// `alpha` it takes that, else the alpha of the colour.
class BannerGalleryOpacityManager {
public:
    BannerGalleryOpacityManager() = default;
    explicit BannerGalleryOpacityManager(const std::vector<Corvane::Renderer*>& renderers)
        : renderers(renderers.begin(), renderers.end()) {}

    /// The mean, in which one that is gone counts as 0 and one that can't fade as 1. It is 0 without any.
    float GetOpacity() const;
    void SetOpacity(float opacity);

private:
    std::vector<Corvane::Ref<Corvane::Renderer>> renderers;
};

} // namespace Orvel::ToolKit::CrossPromotion
