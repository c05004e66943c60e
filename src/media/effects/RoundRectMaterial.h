#pragma once
#include "corvane/graphics/Material.h"

namespace Orvel::ToolKit::Effects {

/// All that decides how a rounded rectangle looks. Lengths are in its own units, places count from its middle.
struct RoundRectMaterial {
    static constexpr char Shader[] = "OrvelUI/RoundRect";

    /// What a material for that shader holds: each value under its name with "_" before it, and the switches as
    /// "_GRADIENT_LINEAR", "_GRADIENT_RADIAL" and "USE_DISPLACE". What it leaves out is as below.
    static RoundRectMaterial Of(const Corvane::Material& material);

    Corvane::Vector4 QuadXYWH;        // 0, 0, width, height
    Corvane::MaterialTexture MainTex; // multiplies the fill; it repeats

    float GradientRelative = 0;                    // not 0: the gradient counts in widths and heights of the rectangle
    Corvane::Color GradientColor0, GradientColor1; // without a gradient the first one fills it
    Corvane::Vector4 GradientXYWH{0, 0, 1, 1};     // its middle, and its length or its diameters
    float GradientAngle = 0;                       // degrees against the clock; at 0 it runs to the right

    Corvane::Color BorderColor = Corvane::Color::Black;
    float BorderRadius = 0, BorderSize = 0; // the border lies inside the outline
    float BorderBlur = 0;                   // how wide edges are; never drawn narrower than a pixel

    Corvane::Ref<Corvane::Sprite> DisplaceTex; // lies over the rectangle and is read along the outline; none: red
    Corvane::Vector4 DisplaceUVCF;             // its offset, c and f: the outline moves outwards by (red - c) * f

    Corvane::Color ShadowColor = Corvane::Color::Black;
    Corvane::Vector4 ShadowXYSB; // its offset, by what part it is larger, and its further blur; all 0: no shadow

    bool isLinear = false, isRadial = false, isDisplaced = false;

    Corvane::Vector2 Size() const { return {QuadXYWH.z, QuadXYWH.w}; }
    /// How far the displacement can move the outline outwards.
    float Reach() const;
    /// Where the shadow of a rectangle lies, without its blur.
    Corvane::Rect ShadowOf(Corvane::Rect rect) const;

    friend bool operator==(const RoundRectMaterial&, const RoundRectMaterial&) = default;
};

} // namespace Orvel::ToolKit::Effects
