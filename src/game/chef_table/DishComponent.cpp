/*
 * Fills a place on the dish when the food's name equals the name of the place's own picture; once
 * filled, the place refuses any more.
 */
#include "game/chef_table/DishComponent.h"

#include "game/conveyor/FoodItem.h"
#include "game/customers/Bounce.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

bool DishComponent::TryToSetFoodItem(const FoodItem& item) {
    if (IsAdded || item.FoodItemName() != ComponentName()) return false;
    IsAdded = true;
    renderer->color = Color::White;
    Owner().SetActive(true); // it may be hidden until now
    Bounce(GetTransform(), GetTransform().LocalScale());
    return true;
}

} // namespace Orvel::Yumbalo
