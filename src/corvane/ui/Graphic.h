#pragma once
#include "corvane/graphics/DrawList.h"
#include "corvane/scene/RectTransform.h"

namespace Corvane {

/// What an interface element shows: a picture or a text. Elements draw in the order of the tree, parents first.
class Graphic : public Component {
    FIELDS(Graphic, color, catchesTouches)
public:
    Color color;
    bool catchesTouches = true; // covers what lies below it

    RectTransform& GetRect() const;
    /// Its own colour, paler by all canvas groups above it.
    Color FinalColor() const;

    /// Triangles in its own space.
    virtual void Draw(DrawList& list) const = 0;
    /// Whether a touch at this place, in its own space, hits it.
    virtual bool Contains(Vector2 local) const { return GetRect().GetRect().Contains(local); }
};

} // namespace Corvane
