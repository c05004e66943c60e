/*
 * Gathers the three components of a dish and turns them into one plate that can be dragged.
 * Initialize tells the model which foods are expected, TryTakeItem withdraws each one that
 * arrives, and Dispose withdraws those still missing. The manager learns of all this through the
 * events.
 */
#include "game/chef_table/ChefDish.h"

#include "corvane/scene/World.h"
#include "game/levels/IGameplayModel.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

void ChefDish::AfterLoad() {
    if (components.size() != 3) throw Error("ChefDish.components: there must be three");
}

static bool IsEmpty(const Ref<DishComponent>& component) { return !component->IsAdded; }

void ChefDish::Initialize(IGameplayModel& model) {
    gameplayModel = &model;
    item->Initialize(nullptr, true);
    item->IsDraggable = false;
    for (const auto& component : components) model.AddExpectedFood(component->ComponentName());
}

bool ChefDish::TryTakeItem(FoodItem& food) {
    // A complete dish refuses further food quietly, without the event for a wrong component.
    if (std::ranges::none_of(components, IsEmpty)) return false;
    int first = -1;
    for (std::size_t i = 0; i < components.size(); ++i) {
        // Goes on after a hit, so one food can fill several places. If it suits places 1 and 2
        // while 0 is still empty, both are filled, and the event carries 1.
        if (!components[i]->TryToSetFoodItem(food)) continue;
        gameplayModel->UnregisterExpectedFood(components[i]->ComponentName());
        if (first < 0) first = int(i);
    }
    if (first < 0)
        OnIncorrectComponentReceived();
    else if (std::ranges::any_of(components, IsEmpty))
        OnCorrectComponent(first);
    else
        Complete();
    return first >= 0;
}

void ChefDish::Complete() {
    for (const auto& component : components) component->Owner().SetActive(false);
    finishedDish->Owner().SetActive(true);
    item->IsDraggable = true;
    OnDishComplete();
}

void ChefDish::Dispose() {
    // Comes first, while the dish still exists, so that listeners can let go of it.
    OnDisposed();
    for (const auto& component : components)
        if (IsEmpty(component)) gameplayModel->UnregisterExpectedFood(component->ComponentName());
    world->Destroy(&Owner());
}

void ChefDish::CollectComponents() {
    const std::vector<DishComponent*> found = Owner().GetAllInChildren<DishComponent>();
    components.assign(found.begin(), found.end());
}

} // namespace Orvel::Yumbalo
