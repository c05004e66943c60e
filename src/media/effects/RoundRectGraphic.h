#pragma once
#include "corvane/ui/Graphic.h"
#include "media/effects/RoundRectShape.h"

namespace Orvel::ToolKit::Effects {

/// A rounded rectangle that fills an element of a canvas. Its fields can be changed at any time.
class RoundRectGraphic final : public Corvane::Graphic, public RoundRectShape {
    FIELDS(RoundRectGraphic, material, roundRect, shadowObject)
public:
    Corvane::Ref<RoundRectGraphic> shadowObject;

    void Draw(Corvane::DrawList& list) const override;

protected:
    void OnEnable() override;
    void LateUpdate() override;
    void OnDestroy() override;

private:
    void Lead(RoundRectGraphic& shadow) const;
};

} // namespace Orvel::ToolKit::Effects
