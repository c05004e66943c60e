/*
 * Reads a shader material into plain values, and derives from them how far the outline can move
 * and where the shadow lies. Drawing areas are built from these two results.
 */
#include "media/effects/RoundRectMaterial.h"

#include "media/effects/Rectangles.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

RoundRectMaterial RoundRectMaterial::Of(const Material& material) {
    RoundRectMaterial values;
    MaterialTexture displacement;
    material.Read("_QuadXYWH", values.QuadXYWH);
    material.Read("_MainTex", values.MainTex);
    material.Read("_GradientRelative", values.GradientRelative);
    material.Read("_GradientColor0", values.GradientColor0);
    material.Read("_GradientColor1", values.GradientColor1);
    material.Read("_GradientXYWH", values.GradientXYWH);
    material.Read("_GradientAngle", values.GradientAngle);
    material.Read("_BorderColor", values.BorderColor);
    material.Read("_BorderRadius", values.BorderRadius);
    material.Read("_BorderSize", values.BorderSize);
    material.Read("_BorderBlur", values.BorderBlur);
    material.Read("_DisplaceTex", displacement);
    material.Read("_DisplaceUVCF", values.DisplaceUVCF);
    material.Read("_ShadowColor", values.ShadowColor);
    material.Read("_ShadowXYSB", values.ShadowXYSB);
    // Only the sprite is kept; the offset used for displacement is in DisplaceUVCF.
    values.DisplaceTex = displacement.sprite;
    values.isLinear = material.HasKeyword("_GRADIENT_LINEAR");
    values.isRadial = material.HasKeyword("_GRADIENT_RADIAL");
    values.isDisplaced = material.HasKeyword("USE_DISPLACE");
    return values;
}

float RoundRectMaterial::Reach() const {
    const float constant = DisplaceUVCF.z, factor = DisplaceUVCF.w;
    // The shift is linear in red, so its greatest value lies at red 0 or 1, whichever sign the
    // factor has. With constant 0.5 and factor 10 it is 5; with constant 2 it is -10, and the
    // outline only shrinks.
    return std::max(-constant * factor, (1 - constant) * factor);
}

Rect RoundRectMaterial::ShadowOf(Rect rect) const {
    // The size part is relative: 0.5 makes a width of 100 into 150.
    return RectAround(rect.Center() + Vector2(ShadowXYSB.x, ShadowXYSB.y), rect.Size() * (1 + ShadowXYSB.z));
}

} // namespace Orvel::ToolKit::Effects
