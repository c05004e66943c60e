#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/ui/Button.h"

namespace Orvel::Yumbalo {

class CrossPromoButton;
class DefaultViewFactory;
class DragNDropInput;
class Fader;
class IAudioManager;
class IGameplayModel;
class LevelLoader;
class VictoryScreen;

/// What frames a level: the play button, the blinds, the pause, and the way to the victory screen. The game begins
/// paused, until the play button is pressed.
class GameUI : public Corvane::Component {
    FIELDS(GameUI, fader, startFader, TopUI, playButton, playBackgroundButton, pauseButton, victoryScreen,
           crossPromoButton, blinds, clickSound, backgroundMusic, victoryJingle, blindsOpen, blindsClosed)
public:
    Corvane::Event<> SettingsViewOpened, SettingsViewClosed; // the latter when the game has gone on

    void Construct(IGameplayModel& gameplayModel, LevelLoader& levelLoader, IAudioManager& audioManager,
                   DragNDropInput& input, DefaultViewFactory& viewFactory);
    /// The level's customers are in place. The first one after the start waits for the play button.
    void StartLevel();
    /// The last customer has left. A level ends only once, and not under the settings.
    void EndLevel();
    // The top bar, the pause button and the icon of another game.
    void ShowUI();
    void HideUI(bool closeCrossPromoBanner);

protected:
    void Wake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Corvane::Routine OpenLevel();
    Corvane::Routine CloseLevel();
    Corvane::Routine ShowSettings();
    Corvane::Task<> MoveBlinds(bool close);

    void ClickPlay();
    void PauseGame();
    /// Belts and customers rest, and no plate can be taken.
    void HoldLevel(bool hold);
    void StopGame(Fader& dimmer);
    void ResumeGame();
    void ShowPopup();
    void HidePopup();
    void Play(Corvane::Ref<Corvane::AudioClip> sound);

    Corvane::Ref<Fader> fader;
    Corvane::Ref<Fader> startFader;           // behind the play button, which needs a friendlier light than a popup
    Corvane::Ref<Corvane::SceneObject> TopUI; // the top bar but for the pause button
    Corvane::Ref<Corvane::Button> playButton;
    Corvane::Ref<Corvane::Button> playBackgroundButton; // fills the screen, below the play button in the tree
    Corvane::Ref<Corvane::Button> pauseButton;
    Corvane::Ref<VictoryScreen> victoryScreen;
    Corvane::Ref<CrossPromoButton> crossPromoButton; // may be absent
    Corvane::Ref<Corvane::ElementRect> blinds;       // closed at the height 0, open at 1000
    Corvane::Ref<Corvane::AudioClip> clickSound, backgroundMusic, victoryJingle, blindsOpen, blindsClosed;

    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<LevelLoader> levelLoader;
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<DragNDropInput> input;
    Corvane::Injected<DefaultViewFactory> viewFactory;
    bool levelHasEnded = false; // and the next one hasn't begun
};

} // namespace Orvel::Yumbalo
