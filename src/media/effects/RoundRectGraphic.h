#pragma once
#include "corvane/ui/Graphic.h"
#include "media/effects/RoundRect.h"
#include "media/effects/RoundRectPicture.h"

namespace Orvel::ToolKit::Effects {

/// A rounded rectangle that fills an element of a canvas. Its fields can be changed at any time.
class RoundRectGraphic final : public Corvane::Graphic {
    FIELDS(RoundRectGraphic, material, roundRect, shadowObject)
public:
    Corvane::Ref<Corvane::Material> material; // the source, which several can share
    RoundRect roundRect;
    /// Draws the shadow in its place, so that others can lie between the two. It follows this one and is destroyed
    /// with it. A sibling, never a child: `fitToChildren` would grow without end.
    Corvane::Ref<RoundRectGraphic> shadowObject;

    // What the latest frame has found.
    RoundRectMaterial mat;
    Corvane::Vector2 expand_size; // with the room for displacement
    Corvane::Rect total_rect;     // with its own shadow
    bool isShadow = false;        // another one has taken it as its shadow object

    void Draw(Corvane::DrawList& list) const override;

protected:
    void OnEnable() override;
    void LateUpdate() override;
    void OnDestroy() override;

private:
    void UpdateMaterial();
    void Lead(RoundRectGraphic& shadow) const;

    mutable RoundRectPicture picture;
};

} // namespace Orvel::ToolKit::Effects
