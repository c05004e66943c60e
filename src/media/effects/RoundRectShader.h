#pragma once
#include "media/effects/RoundRectMaterial.h"

namespace Orvel::ToolKit::Effects {

/// The colour of a rounded rectangle at any place, counted from its middle.
class RoundRectShader {
public:
    /// `tint` is for fill and border; a clear one leaves only the shadow.
    RoundRectShader(const RoundRectMaterial& mat, Corvane::Color tint) : mat(mat), tint(tint) {}

    /// Holds all that can be seen, the blur too.
    Corvane::Rect Area() const;
    bool HasShadow() const {
        return mat.ShadowColor.a > 0 && mat.ShadowXYSB != Corvane::Vector4() && ShadowScale() > 0;
    }
    /// No edge is narrower than `pixel`. Throws when the pixels of a texture can't be had.
    Corvane::Color At(Corvane::Vector2 place, Corvane::Vector2 pixel) const;

    /// Whether the two differ in nothing but the rectangle's size.
    bool LooksLike(RoundRectShader other) const;

private:
    float ShadowScale() const { return 1 + mat.ShadowXYSB.z; }
    Corvane::Vector2 Relative(Corvane::Vector2 place) const;
    Corvane::Vector2 OnTexture(Corvane::Vector2 place) const;
    float DistanceAt(Corvane::Vector2 place) const;
    float EdgeWidth(Corvane::Vector2 place, Corvane::Vector2 pixel) const;
    Corvane::Color GradientAt(Corvane::Vector2 place) const;
    Corvane::Color TextureAt(Corvane::Vector2 place, Corvane::Vector2 pixel) const;
    Corvane::Color BodyAt(Corvane::Vector2 place, Corvane::Vector2 pixel) const;
    Corvane::Color ShadowAt(Corvane::Vector2 place, Corvane::Vector2 pixel) const;

    RoundRectMaterial mat;
    Corvane::Color tint;
};

} // namespace Orvel::ToolKit::Effects
