#pragma once
#include "corvane/scene/Component.h"

#include <vector>

namespace Corvane {

/// Components by what the engine calls on them each frame. Those that leave during a walk are skipped.
class FrameList {
public:
    /// `place` is the number of this list; each component keeps its places in all of them.
    explicit FrameList(std::size_t place) : place(place) {}

    void Add(Component& component) {
        component.places[place] = std::uint32_t(items.size());
        items.push_back(&component);
    }
    void Remove(Component& component) {
        items[component.places[place]] = nullptr;
        hasGaps = true;
    }
    /// Calls `visit` for those that were in the list when the walk began.
    template<class Visit> void Walk(Visit visit) {
        for (std::size_t i = 0, count = items.size(); i < count; ++i)
            if (items[i]) visit(*items[i]);
    }
    /// Closes the gaps of those that have left. Not during a walk.
    void Compact() {
        if (!std::exchange(hasGaps, false)) return;
        std::erase(items, nullptr);
        for (std::size_t i = 0; i < items.size(); ++i) items[i]->places[place] = std::uint32_t(i);
    }
    /// Only right after Compact.
    bool IsEmpty() const { return items.empty(); }

private:
    std::size_t place;
    std::vector<Component*> items;
    bool hasGaps = false;
};

} // namespace Corvane
