#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"

namespace Orvel::Yumbalo {

class IGameplayModel;

/// Decides when the child needs help.
class TutorialModel : public Corvane::ITickable {
public:
    explicit TutorialModel(IGameplayModel& gameplayModel);

    Corvane::Event<bool> OnShouldShowHelp; // always true
    Corvane::Event<> OnHelpReceived;       // help has done its job

    float timeSinceLastAction = 0;

    void ReceiveDish(bool correct);
    void Tick() override;
    /// The introduction has been passed, for good.
    void TutorialShown();
    bool ShouldShowIntroTutorial() const { return !firstLevelTutorialPassed; }
    void HandleActivity() { timeSinceLastAction = 0; }

private:
    IGameplayModel& gameplayModel;
    bool firstLevelTutorialPassed;
    int consecutiveErrors = 0; // dishes that were wrong or missed since the last correct one
};

} // namespace Orvel::Yumbalo
