#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Material.h"

namespace Orvel::ToolKit::CrossPromotion {

/// For debugging: draws outlines over the picture of the camera on its object. Each is seen in one frame only, and has
/// to be handed in after that frame's updates.
class DrawPromoBounds final : public Corvane::Component {
    FIELDS(DrawPromoBounds)
public:
    /// Two points for each line.
    void SetParameters(std::span<const Corvane::Vector3> newOutlines, Corvane::Color newcolor);

protected:
    void Start() override;
    void Update() override { ends.clear(); }

private:
    void Draw(Corvane::Camera& camera);

    std::vector<Corvane::DrawList::Corner> ends;
    Corvane::Ref<Corvane::Material> lineMaterial;
};

} // namespace Orvel::ToolKit::CrossPromotion
