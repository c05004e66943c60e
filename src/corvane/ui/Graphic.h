#pragma once
#include "corvane/graphics/DrawList.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/NearestAbove.h"

namespace Corvane {

class Canvas;
class CanvasGroup;
class ScrollView;

/// What an interface element shows: a picture or a text. Elements draw in the order of the tree, parents first. It
/// takes part while it is enabled and below a canvas.
class Graphic : public Component {
    FIELDS(Graphic, color, catchesTouches)
public:
    Color color;
    bool catchesTouches = true; // covers what lies below it

    /// The rectangle that it fills; throws when its object has none.
    ElementRect& GetElement() const;
    /// Its own colour, paler by all canvas groups above it.
    Color FinalColor() const;
    /// Whether it covers what lies below it: its own flag, and no canvas group above says otherwise.
    bool CatchesTouches() const;
    /// The nearest canvas above it, or null.
    Canvas* GetCanvas() const;
    /// The nearest canvas group, or null.
    CanvasGroup* GetGroup() const;
    /// The part of the world outside which scroll views hide it, if it is in any.
    std::optional<Rect> Clip() const;

    /// Triangles in its own space.
    virtual void Draw(DrawList& list) const = 0;
    /// Whether a touch at this place, in its own space, hits it.
    virtual bool Contains(Vector2 local) const { return GetElement().GetRect().Contains(local); }

protected:
    // Whoever overrides these calls them, too.
    void OnEnable() override;
    void OnDisable() override;

private:
    std::uint32_t drawTicket = 0;
    NearestAbove<Canvas> canvas;
    NearestAbove<CanvasGroup> group;
    NearestAbove<ScrollView> scrollView;
};

} // namespace Corvane
