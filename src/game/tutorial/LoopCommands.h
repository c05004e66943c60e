#pragma once
#include "corvane/math/Vector.h"
#include "framework/help_hand/HelpHandService.h"

namespace Orvel::Yumbalo {

// What help hands show again and again, until they are cancelled or gone. Positions are in the world.

/// Taps something. Below a plate the hand rides along with it.
class ClickWithBounceLoopCommand final : public Template::Vizu::IHelpHandCommand {
public:
    explicit ClickWithBounceLoopCommand(Corvane::Vector3 position) : Position(position) {}
    const Corvane::Vector3 Position;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

/// Drags something from one place to another, in so many seconds.
class SwipeLoopCommand final : public Template::Vizu::IHelpHandCommand {
public:
    SwipeLoopCommand(Corvane::Vector3 startPosition, Corvane::Vector3 finishPosition, float duration)
        : StartPosition(startPosition),
          FinishPosition(finishPosition),
          Duration(duration) {}
    const Corvane::Vector3 StartPosition, FinishPosition;
    const float Duration;

    Corvane::Task<> Execute(Template::Vizu::HelpHand& hand, Corvane::Cancellation cancellation) override;
};

} // namespace Orvel::Yumbalo
