#pragma once
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Material.h"
#include "corvane/graphics/RenderHints.h"
#include "corvane/math/Rect.h"
#include "corvane/scene/NearestAbove.h"

namespace Corvane {

class Canvas;

/// What draws something in the world: a sprite, a mesh, a text, particles, a skeleton. It takes part while it is
/// enabled. Below a canvas that lies on the screen it draws with that canvas, like an interface element.
class Renderer : public Component {
    FIELDS(Renderer, sortingOrder, color, sharedMaterial, material, hints)
public:
    int sortingOrder = 0; // larger ones are drawn later, above the others
    Color color;          // tints everything it draws
    Ref<Material> sharedMaterial;
    MaterialValues material; // its own, on top of the shared one
    std::optional<RenderHints> hints;

    /// The box around it in the world; nothing outside a camera's view is drawn.
    virtual Bounds WorldBounds() const = 0;
    virtual void Draw(DrawList& list) const = 0;

    /// Its own colour, tinted by its materials.
    Color FinalColor() const;
    /// The canvas that it is on; null for most.
    Canvas* GetCanvas() const;

protected:
    // Whoever overrides these calls them, too.
    void OnEnable() override;
    void OnDisable() override;

private:
    std::uint32_t drawTicket = 0;
    NearestAbove<Canvas> canvas;
};

/// The box around a rectangle or box that lies in the space of `place`.
Bounds BoundsOf(Bounds box, const Matrix& place);
Bounds BoundsOf(Rect rect, const Matrix& place);

} // namespace Corvane
