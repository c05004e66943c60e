#pragma once
#include "corvane/core/OrderedMap.h"
#include "cross_promo/loading/CrossItem.h"

#include <limits>
#include <span>

namespace Orvel::ToolKit::CrossPromotion {

/// Items in the order in which they shall come. They belong to the CrossItemLoader.
class LanguageQueue {
public:
    /// Begins again at the front. An item that is given twice keeps its first place.
    void SetItems(std::span<CrossItem* const> newItems);
    const std::vector<CrossItem*>& Items() const { return items; }
    /// The first one that isn't finished; null when there is none, or when `limit` have come. It never looks back.
    CrossItem* NextItem(int limit = std::numeric_limits<int>::max());

private:
    std::vector<CrossItem*> items;
    std::size_t nextItemIndex = 0;
    int downloadedCount = 0;
};

/// What one customer of the CrossItemLoader wants, in each language.
class NamedQueue {
public:
    explicit NamedQueue(std::string name) : Name(std::move(name)) {}

    std::string Name;
    double PauseUntilTime = 0; // game time
    bool IsActive = false;
    Corvane::OrderedMap<ZomaAppUILang, LanguageQueue> queues;

    int MaxPriority() const { return maxPriority; }
    void SetMaxPriority(int value) { maxPriority = std::max(value, 0); }
    /// It sinks by one with each download that the queue wins, and after 1 begins at the top again.
    int Priority() const { return priority > 0 ? priority : maxPriority; }
    void SetPriority(int value) { priority = value > 0 ? value : maxPriority; }

private:
    int maxPriority = 1, priority = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
