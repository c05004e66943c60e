/*
 * Keeps one belt filled. Initialize expects an empty belt and a distance above zero; then each
 * MoveFood shifts the plates, takes off those that are eaten or past the exit, and adds at most
 * one at the entry. The model hears of each plate that comes or goes by the name of its dish, so
 * that name must not change during the ride.
 */
#include "game/conveyor/FoodMover.h"

#include "corvane/system/Random.h"
#include "game/ScreenSizeUtility.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr float DefaultFoodItemsPoolSize = 10;
constexpr float MoveSpeedMultiplier = 6;
constexpr float BeltLength = 7; // in steps
constexpr float SlimDisplayFoodScale = 0.85f;

void FoodMover::Initialize(IGameplayModel& model, IAudioManager& audioManager, float distance, FoodSet& set,
                           bool runsLeft) {
    gameplayModel = &model;
    activeSet = model.IsBossLevel() ? model.BossComponentSet() : &set;
    spawnDistance = distance;
    lastSpawnPosition = 0;
    // The ends must be in place first, as new plates are laid out from them.
    leftSpawnPosition->FitPicture();
    rightSpawnPosition->FitPicture();
    pool.Initialize(GetTransform(), audioManager, int(DefaultFoodItemsPoolSize / distance));
    // The farthest from the entry comes first, which gives the order that Plates() promises. A
    // distance of 2 makes int(7 / 2) = 3, so four plates at 36, 24, 12 and 0 units.
    for (int i = int(BeltLength / distance); i >= 0; --i)
        AddNewPlate(runsLeft, float(i) * distance * MoveSpeedMultiplier);
}

void FoodMover::MoveFood(float distance) {
    if (distance != 0) End(distance > 0).FitPicture(); // the window may have become narrower
    // Backwards, because ReleaseItem erases from the list and shifts what comes after.
    for (int i = int(plates.size()) - 1; i >= 0; --i) {
        FoodItem& plate = *plates[std::size_t(i)];
        if (!plate.IsEaten) plate.ChangePosition({MoveSpeedMultiplier * distance, 0});
        if (plate.IsEaten || HasLeft(plate, distance)) ReleaseItem(i);
    }
    lastSpawnPosition += std::abs(distance);
    if (distance == 0 || lastSpawnPosition <= spawnDistance) return;
    // The rest is carried over: 1.98 and a step of 0.05 make 2.03, and with a distance of 2 the
    // count goes on from 0.03.
    lastSpawnPosition -= spawnDistance;
    AddNewPlate(distance < 0, 0);
}

bool FoodMover::HasLeft(const FoodItem& plate, float distance) const {
    const float end = End(distance > 0).GetTransform().Position().x;
    // A held or jumping plate stays on the list, even if its place has passed the end. Multiplying
    // by the distance makes one test serve both directions; a standing belt gives 0 and releases
    // nothing.
    return plate.IsAtItsPlace() && (plate.GetTransform().Position().x - end) * distance > 0;
}

void FoodMover::ReleaseItem(int plateIndex) {
    FoodItem& plate = *plates[std::size_t(plateIndex)];
    plates.erase(plates.begin() + plateIndex);
    gameplayModel->UnregisterFood(plate.FoodItemName());
    pool.ReleaseFoodItem(plate);
}

void FoodMover::ReleaseAll() {
    while (!plates.empty()) ReleaseItem(int(plates.size()) - 1);
}

void FoodMover::AddNewPlate(bool atRightEnd, float offset) {
    const float jitter = gameplayModel->ConveyorConfig().verticalDelta;
    Vector3 place = End(atRightEnd).GetTransform().Position() + Vector3(atRightEnd ? -offset : offset, 0);
    place.y += Random::Range(-jitter, jitter);

    FoodItem& plate = pool.GetFoodItem();
    plate.GetTransform().SetPosition(place);
    if (ScreenSizeUtility::IsSlimScreen()) plate.GetTransform().SetLocalScale(Vector3::One * SlimDisplayFoodScale);
    // ChooseDish looks at the dish of the former ride, so it has to run before the picture
    // changes.
    plate.Initialize(ChooseDish(plate), gameplayModel->IsBossLevel());
    // Moves nothing, but makes this position its place on the belt; it needs the isSnapped that
    // Initialize has just set.
    plate.ChangePosition({});
    plate.Owner().SetActive(true);

    // Before the next plate is made, so the model already counts this one when asked for another
    // dish.
    gameplayModel->RegisterFood(plate.FoodItemName());
    plates.push_back(&plate);
    OnFoodCreated(plate);
}

/// When only another belt has what is missing, the plate keeps its picture (null), unless that comes from a former
/// level.
Sprite* FoodMover::ChooseDish(const FoodItem& plate) const {
    if (Sprite* wanted = gameplayModel->RequestNewDish(*activeSet)) return wanted;
    const auto& dishes = activeSet->foodItems;
    bool fits = std::ranges::any_of(dishes, [&](const auto& dish) { return dish->name == plate.FoodItemName(); });
    return fits ? nullptr : Random::Pick(dishes).Get();
}

} // namespace Orvel::Yumbalo
