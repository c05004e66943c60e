/*
 * Turns the settings of a rounded rectangle into what is drawn. UpdateMaterial merges them with a
 * source material and widens the size for what reaches past the edge; UpdateRect then works out
 * the area covered with the shadow and tells whether it changed, and PopulateMesh builds the quad
 * from both results. A shadow drawn apart gets its material and its transform from the two
 * functions for shadows.
 */
#include "media/effects/RoundRect.h"

#include "foundation/scene/RendererExtensions.h"
#include "media/effects/Rectangles.h"

#include <limits>

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

static void OverrideFill(const RoundRect& own, RoundRectMaterial& mat) {
    using enum Overrides;
    if (own.Overridden(texture)) mat.MainTex = {own.texture, own.texturePosition, own.textureSize};
    // Both flags are written, so any other gradient type switches both off.
    if (own.Overridden(gradientType)) {
        mat.isLinear = own.gradientType == GradientType::Linear;
        mat.isRadial = own.gradientType == GradientType::Radial;
    }
    if (own.Overridden(gradientRelative)) mat.GradientRelative = own.gradientRelative ? 1 : 0;
    if (own.Overridden(gradientColor0)) mat.GradientColor0 = own.gradientColor0;
    if (own.Overridden(gradientColor1)) mat.GradientColor1 = own.gradientColor1;
    if (own.Overridden(gradientAngle)) mat.GradientAngle = own.gradientAngle;
    // Position and size share one vector, which is written whole. A part that isn't overridden
    // takes its default, not the source's value: a position of 0.2, 0 alone gives 0.2, 0, 1, 1.
    if (!own.Overridden(mask_GradientXYWH)) return;
    const Vector2 position = own.Overridden(gradientPosition) ? own.gradientPosition : Vector2();
    const Vector2 size = own.Overridden(gradientSize) ? own.gradientSize : Vector2(1, 1);
    mat.GradientXYWH = {position.x, position.y, size.x, size.y};
}

static void OverrideOutline(const RoundRect& own, RoundRectMaterial& mat) {
    using enum Overrides;
    if (own.Overridden(borderColor)) mat.BorderColor = own.borderColor;
    if (own.Overridden(borderRadius)) mat.BorderRadius = own.borderRadius;
    if (own.Overridden(borderSize)) mat.BorderSize = own.borderSize;
    if (own.Overridden(borderBlur)) mat.BorderBlur = own.borderBlur;
    if (own.Overridden(displaceTexture)) mat.DisplaceTex = own.displaceTexture;
    // Packed like the gradient's rectangle; here the parts that aren't overridden become 0.
    if (!own.Overridden(mask_DisplaceUVCF)) return;
    const Vector2 uv = own.Overridden(displaceUV) ? own.displaceUV : Vector2();
    mat.DisplaceUVCF = {uv.x, uv.y, own.Overridden(displaceConst) ? own.displaceConst : 0,
                        own.Overridden(displaceFactor) ? own.displaceFactor : 0};
}

static void OverrideShadow(const RoundRect& own, RoundRectMaterial& mat) {
    using enum Overrides;
    if (own.Overridden(shadowColor)) mat.ShadowColor = own.shadowColor;
    if (!own.Overridden(mask_ShadowXYSB)) return;
    const Vector2 offset = own.Overridden(shadowPosition) ? own.shadowPosition : Vector2();
    mat.ShadowXYSB = {offset.x, offset.y, own.Overridden(shadowDeltaSize) ? own.shadowDeltaSize : 0,
                      own.Overridden(shadowDeltaBlur) ? own.shadowDeltaBlur : 0};
}

void RoundRect::UpdateMaterial(RoundRectMaterial& mat, const Material* src, Vector2& size) const {
    // A copy, because the overrides may be widened below and this method is const.
    RoundRect own = *this;
    if (src && src->shader == RoundRectMaterial::Shader)
        mat = RoundRectMaterial::Of(*src);
    else
        own.overrides = Overrides::all;
    OverrideFill(own, mat);
    OverrideOutline(own, mat);
    OverrideShadow(own, mat);

    // Between two equal colours a gradient can't be seen, so both kinds are switched off. When a
    // source has both set, linear wins.
    const bool hasTwoColors = mat.GradientColor0 != mat.GradientColor1;
    mat.isRadial = mat.isRadial && !mat.isLinear && hasTwoColors;
    mat.isLinear = mat.isLinear && hasTwoColors;
    mat.isDisplaced = mat.DisplaceUVCF.w != 0;
    // Takes the size before it grows in the next line, so the shader still knows the true shape.
    mat.QuadXYWH = {0, 0, size.x, size.y};
    // Twice, for both sides: 100 by 50 with a reach of 5 becomes 110 by 60.
    size += Vector2(2, 2) * mat.Reach();
}

