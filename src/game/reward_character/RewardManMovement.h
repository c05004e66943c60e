#pragma once
#include "corvane/core/Event.h"
#include "corvane/graphics/Renderer.h"

namespace Orvel::Yumbalo {

class IGameplayModel;

enum class RewardManStartPosition { Left = 0, Right = 1 };

/// Says from when on the edges of the view count: not before the walker has come well into it.
struct RewardManMovementPattern {
    float HalfOfScreen = 0; // the place that it has to pass, in either direction
    bool ShouldAlwaysChangeDirection = false;

    bool ShouldChangeDirection(float currentPosition, float speed) {
        return ShouldAlwaysChangeDirection |=
               speed > 0 ? currentPosition >= HalfOfScreen : currentPosition <= HalfOfScreen;
    }
};

/// Hops to and fro between the edges of the main camera's view, wherever they are just now.
class RewardManMovement final : public Corvane::Component {
    FIELDS(RewardManMovement, amplitude, frequency, speed, YPosition, oneBeltOffset, slimOffset, MeshRenderer)
public:
    Corvane::Event<> ReachedBorder; // it has turned round

    void Construct(IGameplayModel& model) { gameplayModel = &model; }
    /// Puts it beyond an edge, on its way in. Once, before the first step.
    void SetStartPosition(RewardManStartPosition side);
    /// The step of this frame.
    void Move();
    /// Turns back to the edge that it has just reached, walks on for 60 frames, and destroys its object.
    Corvane::Routine MoveAway();

private:
    void FitSlimScreen();
    void Step();
    float GetNextPositionByX() const;
    float GetNextPositionByY() const;
    bool CloseToRightBorder(float x) const;
    bool CloseToLeftBorder(float x) const;
    void ChangeDirection() { speed = -speed; }

    float amplitude = 2;     // how high it hops
    float frequency = 3;     // radians a second; a hop is half a turn
    float speed = 6;         // its sign is the direction
    float YPosition = -1.5f; // between two hops
    float oneBeltOffset = 0; // how much lower it walks with one belt, where the counter and the wishes are lower
    float slimOffset = 0;    // how much lower it walks on slim screens, where it is smaller, too
    Corvane::Ref<Corvane::Renderer> MeshRenderer;

    Corvane::Injected<IGameplayModel> gameplayModel;
    float halfWidth = 0; // of its picture
    RewardManMovementPattern movementPattern;
};

} // namespace Orvel::Yumbalo
