#pragma once
#include "game/conveyor/FoodItem.h"
#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

class IAudioManager;

/// Moves the plates of one belt, takes them off at its end, and brings new ones.
class FoodMover : public Corvane::Component {
    FIELDS(FoodMover)
public:
    Corvane::Event<FoodItem&> OnFoodCreated;

    void Initialize(IGameplayModel& gameplayModel, IAudioManager& audioManager, float distance, FoodSet& set);
    void MoveFood(float distance);
    /// Takes a plate off the belt.
    void ReleaseItem(int plateIndex);
    /// The plate nearest to the exit first.
    const std::vector<Corvane::Ref<FoodItem>>& Plates() const { return plates; }

private:
    std::vector<Corvane::Ref<FoodItem>> plates;
};

} // namespace Orvel::Yumbalo