void RoundRect::UpdateShadowMaterial(RoundRectMaterial& mat, const RoundRectMaterial& src) {
    mat = src;
    // Unlike in UpdateMaterial, the constant part alone is enough here to count as displaced.
    mat.isDisplaced = src.DisplaceUVCF.z != 0 || src.DisplaceUVCF.w != 0;
}

bool RoundRect::UpdateRect(Vector2 center, Vector2 size, RoundRectMaterial& mat, Color color, Vector2& expand_size,
                           Rect& total_rect, bool external_shadow) {
    Rect covered = RectAround(center, size);
    // The alpha is multiplied into the material itself, so mat needs a fresh shadow colour before
    // each call: 0.5 with a colour alpha of 0.5 gives 0.25, and a second call would give 0.125. It
    // is written even when the result is false.
    mat.ShadowColor = external_shadow ? Color::Clear : mat.ShadowColor.WithAlpha(mat.ShadowColor.a * color.a);
    if (mat.ShadowColor.a > 0) Encapsulate(covered, mat.ShadowOf(covered));
    // False tells that size and area are as before; the former values then stay in the two
    // references.
    if (Distance(expand_size, size) < 1e-5f && total_rect == covered) return false;
    expand_size = size;
    total_rect = covered;
    return true;
}

void RoundRect::PopulateMesh(Mesh& mesh, Vector2 pivot, Vector2 size, Vector2 expand_size, Rect total_rect,
                             Color32 color) {
    const Rect quad =
        RectOnPivot(pivot, Length(expand_size) > std::numeric_limits<float>::denorm_min() ? expand_size : size);
    // At plain size this is 0.5, so 0.5 marks the edge of the shape. A quad widened from 100 to
    // 110 gets 0.55.
    const float u = size.x != 0 ? quad.width / size.x / 2 : 0, v = size.y != 0 ? quad.height / size.y / 2 : 0;
    // The last two vertices belong to no triangle and draw nothing; they stretch the extent of the
    // vertices to total_rect, shadow included.
    mesh.vertices = {quad.Min(),       {quad.x, quad.YMax()}, quad.Max(), {quad.XMax(), quad.y},
                     total_rect.Min(), total_rect.Max()};
    mesh.uv = {{-u, -v}, {-u, v}, {u, v}, {u, -v}, {}, {}};
    mesh.colors = {color, color, color, color, Color::Clear, Color::Clear};
    mesh.triangles = {0, 1, 2, 2, 3, 0};
}

void RoundRect::UpdateShadowMatrix(const Transform& tfm, Transform& stfm) {
    const Matrix owner = tfm.ToWorld();
    // The shadow keeps its own z, and with it its depth.
    stfm.SetPosition({owner.origin.x, owner.origin.y, stfm.Position().z});
    stfm.SetRotation(tfm.Rotation());
    stfm.SetLocalScale(Vector3::One); // from a former scale of 0 no factor would lead back
    // Needs the position, rotation and scale set above. The diagonal holds the factors still
    // missing: under a parent scaled by 2, an owner with a world scale of 3 gives 1.5.
    const Matrix inShadow = Inverse(stfm.ToWorld()) * owner;
    stfm.SetLocalScale({inShadow.x.x, inShadow.y.y, inShadow.z.z});
}

std::optional<Rect> RoundRect::Fitted(const Transform& tfm) const {
    Bounds bounds;
    // The cheap tests come first, so the children are measured only if the result can matter. No
    // bounds found gives no rectangle, rather than one around 0, 0.
    if (!fitToChildren || tfm.ToWorld().HidesPictures() || UpdateBounds(tfm, bounds, true, false) == 0) return {};
    // The margin counts on both sides: a width of 100 with a margin of 5 becomes 110.
    return RectAround(bounds.center, Vector2(bounds.Size()) + 2 * fitMargin);
}

} // namespace Orvel::ToolKit::Effects
