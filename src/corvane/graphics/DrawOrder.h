#pragma once
#include "corvane/graphics/Enclosure.h"
#include "corvane/graphics/Renderer.h"

#include <span>

namespace Corvane {

class Camera;
class Graphic;

/// Who lies above whom, for drawing as well as for hits: by sorting order, then from far to near, then in the order of
/// the tree. What an enclosure holds stands together where that stands, and is ordered in itself by the same rule. Each
/// camera, and at last the screen itself, draws what it shows of this.
namespace DrawOrder {

/// What all elements of one canvas have in common; each renderer of the world has one of its own.
struct Plane {
    bool isHidden = true, isOnScreen = false;
    const Camera* camera = nullptr; // the only one that shows it; else all do
    int sortingOrder = 0;
    float depth = 0;
    std::uint32_t place = 0; // in the tree
};
/// Something that is drawn: a renderer or a graphic.
struct Entry {
    Component* component;
    Renderer* renderer = nullptr;
    Graphic* graphic = nullptr;
    Plane plane{}, outerPlane{}; // its own, and that of its enclosure, or else its own again
    const Enclosure* enclosure = nullptr;
    std::uint32_t place = 0, outerPlace = 0; // in the tree, likewise
    std::uint32_t* ticket = nullptr;
    Enclosure::Finder enclosures{};

    /// Null stands for the screen itself.
    bool IsShownBy(const Camera* by) const;
    /// The part of the world outside which it is neither seen nor touched, if it has such limits.
    std::optional<Rect> Clip() const;
};

/// All that take part now, the lowest first. It holds until the next call, or until one comes or goes.
std::span<const Entry> LowestFirst();

// For renderers and graphics, while they are enabled. Each keeps a ticket, 0 at first, by which it is found at once.

void Add(Renderer& renderer, std::uint32_t& ticket);
void Add(Graphic& graphic, std::uint32_t& ticket);
void Remove(std::uint32_t& ticket);

} // namespace DrawOrder

} // namespace Corvane
