#pragma once
#include "game/conveyor/BeltEnd.h"
#include "game/conveyor/FoodPool.h"
#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

/// Moves the plates of one belt, takes them off at its end, and brings new ones. Distances count in steps of 6 world
/// units.
class FoodMover : public Corvane::Component {
    FIELDS(FoodMover, pool, leftSpawnPosition, rightSpawnPosition)
public:
    Corvane::Event<FoodItem&> OnFoodCreated; // for each new plate; the game itself only looks at Plates()

    /// Fills the empty belt with plates at this distance from each other. `runsLeft` decides from which end.
    void Initialize(IGameplayModel& gameplayModel, IAudioManager& audioManager, float distance, FoodSet& set,
                    bool runsLeft);
    /// Negative: to the left.
    void MoveFood(float distance);
    /// Takes a plate off the belt.
    void ReleaseItem(int plateIndex);
    void ReleaseAll();
    /// The plate nearest to the exit first.
    const std::vector<Corvane::Ref<FoodItem>>& Plates() const { return plates; }

private:
    void AddNewPlate(bool atRightEnd, float offset);
    Corvane::Sprite* ChooseDish(const FoodItem& plate) const;
    bool HasLeft(const FoodItem& plate, float distance) const;
    BeltEnd& End(bool right) const { return right ? *rightSpawnPosition : *leftSpawnPosition; }

    FoodPool pool;
    Corvane::Ref<BeltEnd> leftSpawnPosition, rightSpawnPosition;

    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Ref<FoodSet> activeSet;
    float spawnDistance = 2;
    float lastSpawnPosition = 0; // how far the belt has run since the last new plate
    std::vector<Corvane::Ref<FoodItem>> plates;
};

} // namespace Orvel::Yumbalo
