#pragma once
#include "corvane/graphics/Renderer.h"

#include <span>

namespace Corvane {

class Camera;
class Graphic;

/// Who lies above whom, for drawing as well as for hits: first what the cameras show, by their depth, then the canvases
/// on the screen; within each by sorting order, then from far to near, then in the order of the tree.
namespace DrawOrder {

/// A renderer or a graphic, and which camera shows it; null for what lies on the screen itself.
struct Shown {
    Renderer* renderer = nullptr;
    Graphic* graphic = nullptr;
    Camera* camera = nullptr;
};

/// All that is drawn, what lies above everything else first; what two cameras show is there twice. It holds until the
/// next call.
std::span<const Shown> TopmostFirst();

// ---- For drawing, and for those who take part in it. ----

void Add(Renderer& renderer);
void Add(Graphic& graphic);
void Remove(Component& component);

/// What all elements of one canvas have in common; each renderer of the world has one of its own.
struct Plane {
    bool isHidden = true, isOnScreen = false;
    const Camera* camera = nullptr; // the only one that shows it; else all do
    int sortingOrder = 0;
    float depth = 0;
    std::uint32_t place = 0; // in the tree
};
struct Entry {
    Component* component;
    Renderer* renderer = nullptr;
    Graphic* graphic = nullptr;
    Plane plane{};
    std::uint32_t place = 0;

    /// Null stands for the screen itself.
    bool IsShownBy(const Camera* by) const;
};
/// The lowest first.
std::span<const Entry> LowestFirst();

} // namespace DrawOrder

} // namespace Corvane
