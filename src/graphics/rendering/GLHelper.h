#pragma once
#include "corvane/graphics/Immediate.h"
#include "graphics/curves/Bezier2D.h"

/// Shapes that are drawn at once, wherever `Corvane::Immediate` draws.
namespace Orvel::ToolKit::Utilities::GLHelper {

using Corvane::Color, Corvane::Material, Corvane::Rect, Corvane::Ref, Corvane::TextureAsset, Corvane::Vector2;

/// Until `EndViewport`, these pixels of the target show `viewArea`, whose y grows downwards.
void BeginViewport(Rect viewport, Rect viewArea);
/// The same in its own size, with `offset` at the top left.
void BeginViewport(Rect viewport, Vector2 offset);
/// Back to the former matrix. The viewport stays, unless it shall be the screen's again.
void EndViewport(bool restoreToScreen);

// Thin lines. A circle begins where y is largest.
void DrawCircle(Vector2 center, float radius, Color color, int subdivisions);
void DrawBezier(const Spline::Bezier2D& bezier, Color color, float tolerance);

/// With the pass that was used last, if any.
void DrawQuad(Rect rect, Color color);
/// In one pass of a material, or with a negative one in each; without a material not at all.
void DrawQuad(Rect rect, Color color, Ref<Material> material, int pass);
inline void DrawQuad(Rect rect, Ref<Material> material, int pass) { DrawQuad(rect, Color::White, material, pass); }
/// The same with another main texture for this once.
void DrawQuad(Rect rect, Color color, TextureAsset& texture, Ref<Material> material, int pass);
inline void DrawQuad(Rect rect, TextureAsset& texture, Ref<Material> material, int pass) {
    DrawQuad(rect, Color::White, texture, material, pass);
}

/// Each sub-mesh in all passes of its material; the last material serves all further ones. Throws without any.
void DrawMesh(const Corvane::Mesh& mesh, const Corvane::Matrix& matrix, std::span<const Ref<Material>> materials);

} // namespace Orvel::ToolKit::Utilities::GLHelper
