/*
 * Fills a language's queue without duplicates and walks it with a cursor that moves forward until
 * SetItems resets it.
 */
#include "cross_promo/loading/NamedQueue.h"

#include <algorithm>

namespace Orvel::ToolKit::CrossPromotion {

void LanguageQueue::SetItems(std::span<CrossItem* const> newItems) {
    nextItemIndex = 0;
    downloadedCount = 0;
    items.clear();
    for (CrossItem* item : newItems)
        if (std::ranges::find(items, item) == items.end()) items.push_back(item);
}

CrossItem* LanguageQueue::NextItem(int limit) {
    // The cursor rests on an unfinished item, so calls repeat it until it finishes or is disposed.
    // Finished items that aren't ready are passed without counting.
    for (; nextItemIndex < items.size() && downloadedCount < limit; ++nextItemIndex) {
        CrossItem* item = items[nextItemIndex];
        if (item->IsDisposed()) continue;
        if (!item->IsFinished()) return item;
        if (item->IsReady()) ++downloadedCount;
    }
    return nullptr;
}

} // namespace Orvel::ToolKit::CrossPromotion
