#pragma once
#include "corvane/core/Event.h"
#include "game/levels/LevelRecords.h"

#include <string>
#include <vector>

namespace Orvel::Yumbalo {

/// The level in play: its records, whether it is paused, and which dishes ride on the belts and are waited for.
class IGameplayModel {
public:
    virtual ~IGameplayModel() = default;

    /// Raised at every assignment of the pause flag, also when it doesn't change.
    Corvane::Event<bool> OnPause;

    virtual FoodSet* DefaultFoodSet() const = 0;
    virtual FoodSet* BossComponentSet() const = 0;
    /// One name for each dish that is ordered and neither received nor missed, oldest first.
    virtual const std::vector<std::string>& CurrentlyExpectedFood() const = 0;
    /// One name for each plate on a belt, oldest first.
    virtual const std::vector<std::string>& CurrentlyAvailableFood() const = 0;
    virtual const std::vector<std::string>& CurrentCustomerTypes() const = 0;
    virtual bool IsPaused() const = 0;
    virtual void SetPaused(bool paused) = 0;
    virtual bool IsBossLevel() const = 0;
    virtual bool WasRewardSeenOnLevel() const = 0;
    virtual void SetRewardSeenOnLevel(bool seen) = 0;
    virtual const ConveyorSettings& ConveyorConfig() const = 0;
    virtual const CustomerSettings& CustomerConfig() const = 0;

    /// The dish that a customer orders next; null when there is none.
    virtual Corvane::Sprite* GetNewDishOrder() = 0;
    /// Begins a level, with nothing on its belts and nobody at the counter.
    virtual void Configure(const LevelSettings& level) = 0;
    /// The dish of a new plate on a belt that carries `set`; null: the plate keeps its picture.
    virtual Corvane::Sprite* RequestNewDish(const FoodSet& set) = 0;
    /// What a customer pays, partly by chance, and twice as much after a rewarded advertisement.
    virtual int GetCoinReward(int correctDishes) = 0;

    // By name: who is at the counter or on the way to it, what rides on a belt, and what is waited for.
    virtual void RegisterCustomer(const std::string& name) = 0;
    virtual void UnregisterCustomer(const std::string& name) = 0;
    virtual void RegisterFood(const std::string& foodName) = 0;
    virtual void UnregisterFood(const std::string& foodName) = 0;
    virtual void UnregisterExpectedFood(const std::string& foodName) = 0;
    virtual void AddExpectedFood(const std::string& foodName) = 0;
};

} // namespace Orvel::Yumbalo
