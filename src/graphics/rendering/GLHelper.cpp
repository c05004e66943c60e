/*
 * Draws lines, quads and meshes at once through `Immediate`, and sets up the viewport and matrix
 * they appear in. All of it works on the shared state of `Immediate`: its viewport, its matrix
 * stack and the pass in use. Each `BeginViewport` pushes one matrix and needs one `EndViewport` to
 * pop it. The functions that take materials select a pass first and then draw.
 */
#include "graphics/rendering/GLHelper.h"

#include "corvane/core/AtExit.h"
#include "corvane/graphics/Screen.h"

using namespace Corvane;

namespace Orvel::ToolKit::Utilities::GLHelper {

void BeginViewport(Rect viewport, Rect viewArea) {
    Immediate::SetViewport(viewport);
    Immediate::PushMatrix();
    // Comes after the push, so that the former matrix is kept. The lower edge is `YMax`, which
    // turns y downwards.
    Immediate::LoadPixelMatrix(viewArea.x, viewArea.XMax(), viewArea.YMax(), viewArea.y);
}

void BeginViewport(Rect viewport, Vector2 offset) {
    BeginViewport(viewport, Rect{offset.x, offset.y, viewport.width, viewport.height});
}

// `BeginViewport` doesn't save the former viewport, so after nested calls the inner one stays in
// force unless the screen's is asked for.
void EndViewport(bool restoreToScreen) {
    Immediate::PopMatrix();
    if (restoreToScreen) Immediate::SetViewport(Screen::Area());
}

void DrawCircle(Vector2 center, float radius, Color color, int subdivisions) {
    std::vector<DrawList::Corner> strip;
    // One corner more than `subdivisions` closes the line: with 4 it runs through top, right,
    // bottom and left back to the top, when y points up.
    for (long i = 0; i <= subdivisions; ++i) {
        const double angle = 6.2831855f / float(subdivisions) * float(i);
        strip.push_back({center + Vector2{float(std::sin(angle)), float(std::cos(angle))} * radius, {}, color});
    }
    Immediate::Draw(MeshTopology::LineStrip, strip);
}

void DrawBezier(const Spline::Bezier2D& bezier, Color color, float tolerance) {
    std::vector<DrawList::Corner> strip;
    // The points join in the order in which `Linearize` hands them over; its two other numbers
    // aren't needed.
    bezier.Linearize([&](Vector2 point, float, float) { strip.push_back({point, {}, color}); }, tolerance, false);
    Immediate::Draw(MeshTopology::LineStrip, strip);
}

void DrawQuad(Rect rect, Color color) {
    Immediate::Draw(MeshTopology::Quads, DrawList::CornersOf(rect, {0, 0, 1, 1}, color));
}

// Selects the pass anew before each call of `draw`, which must therefore not choose one itself.
static void InEachPass(const Material& material, auto draw) {
    for (int pass = 0; pass < material.passCount; ++pass) {
        Immediate::UsePass(material, pass);
        draw();
    }
}

void DrawQuad(Rect rect, Color color, Ref<Material> material, int pass) {
    if (!material) return;
    if (pass < 0) return InEachPass(*material, [&] { DrawQuad(rect, color); });
    Immediate::UsePass(*material, pass);
    DrawQuad(rect, color);
}

void DrawQuad(Rect rect, Color color, TextureAsset& texture, Ref<Material> material, int pass) {
    if (!material) return;
    const Ref<TextureAsset> own = std::exchange(material->mainTexture, &texture);
    // The material may be in use elsewhere, so its own texture returns when the function is left.
    // `own` is declared first and thus outlives `putBack`, which refers to it.
    const AtExit putBack([&] { material->mainTexture = own; });
    DrawQuad(rect, color, material, pass);
}

void DrawMesh(const Mesh& mesh, const Matrix& matrix, std::span<const Ref<Material>> materials) {
    // Must come before the loop, where `size() - 1` would wrap round for an empty span. With 2
    // materials and 4 sub-meshes, the first serves sub-mesh 0 and the second 1 to 3.
    if (materials.empty()) throw OutOfRange("a mesh needs a material to be drawn with");
    for (int i = 0; i < mesh.SubMeshCount(); ++i)
        InEachPass(*materials[std::min(std::size_t(i), materials.size() - 1)],
                   [&] { Immediate::Draw(mesh, matrix, i); });
}

} // namespace Orvel::ToolKit::Utilities::GLHelper
