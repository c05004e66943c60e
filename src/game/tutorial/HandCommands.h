#pragma once
#include "corvane/math/Vector.h"
#include "corvane/scene/SceneObject.h"
#include "framework/help_hand/HelpHandService.h"

#include <optional>

namespace Orvel::Yumbalo {

// What help hands show once. Positions are in the world, times in game seconds. The scale and the paleness that a step
// gives a hand stay for the steps after it.

/// Taps something and stays there for a while.
class ClickCommand final : public Template::Vizu::IHelpHandCommand {
public:
    ClickCommand(Corvane::Vector3 position, float lifeTime) : Position(position), LifeTime(lifeTime) {}
    const Corvane::Vector3 Position;
    const float LifeTime;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

/// Taps something and pulses once, from whatever scale it has to 1.
class ClickWithBounceCommand final : public Template::Vizu::IHelpHandCommand {
public:
    explicit ClickWithBounceCommand(Corvane::Vector3 position) : Position(position) {}
    const Corvane::Vector3 Position;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

/// The same, and then it fades away.
class ClickWithFadeCommand final : public Template::Vizu::IHelpHandCommand {
public:
    explicit ClickWithFadeCommand(Corvane::Vector3 position) : Position(position) {}
    const Corvane::Vector3 Position;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

/// Goes from one place to another.
class SwipeCommand : public Template::Vizu::IHelpHandCommand {
public:
    SwipeCommand(Corvane::Vector3 startPosition, Corvane::Vector3 finishPosition, float duration)
        : StartPosition(startPosition),
          FinishPosition(finishPosition),
          Duration(duration) {}
    const Corvane::Vector3 StartPosition, FinishPosition;
    const float Duration;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

/// The same with a copy of something in the hand, as large as the original. It fails without an original.
class SwipeWithObjectCommand final : public SwipeCommand {
public:
    using Behaviours = std::vector<const Corvane::TypeInfo*>;

    SwipeWithObjectCommand(Corvane::Vector3 startPosition, Corvane::Vector3 finishPosition,
                           Corvane::Vector3 helpObjectPosition, float duration,
                           Corvane::Ref<Corvane::SceneObject> sceneObjectToCopy,
                           std::optional<Behaviours> behavioursToIgnore = std::nullopt);
    const Corvane::Vector3 HelpObjectPosition; // in the hand's own space
    const Corvane::Ref<Corvane::SceneObject> SceneObjectToCopy;
    const Behaviours BehavioursToIgnore; // all that the copy keeps; if none are given, its pictures

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

/// Does nothing for a while.
class TimeoutCommand final : public Template::Vizu::IHelpHandCommand {
public:
    explicit TimeoutCommand(float timeout) : Timeout(timeout) {}
    const float Timeout;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

} // namespace Orvel::Yumbalo
