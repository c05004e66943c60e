/*
 * Matches orders with the dishes on the belts through lists of names. OrderFromBelts picks among
 * the plates that are registered and notes its choice as expected; RequestNewDish works the other
 * way and brings an expected dish that no belt has. Once a dish is no longer waited for, its name
 * goes into a short history that holds it back from new orders. Boss levels order from the level's
 * top food set instead. Configure must run first, because orders and rewards read the level it
 * sets.
 */
#include "game/levels/GameplayModel.h"

#include "corvane/system/Random.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

namespace {

bool Holds(const auto& names, const std::string& name) { return std::ranges::count(names, name) > 0; }

// Takes out one entry only, since two plates of one dish are two entries. An unknown name changes
// nothing.
void RemoveFirst(std::vector<std::string>& names, const std::string& name) {
    auto first = std::ranges::find(names, name);
    if (first != names.end()) names.erase(first);
}

Sprite* FindDish(const std::vector<Ref<Sprite>>& dishes, const std::string& name) {
    auto found = std::ranges::find_if(dishes, [&](const Ref<Sprite>& dish) { return dish->name == name; });
    return found == dishes.end() ? nullptr : found->Get();
}

/// What its object is called, without what was added to the name of a copy.
std::string CustomerType(const std::string& name) { return name.substr(0, name.find('(')); }

} // namespace

void GameplayModel::History::Add(const std::string& name) {
    names.push_back(name);
    // After A, B and C, adding D leaves B, C and D.
    if (names.size() > 3) names.pop_front();
}
// The qualifier is needed because the member hides the free function of the same name.
bool GameplayModel::History::Holds(const std::string& name) const { return Yumbalo::Holds(names, name); }

void GameplayModel::SetPaused(bool paused) {
    // Set before the event, so a listener that asks IsPaused gets the new value.
    isPaused = paused;
    OnPause(paused);
}

void GameplayModel::Configure(const LevelSettings& level) {
    // Must precede the call of IsBossLevel below, which reads it.
    settings = &level;
    for (auto* names : {&currentlyAvailableFood, &currentlyExpectedFood, &currentCustomerTypes}) names->clear();
    oldRequestedFood.Clear();
    oldRequestedBossFood.Clear();

    const ConveyorSettings& belts = level.conveyorConfig;
    Ref<FoodSet> bottom = belts.bottomFoodSet ? belts.bottomFoodSet : defaultFoodSet;
    allowedFoodItems = bottom->foodItems;
    if (!belts.twoConveyorMode || IsBossLevel()) return;
    Ref<FoodSet> top = belts.topFoodSet ? belts.topFoodSet : defaultFoodSet;
    allowedFoodItems.insert(allowedFoodItems.begin(), top->foodItems.begin(), top->foodItems.end());
}

Sprite* GameplayModel::GetNewDishOrder() { return IsBossLevel() ? OrderBossDish() : OrderFromBelts(); }

Sprite* GameplayModel::OrderBossDish() {
    // A boss level must name a top set; no default steps in here as it does in Configure.
    Sprites candidates = settings->conveyorConfig.topFoodSet->foodItems;
    std::erase_if(candidates, [&](const Ref<Sprite>& dish) { return oldRequestedBossFood.Holds(dish->name); });
    // With three dishes the fourth order finds all of them in the history, so it starts afresh.
    // With four, one is always left.
    if (candidates.empty()) {
        oldRequestedBossFood.Clear();
        candidates = settings->conveyorConfig.topFoodSet->foodItems;
    }
    Sprite& dish = *Random::Pick(candidates);
    oldRequestedBossFood.Add(dish.name);
    return &dish;
}

Sprite* GameplayModel::OrderFromBelts() {
    std::vector<Sprite*> candidates = DishesOnBelts(true);
    if (candidates.empty()) {
        oldRequestedFood.Clear();
        candidates = DishesOnBelts(false);
    }
    if (candidates.empty()) return nullptr;
    // The newer half rides longest before it leaves the belt.
    int count = int(candidates.size());
    // Relies on Range leaving out its upper bound: five candidates give index 2, 3 or 4, and a
    // single one gives 0.
    Sprite* dish = candidates[std::size_t(Random::Range(count / 2, count))];
    // Keeps the next customer from ordering the same dish while there are others.
    AddExpectedFood(dish->name);
    return dish;
}

/// One for each plate whose dish can be ordered, oldest first; only those that nobody waits for or has just had, if new
/// ones are asked for.
std::vector<Sprite*> GameplayModel::DishesOnBelts(bool onlyNew) const {
    std::vector<Sprite*> dishes;
    for (const std::string& name : currentlyAvailableFood) {
        if (onlyNew && (Holds(currentlyExpectedFood, name) || oldRequestedFood.Holds(name))) continue;
        // Two plates of one dish give two entries, which raises its chance.
        if (Sprite* dish = FindDish(allowedFoodItems, name)) dishes.push_back(dish);
    }
    return dishes;
}

Sprite* GameplayModel::RequestNewDish(const FoodSet& set) {
    // If soup and rice are expected and only soup is on a belt, rice is chosen. If this set lacks
    // it, the result is null and later names aren't tried.
    for (const std::string& wanted : currentlyExpectedFood)
        if (!Holds(currentlyAvailableFood, wanted)) return FindDish(set.foodItems, wanted);
    return Random::Pick(set.foodItems).Get();
}

int GameplayModel::GetCoinReward(int correctDishes) {
    const CustomerSettings& pay = CustomerConfig();
    int coins = 0;
    // At 10 for the first plate and 5 for the next, three dishes give 20 plus three random extras;
    // the doubling covers the extras too.
    for (int dish = 0; dish < correctDishes; ++dish)
        coins += (dish == 0 ? pay.coinsForFirstPlate : pay.coinsForNextPlates) + Random::Range(0, pay.coinsRandomRange);
    return wasRewardSeenOnLevel ? 2 * coins : coins;
}

// "Pirate(Clone)" is kept as "Pirate", and a name without a parenthesis stays whole. Unregistering
// cuts the name the same way, or it would find no match.
void GameplayModel::RegisterCustomer(const std::string& name) { currentCustomerTypes.push_back(CustomerType(name)); }
void GameplayModel::UnregisterCustomer(const std::string& name) {
    RemoveFirst(currentCustomerTypes, CustomerType(name));
}
void GameplayModel::UnregisterFood(const std::string& foodName) { RemoveFirst(currentlyAvailableFood, foodName); }
void GameplayModel::UnregisterExpectedFood(const std::string& foodName) {
    RemoveFirst(currentlyExpectedFood, foodName);
    // The name passes straight from expected to history, so the dish isn't ordered again at once.
    oldRequestedFood.Add(foodName);
}

} // namespace Orvel::Yumbalo
