#pragma once
#include "corvane/text/TextGraphic.h"

namespace Orvel::Yumbalo {

class IGameplayModel;

/// For who works on the game: who is at the counter, what is waited for, and what the belts carry.
class ConveyorMonitor : public Corvane::Component {
    FIELDS(ConveyorMonitor, text)
public:
    void Construct(IGameplayModel& model) { gameplayModel = &model; }
    /// Writes it into the text as it is now; later changes need another call.
    void ShowState();

private:
    Corvane::Ref<Corvane::TextGraphic> text;
    Corvane::Injected<IGameplayModel> gameplayModel;
};

} // namespace Orvel::Yumbalo
