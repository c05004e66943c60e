#pragma once
#include "corvane/graphics/ComputedPicture.h"
#include "media/effects/RoundRectShader.h"

namespace Orvel::ToolKit::Effects {

/// Draws a rounded rectangle and its shadow as one picture, which it keeps until the material changes. Moving and
/// fading compute nothing, and tinting only with a shadow that isn't black.
class RoundRectPicture {
public:
    enum class Part { Both, Body, Shadow };

    /// `center` lies in the space of `place`. The hue of `color` is for the body, its alpha for the shadow, too.
    void Draw(Corvane::DrawList& list, Corvane::Matrix place, Corvane::Vector2 center, RoundRectMaterial mat,
              Corvane::Color color, Part part);

private:
    RoundRectShader shader{{}, {}};
    Corvane::ComputedPicture picture;
};

} // namespace Orvel::ToolKit::Effects
