#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

class DefaultViewFactory;
class DragNDropInput;
class IAudioManager;
class IGameplayModel;
class LevelLoader;

/// What frames a level: the play button, the blinds, the pause, and the way to the victory screen.
class GameUI : public Corvane::Component {
    FIELDS(GameUI)
public:
    Corvane::Event<> SettingsViewOpened, SettingsViewClosed;

    void Construct(IGameplayModel& gameplayModel, LevelLoader& levelLoader, IAudioManager& audioManager,
                   DragNDropInput& input, DefaultViewFactory& viewFactory);
    /// The level's customers are in place. The first one after the start waits for the play button.
    void StartLevel();
    /// The last customer has left.
    void EndLevel();
    void ShowUI();
    void HideUI(bool closeCrossPromoBanner);
};

} // namespace Orvel::Yumbalo
