/*
 * Declares the model that customers and belts share through IGameplayModel. Names of dishes and
 * customers are its common currency: the register methods add one entry for each plate, order or
 * customer, and the unregister methods take one out. Orders and new plates are then chosen by
 * comparing these lists. The level's records are referred to and not copied, so they must stay
 * alive while the level is played.
 */
#pragma once
#include "corvane/core/Container.h"
#include "game/levels/IGameplayModel.h"

#include <deque>

namespace Orvel::Yumbalo {

/// Chooses what customers order and belts bring, so that each can be served.
class GameplayModel final : public IGameplayModel {
public:
    // The id is the one under which YumbaloInstaller binds the default set.
    explicit GameplayModel(Corvane::Named<"DefaultFoodSet", FoodSet> defaultFoodSet)
        : defaultFoodSet(defaultFoodSet.Get()) {}

    FoodSet* DefaultFoodSet() const override { return defaultFoodSet.Get(); }
    // Gives the bottom set of the level in play, not the set that is bound under this name. There
    // must be a level.
    FoodSet* BossComponentSet() const override { return settings->conveyorConfig.bottomFoodSet.Get(); }
    const std::vector<std::string>& CurrentlyExpectedFood() const override { return currentlyExpectedFood; }
    const std::vector<std::string>& CurrentlyAvailableFood() const override { return currentlyAvailableFood; }
    const std::vector<std::string>& CurrentCustomerTypes() const override { return currentCustomerTypes; }
    bool IsPaused() const override { return isPaused; }
    void SetPaused(bool paused) override;
    // Can be asked before the first Configure and is then false; the two getters of records below
    // can't.
    bool IsBossLevel() const override { return settings && settings->generalConfig.bossLevel; }
    bool WasRewardSeenOnLevel() const override { return wasRewardSeenOnLevel; }
    void SetRewardSeenOnLevel(bool seen) override { wasRewardSeenOnLevel = seen; }
    const ConveyorSettings& ConveyorConfig() const override { return settings->conveyorConfig; }
    const CustomerSettings& CustomerConfig() const override { return settings->customerConfig; }

    Corvane::Sprite* GetNewDishOrder() override;
    void Configure(const LevelSettings& level) override;
    Corvane::Sprite* RequestNewDish(const FoodSet& set) override;
    int GetCoinReward(int correctDishes) override;

    void RegisterCustomer(const std::string& name) override;
    void UnregisterCustomer(const std::string& name) override;
    // Adds an entry even if the name is there already, as each plate counts.
    void RegisterFood(const std::string& foodName) override { currentlyAvailableFood.push_back(foodName); }
    void UnregisterFood(const std::string& foodName) override;
    void UnregisterExpectedFood(const std::string& foodName) override;
    void AddExpectedFood(const std::string& foodName) override { currentlyExpectedFood.push_back(foodName); }

private:
    using Sprites = std::vector<Corvane::Ref<Corvane::Sprite>>;
    /// The last three dishes, which are not to be ordered again so soon.
    class History {
    public:
        void Add(const std::string& name);
        bool Holds(const std::string& name) const;
        void Clear() { names.clear(); }

    private:
        // A deque, because the oldest name leaves at the front.
        std::deque<std::string> names;
    };

    Corvane::Sprite* OrderBossDish();
    Corvane::Sprite* OrderFromBelts();
    std::vector<Corvane::Sprite*> DishesOnBelts(bool onlyNew) const;

    // Null until Configure.
    Corvane::Ref<const LevelSettings> settings;
    Sprites allowedFoodItems; // what an order may show
    Corvane::Ref<FoodSet> defaultFoodSet;
    // Kept in order of arrival and with duplicates, which the choice of the newer plates relies
    // on.
    std::vector<std::string> currentlyExpectedFood, currentlyAvailableFood, currentCustomerTypes;
    // Belt dishes enter their history when nobody waits for them any more, boss dishes as soon as
    // they are ordered.
    History oldRequestedFood, oldRequestedBossFood;
    // Configure leaves both as they are; only their setters change them.
    bool isPaused = false, wasRewardSeenOnLevel = false;
};

} // namespace Orvel::Yumbalo
