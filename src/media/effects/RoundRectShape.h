#pragma once
#include "media/effects/RoundRect.h"
#include "media/effects/RoundRectPicture.h"

namespace Orvel::ToolKit::Effects {

/// What a rounded rectangle is, on a canvas (RoundRectGraphic) as in the world (RoundRectMesh).
///
/// Each kind can have a `shadowObject` of its own kind, which draws the shadow in its place, so that others can lie
/// between the two. That follows its owner and is destroyed with it. It is a sibling, never a child: `fitToChildren`
/// would grow without end.
class RoundRectShape {
public:
    Corvane::Ref<Corvane::Material> material; // the source, which several can share
    RoundRect roundRect;

    // What the latest frame has found.
    RoundRectMaterial mat;
    Corvane::Vector2 expand_size; // with the room for displacement
    Corvane::Rect total_rect;     // with its own shadow
    bool isShadow = false;        // another one has taken it as its shadow object

protected:
    /// Finds these anew, also for the shadow object, which may be null. True when it covers another area now.
    bool UpdateShape(Corvane::Rect rect, Corvane::Color color, RoundRectShape* shadow);
    /// Draws it as its fields say at this moment: the layout and others' LateUpdate come after UpdateShape.
    void DrawShape(Corvane::DrawList& list, const Corvane::Matrix& place, Corvane::Vector2 pivot, Corvane::Vector2 size,
                   Corvane::Color color, bool hasShadowObject) const;

private:
    mutable RoundRectPicture picture;
};

} // namespace Orvel::ToolKit::Effects
