/*
 * Keeps one list of the enabled renderers and graphics and sorts it from lowest to highest. Add
 * and Remove work through tickets, which let an entry be found without a search; leaving makes a
 * gap, so that the other tickets stay right. LowestFirst closes the gaps, has PlaceAll refresh
 * what entries are compared by, and sorts. Since the list stays sorted between calls, a scene
 * where nothing has moved costs one check.
 */
#include "corvane/graphics/DrawOrder.h"

#include "corvane/graphics/Camera.h"
#include "corvane/math/Intersection.h"
#include "corvane/scene/TimeAllowance.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Graphic.h"

#include <algorithm>
#include <compare>

namespace Corvane::DrawOrder {

static std::vector<Entry> entries; // a ticket is an index in it, plus 1
static std::size_t gaps = 0;       // the empty entries of those that have left

// Needs a list without gaps, as an empty entry has no ticket to write to.
static void RenewTickets() {
    for (std::size_t i = 0; i < entries.size(); ++i) *entries[i].ticket = std::uint32_t(i + 1);
}

static void CloseGaps() {
    if (std::exchange(gaps, 0) == 0) return;
    std::erase_if(entries, [](const Entry& entry) { return !entry.component; });
    RenewTickets();
}

static void Add(const Entry& entry) {
    // A ticket other than 0 means that it is in the list already, so adding twice changes nothing.
    if (*entry.ticket) return;
    if (gaps > entries.size() / 2) CloseGaps(); // so that it doesn't grow for ever while nothing is drawn
    entries.push_back(entry);
    *entry.ticket = std::uint32_t(entries.size());
}
void Add(Renderer& renderer, std::uint32_t& ticket) {
    Add({.component = &renderer, .renderer = &renderer, .ticket = &ticket});
}
void Add(Graphic& graphic, std::uint32_t& ticket) {
    Add({.component = &graphic, .graphic = &graphic, .ticket = &ticket});
}

void Remove(std::uint32_t& ticket) {
    if (!ticket) return;
    // Ticket 3 empties entries[2] and becomes 0, so a second Remove does nothing.
    entries[std::exchange(ticket, 0) - 1] = {.component = nullptr};
    ++gaps;
}

static Plane PlaneOf(const Component& component, int sortingOrder) {
    const Transform& transform = component.GetTransform();
    return {.isHidden = false,
            .sortingOrder = sortingOrder,
            .depth = transform.ToWorld().origin.z,
            .place = transform.TreeOrder()};
}

static Plane PlaneOf(Canvas& canvas) {
    // Order, depth and place come from the sorting root, but whether it is shown is asked of the
    // canvas itself.
    const Canvas& sorting = canvas.SortingRoot();
    Plane plane = PlaneOf(sorting, sorting.sortingOrder);
    plane.isHidden = !canvas.IsShown();
    plane.isOnScreen = canvas.Root().space == CanvasSpace::Overlay;
    plane.camera = canvas.ShownBy();
    return plane;
}

/// As an element of the canvas that it is on, or by itself.
static Plane PlaneOf(const Enclosure& enclosure) {
    Canvas* canvas = enclosure.Owner().GetInParents<Canvas>();
    return canvas ? PlaneOf(*canvas) : PlaneOf(enclosure, 0);
}

static void PlaceOutside(Entry& entry, const Entry* former) {
    entry.enclosure = entry.enclosures.Around(entry.component->GetTransform());
    // Without an enclosure an entry stands for itself outside, so IsBelow can compare both kinds
    // in the same way. Its own place and plane must be set before this.
    entry.outerPlace = entry.enclosure ? entry.enclosure->GetTransform().TreeOrder() : entry.place;
    if (!entry.enclosure)
        entry.outerPlane = entry.plane;
    else if (former && former->enclosure == entry.enclosure)
        entry.outerPlane = former->outerPlane;
    else
        entry.outerPlane = PlaneOf(*entry.enclosure);
}

static void PlaceAll() {
    const TimeAllowance::Round round;
    const Entry* former = nullptr;
    Canvas* latest = nullptr; // elements of one canvas stand together mostly
    Plane onLatest;
    for (Entry& entry : entries) {
        TimeAllowance::Begin(entry.component->Allowance());
        entry.place = entry.component->GetTransform().TreeOrder();
        Canvas* canvas = entry.graphic ? entry.graphic->GetCanvas() : entry.renderer->GetCanvas();
        if (canvas && canvas != latest) {
            latest = canvas;
            onLatest = PlaneOf(*canvas);
        }
        // A renderer goes by its own depth and sorting order unless its canvas is on the screen
        // itself. A graphic without a canvas gets the default plane, which is hidden.
        if (entry.renderer && (!canvas || !onLatest.isOnScreen))
            entry.plane = PlaneOf(*entry.renderer, entry.renderer->sortingOrder);
        else
            entry.plane = canvas ? onLatest : Plane();
        PlaceOutside(entry, std::exchange(former, &entry));
    }
}

static std::size_t PlaceOnObject(const Component& component) {
    // A search through the components, reached only when everything else is equal, as for two on
    // the same object.
    const auto& all = component.Owner().Components();
    return std::size_t(std::ranges::find(all, &component) - all.begin());
}

static std::weak_ordering Compare(const Plane& a, const Plane& b) {
    if (a.sortingOrder != b.sortingOrder) return a.sortingOrder <=> b.sortingOrder;
    // The sides are swapped so that larger depths come first: 10 lies below 2. weak_order gives
    // NaN a rank as well, which sorting relies on.
    if (auto depth = std::weak_order(b.depth, a.depth); depth != 0) return depth;
    return a.place <=> b.place;
}

static bool IsBelow(const Entry& a, const Entry& b) {
    // Where the enclosure stands decides first, and the entry's own plane after that. So nothing
    // inside can rise above its surroundings by a high sorting order of its own.
    if (auto outer = Compare(a.outerPlane, b.outerPlane); outer != 0) return outer < 0;
    if (a.outerPlace != b.outerPlace) return a.outerPlace < b.outerPlace;
    if (auto inner = Compare(a.plane, b.plane); inner != 0) return inner < 0;
    if (a.place != b.place) return a.place < b.place;
    return PlaceOnObject(*a.component) < PlaceOnObject(*b.component);
}

std::span<const Entry> LowestFirst() {
    CloseGaps();
    PlaceAll();
    if (std::ranges::is_sorted(entries, IsBelow)) return entries;
    std::ranges::sort(entries, IsBelow);
    // Sorting has moved the entries, so the old tickets would lead Remove to the wrong ones.
    RenewTickets();
    return entries;
}

std::optional<Rect> Entry::Clip() const {
    const std::optional<Rect> scrolled = graphic ? graphic->Clip() : std::nullopt;
    const std::optional<Rect> enclosed = enclosure ? enclosure->AreaInWorld() : std::nullopt;
    // With one limit that one holds, with none the result is empty; only two need to be
    // intersected.
    if (!scrolled || !enclosed) return scrolled ? scrolled : enclosed;
    return Intersection(*scrolled, *enclosed);
}

bool Entry::IsShownBy(const Camera* by) const {
    // With no camera just planes on the screen pass, with a camera just the others.
    if (plane.isHidden || plane.isOnScreen != !by) return false;
    return !by || ((!plane.camera || plane.camera == by) && by->Shows(component->Owner().layer));
}

} // namespace Corvane::DrawOrder
