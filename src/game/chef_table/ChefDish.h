#pragma once
#include "corvane/core/Event.h"
#include "game/chef_table/DishComponent.h"
#include "game/conveyor/FoodItem.h"
#include "game/customers/IFeedable.h"

namespace Orvel::Yumbalo {

class IGameplayModel;

/// A dish for a boss, on a plate of its own. Its components are dropped on it; when all are there they become the dish.
class ChefDish : public Corvane::Component, public IFeedable {
    FIELDS(ChefDish, components, item, finishedDish, CollectComponents)
public:
    Corvane::Event<> OnDisposed;
    Corvane::Event<int> OnCorrectComponent; // the first place that was filled, unless the dish is complete now
    Corvane::Event<> OnDishComplete;
    Corvane::Event<> OnIncorrectComponentReceived;

    /// From now on the belts bring its components.
    void Initialize(IGameplayModel& gameplayModel);
    /// Fills every empty place that is for this food; false when there is none.
    bool TryTakeItem(FoodItem& food) override;
    bool IsBoss() const override { return false; }
    void TryClickCustomer(bool) override {}
    /// Takes it off the table.
    void Dispose();
    /// For an editor: its places are the active ones below it, in the order of the tree.
    void CollectComponents();

    const std::vector<Corvane::Ref<DishComponent>>& Components() const { return components; }
    FoodItem& Item() const { return *item; }
    Corvane::Sprite& Dish() const { return *finishedDish->sprite; }

private:
    void AfterLoad();
    void Complete();

    std::vector<Corvane::Ref<DishComponent>> components; // three, as many as the table's receipt shows
    Corvane::Ref<FoodItem> item;                         // the dish as a plate
    Corvane::Ref<Corvane::SpriteRenderer> finishedDish;
    Corvane::Injected<IGameplayModel> gameplayModel;
};

} // namespace Orvel::Yumbalo
