#include "corvane/graphics/DrawOrder.h"

#include "corvane/graphics/Camera.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Graphic.h"

#include <algorithm>
#include <compare>

namespace Corvane::DrawOrder {

static std::vector<Entry> entries;

void Add(Renderer& renderer) { entries.push_back({.component = &renderer, .renderer = &renderer}); }
void Add(Graphic& graphic) { entries.push_back({.component = &graphic, .graphic = &graphic}); }
void Remove(Component& component) {
    std::erase_if(entries, [&](const Entry& entry) { return entry.component == &component; });
}

static Plane PlaneOf(const Component& component, int sortingOrder) {
    const Transform& transform = component.GetTransform();
    return {.isHidden = false,
            .sortingOrder = sortingOrder,
            .depth = transform.ToWorld().origin.z,
            .place = transform.TreeOrder()};
}

static Plane PlaneOf(Canvas& canvas) {
    const Canvas& sorting = canvas.SortingRoot();
    Plane plane = PlaneOf(sorting, sorting.sortingOrder);
    plane.isHidden = !canvas.IsShown();
    plane.isOnScreen = canvas.Root().space == CanvasSpace::Overlay;
    plane.camera = canvas.ShownBy();
    return plane;
}

static void PlaceAll() {
    Canvas* latest = nullptr; // elements of one canvas stand together mostly
    Plane onLatest;
    for (Entry& entry : entries) {
        entry.place = entry.component->GetTransform().TreeOrder();
        Canvas* canvas = entry.graphic ? entry.graphic->GetCanvas() : entry.renderer->GetCanvas();
        if (canvas && canvas != latest) {
            latest = canvas;
            onLatest = PlaneOf(*canvas);
        }
        if (entry.renderer && (!canvas || !onLatest.isOnScreen))
            entry.plane = PlaneOf(*entry.renderer, entry.renderer->sortingOrder);
        else
            entry.plane = canvas ? onLatest : Plane();
    }
}

static std::size_t PlaceOnObject(const Component& component) {
    const auto& all = component.Owner().Components();
    return std::size_t(std::ranges::find(all, &component) - all.begin());
}

static bool IsBelow(const Entry& a, const Entry& b) {
    const Plane &x = a.plane, &y = b.plane;
    if (x.sortingOrder != y.sortingOrder) return x.sortingOrder < y.sortingOrder;
    if (auto depth = std::weak_order(x.depth, y.depth); depth != 0) return depth > 0;
    if (x.place != y.place) return x.place < y.place;
    if (a.place != b.place) return a.place < b.place;
    return PlaceOnObject(*a.component) < PlaceOnObject(*b.component);
}

std::span<const Entry> LowestFirst() {
    PlaceAll();
    if (!std::ranges::is_sorted(entries, IsBelow)) std::ranges::sort(entries, IsBelow);
    return entries;
}

bool Entry::IsShownBy(const Camera* by) const {
    if (plane.isHidden || plane.isOnScreen != !by) return false;
    return !by || ((!plane.camera || plane.camera == by) && by->Shows(component->Owner().layer));
}

} // namespace Corvane::DrawOrder
