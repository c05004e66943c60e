/*
 * Keeps pointers in order, with each transform knowing its own place, so that leaving takes one
 * step and a null marks the gap until CloseGaps renumbers the rest.
 */
#include "corvane/scene/TransformList.h"

#include "corvane/scene/Transform.h"

#include <algorithm>

namespace Corvane {

void TransformList::Add(Transform& transform) {
    // Of 10 places, 5 may be gaps; with a sixth, the next Add closes them.
    if (gaps > items.size() / 2) CloseGaps(); // so that a list doesn't grow for ever while nobody looks
    transform.placeInList = std::uint32_t(items.size());
    items.push_back(&transform);
}

void TransformList::Remove(Transform& transform) {
    if (transform.placeInList + 1 == items.size()) return items.pop_back();
    items[transform.placeInList] = nullptr;
    ++gaps;
}

void TransformList::Move(Transform& transform, std::size_t index) {
    std::erase(items, &transform);
    std::erase(items, nullptr);
    // The index counts without the transform itself, and one too large means the end.
    items.insert(items.begin() + long(std::min(index, items.size())), &transform);
    CloseGaps();
}

void TransformList::CloseGaps() const {
    std::erase(items, nullptr);
    for (std::size_t i = 0; i < items.size(); ++i) items[i]->placeInList = std::uint32_t(i);
    gaps = 0;
}

} // namespace Corvane
