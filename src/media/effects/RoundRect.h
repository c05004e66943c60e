#pragma once
#include "corvane/graphics/Mesh.h"
#include "media/effects/RoundRectMaterial.h"

namespace Orvel::ToolKit::Effects {

enum class GradientType { None, Linear, Radial };
ENUM_NAMES(GradientType, None, Linear, Radial)

/// Which fields of a RoundRect win over its source material.
enum class Overrides : std::int32_t {
    none = 0,
    all = -1,
    texture = 1 << 0, // with its position and size, whose own bits count for nothing
    texturePosition = 1 << 1,
    textureSize = 1 << 2,
    gradientType = 1 << 3,
    gradientRelative = 1 << 4,
    gradientColor0 = 1 << 5,
    gradientColor1 = 1 << 6,
    gradientPosition = 1 << 7,
    gradientSize = 1 << 8,
    gradientAngle = 1 << 9,
    borderColor = 1 << 10,
    borderRadius = 1 << 11,
    borderSize = 1 << 12,
    borderBlur = 1 << 13,
    displaceTexture = 1 << 14,
    displaceUV = 1 << 15,
    displaceConst = 1 << 16,
    displaceFactor = 1 << 17,
    shadowColor = 1 << 18,
    shadowPosition = 1 << 19,
    shadowDeltaSize = 1 << 20,
    shadowDeltaBlur = 1 << 21,
    // Who overrides a part of such a group gets the defaults for the rest of it, not the source's values.
    mask_GradientXYWH = gradientPosition | gradientSize,
    mask_DisplaceUVCF = displaceUV | displaceConst | displaceFactor,
    mask_ShadowXYSB = shadowPosition | shadowDeltaSize | shadowDeltaBlur,
};
ENUM_NAMES(Overrides, none, all, texture, texturePosition, textureSize, gradientType, gradientRelative, gradientColor0,
           gradientColor1, gradientPosition, gradientSize, gradientAngle, borderColor, borderRadius, borderSize,
           borderBlur, displaceTexture, displaceUV, displaceConst, displaceFactor, shadowColor, shadowPosition,
           shadowDeltaSize, shadowDeltaBlur, mask_GradientXYWH, mask_DisplaceUVCF, mask_ShadowXYSB)

/// The settings of a rounded rectangle, and the steps by which a RoundRectShape follows them.
/// RoundRectMaterial says what the values mean.
struct RoundRect {
    FIELDS(RoundRect, fitToChildren, fitMargin, overrides, texture, texturePosition, textureSize, gradientType,
           gradientRelative, gradientColor0, gradientColor1, gradientPosition, gradientSize, gradientAngle, borderColor,
           borderRadius, borderSize, borderBlur, displaceTexture, displaceUV, displaceConst, displaceFactor,
           shadowColor, shadowPosition, shadowDeltaSize, shadowDeltaBlur)

    bool fitToChildren = false;
    Corvane::Vector2 fitMargin; // on each side
    Overrides overrides = Overrides::none;

    Corvane::Ref<Corvane::Sprite> texture;
    Corvane::Vector2 texturePosition, textureSize{1, 1};

    GradientType gradientType = GradientType::None;
    bool gradientRelative = false;
    Corvane::Color gradientColor0, gradientColor1;
    Corvane::Vector2 gradientPosition, gradientSize{1, 1};
    float gradientAngle = 0;

    Corvane::Color borderColor = Corvane::Color::Black;
    float borderRadius = 0, borderSize = 0, borderBlur = 0;

    Corvane::Ref<Corvane::Sprite> displaceTexture;
    Corvane::Vector2 displaceUV;
    float displaceConst = 0, displaceFactor = 0;

    Corvane::Color shadowColor = Corvane::Color::Black;
    Corvane::Vector2 shadowPosition;
    float shadowDeltaSize = 0, shadowDeltaBlur = 0;

    bool Overridden(Overrides mask) const { return (std::int32_t(overrides) & std::int32_t(mask)) != 0; }

    /// Fills `mat` from the source and what overrides it, and lets `size` grow by the room that displacement needs.
    /// Without a source, or with one for another shader, all comes from here.
    void UpdateMaterial(RoundRectMaterial& mat, const Corvane::Material* src, Corvane::Vector2& size) const;
    /// For a shadow object, from its owner's.
    static void UpdateShadowMaterial(RoundRectMaterial& mat, const RoundRectMaterial& src);

    /// Makes the shadow as pale as `color`, or clear if another object draws it, and finds the area that rectangle and
    /// shadow cover. True when that or the size has changed.
    static bool UpdateRect(Corvane::Vector2 center, Corvane::Vector2 size, RoundRectMaterial& mat, Corvane::Color color,
                           Corvane::Vector2& expand_size, Corvane::Rect& total_rect, bool external_shadow);
    /// One quad, and two vertices without a triangle, by which the mesh's bounds hold the shadow.
    static void PopulateMesh(Corvane::Mesh& mesh, Corvane::Vector2 pivot, Corvane::Vector2 size,
                             Corvane::Vector2 expand_size, Corvane::Rect total_rect, Corvane::Color32 color);
    /// Gives the shadow object, `stfm`, the place, turn and scale that its owner has in the world; it keeps its z.
    static void UpdateShadowMatrix(const Corvane::Transform& tfm, Corvane::Transform& stfm);

    /// What it shall fill in the space of `tfm`, margins included; nothing unless it fits to children that have bounds.
    std::optional<Corvane::Rect> Fitted(const Corvane::Transform& tfm) const;
};

} // namespace Orvel::ToolKit::Effects
