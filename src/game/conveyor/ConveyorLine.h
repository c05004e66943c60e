#pragma once
#include "corvane/core/Clock.h"
#include "game/conveyor/FoodMover.h"

namespace Orvel::Yumbalo {

/// One belt: its picture runs, and its plates with it. It stands still until a level begins, and while one is paused.
class ConveyorLine : public Corvane::Component {
    FIELDS(ConveyorLine, renderer, foodMover)
public:
    /// Sets the empty belt up as the level says for the upper or the lower one.
    void Initialize(IGameplayModel& gameplayModel, IAudioManager& audioManager, bool topConveyor);
    void ChangeConveyorSpeed(float speed) { conveyorSpeed = speed; }
    float ConveyorSpeed() const { return conveyorSpeed; }
    /// How far it runs in this frame, in steps of FoodMover.
    float PositionOffset() const { return conveyorSpeed / 10 * Corvane::Time().delta; }
    /// The introduction stops the belts.
    void SetTutorialMode(bool enable) { tutorialMode = enable; }
    void SetConveyorArt(Corvane::Sprite& art) { renderer->sprite = &art; }
    FoodMover& FoodLine() const { return *foodMover; }

protected:
    void Update() override;

private:
    void MovePicture(float distance);

    Corvane::Ref<Corvane::SpriteRenderer> renderer; // a picture that repeats after 24 units and points to the right
    Corvane::Ref<FoodMover> foodMover;

    Corvane::Injected<IGameplayModel> gameplayModel;
    float conveyorSpeed = 2; // 10 make one step of FoodMover a second
    float currentPosition = 0;
    bool tutorialMode = false;
};

} // namespace Orvel::Yumbalo
