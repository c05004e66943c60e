/*
 * Draws outlines as colored lines once a camera has rendered. SetParameters gathers the line ends,
 * and Draw, subscribed in Start, draws them for the camera on the same object.
 */
#include "cross_promo/views/DrawPromoBounds.h"

#include "corvane/assets/Assets.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/graphics/Immediate.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

constexpr char LineMaterial[] = "UI/CPShaders/cp_preload_M_P_AB";

void DrawPromoBounds::Start() {
    // Without the material Draw isn't subscribed, so it can rely on lineMaterial.
    if (!Assets::Has(LineMaterial)) return;
    lineMaterial = &Assets::Get<Material>(LineMaterial);
    OnAfterRender.Add(this, &DrawPromoBounds::Draw);
}

void DrawPromoBounds::SetParameters(std::span<const Vector3> newOutlines, Color newcolor) {
    // Two points make a line: of five, the last is dropped.
    for (Vector3 end : newOutlines.first(newOutlines.size() / 2 * 2)) ends.push_back({end, {}, Color32(newcolor)});
}

void DrawPromoBounds::Draw(Camera& camera) {
    if (ends.empty() || &camera.Owner() != &Owner()) return;
    Immediate::UsePass(*lineMaterial, 0);
    Immediate::Draw(MeshTopology::Lines, ends);
}

} // namespace Orvel::ToolKit::CrossPromotion
