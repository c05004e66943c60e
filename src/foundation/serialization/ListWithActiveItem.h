#pragma once
#include "corvane/core/Fields.h"

#include <optional>
#include <vector>

namespace Orvel::ToolKit {

/// A list, and which of its items is in use.
template<class T> struct ListWithActiveItem {
    FIELDS(ListWithActiveItem, activeIndex, items)
    static constexpr Corvane::StoredName storedNames[] = {{"activeIndex", "ActiveIndex"}, {"items", "Items"}};

    int activeIndex = 0;
    std::optional<std::vector<T>> items;

    bool HasActiveItem() const { return Has(activeIndex); }
    /// A new T when there is none.
    T ActiveItem() const { return Get(activeIndex); }
    T Get(int index, T fallback = T()) const { return Has(index) ? T((*items)[std::size_t(index)]) : fallback; }

private:
    bool Has(int index) const { return items && index >= 0 && std::size_t(index) < items->size(); }
};

} // namespace Orvel::ToolKit
