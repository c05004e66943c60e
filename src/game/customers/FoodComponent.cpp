/*
 * Compares the item's object name with the sprite's; a match tints the picture but leaves isPlaced
 * unchanged.
 */
#include "game/customers/FoodComponent.h"

#include "game/conveyor/FoodItem.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

bool FoodComponent::TrySetComponent(const FoodItem& item) {
    if (isPlaced || itemRenderer->sprite->name != item.Owner().name) return false;
    Tweens::Tint(*itemRenderer, Color::White, 0.5f);
    return true;
}

} // namespace Orvel::Yumbalo
