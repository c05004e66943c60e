#pragma once
#include "corvane/input/Gestures.h"
#include "menus/kit/DialogFittingOptions.h"
#include "menus/kit/FullscreenDialogBackground.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::ToolKit::App {
class AppState;
}

namespace Orvel::ToolKit::StandardMenus {

class ParentalGateSettings;

/// What all challenges share: the background with its three ways to close the gate, the counting of attempts, and the
/// one ending, after which the view destroys its object. A challenge adds its question and its buttons, calls
/// ProcessAnswer when an answer is complete, and gets two thin names for its fitting (see DialogFittingOptions.h).
///
/// It sits on the root of its template. On a canvas the dialog needs a collider of its own, or a touch beside a button
/// reaches the lock screen and closes the gate. That collider and the title lie outside FrameRoot.
class ParentalGateUIView : public Corvane::Component {
    FIELDS(ParentalGateUIView, FrameRoot, BackgroundContainer, CloseButtonRoot, CloseButton, viewCanvas, TitleText)
public:
    // These two go when the background has a close button of its own, which then takes the place of CloseButton.
    Corvane::Ref<Corvane::SceneObject> FrameRoot, CloseButtonRoot;
    Corvane::Ref<ButtonWidget> CloseButton;
    Corvane::Ref<Corvane::SceneObject> BackgroundContainer; // where the background waits until Initialize
    Corvane::Ref<Corvane::Canvas> viewCanvas;               // none for a view of meshes
    Corvane::Ref<Corvane::Label> TitleText;                 // such a background moves it into its header

    // What the loader sets before Initialize.
    Corvane::Ref<FullscreenDialogBackgroundBase> Background;
    Corvane::Injected<const ParentalGateSettings> Settings;
    ParentalGateEventArgs CloseEventArgs; // its source, challenge and design; the ending fills in the rest

    /// Once, while the view is still there; never for one that is destroyed from outside. What a subscriber throws is
    /// logged.
    Corvane::Event<const ParentalGateEventArgs&> Closed;

    /// Begins the show: from here until the view is destroyed, no other gate opens and gestures are off. Whoever
    /// overrides it calls it first.
    virtual void Initialize(const ParentalGateConfig& config);
    /// Null for a view that needs no fitting.
    virtual DialogFittingOptionsBase* GetDialogFittingOptions() = 0;
    /// The camera that it is fitted to.
    void SetCamera(Corvane::Ref<Corvane::Camera> camera);
    /// It does that itself when it begins, and whenever the screen's size changes.
    void FitToCamera();

    int NumberOfAttempts() const { return attempts; }
    int MaxNumberOfAttempts() const;
    bool CanMakeNextAttempt() const { return attempts < MaxNumberOfAttempts(); }

protected:
    struct Verdict {
        bool answerIsCorrect = false;
        std::optional<int> answer{}; // what a success reports
    };
    /// Judges the answer that has been given.
    virtual Verdict ValidateAnswer() = 0;
    virtual void EnableCustomButtons(bool /*value*/) {}
    /// After a wrong answer that leaves an attempt.
    virtual void RestartAfterFailedAttempt() {}
    virtual void DoDestroy() {}

    /// Counts an attempt and judges it, inside this call: the gate ends, or all buttons are on for the next answer.
    void ProcessAnswer();
    void Attempt() { ++attempts; }

    // The endings. After the first, none of them does anything, nor does ProcessAnswer.
    void Succeed(std::optional<int> answer);
    void Reject();
    void Close();
    bool IsDestroying() const { return CloseEventArgs.CloseAction != ParentalGateCloseAction::None; }

    /// The close button, the lock screen and Escape.
    void EnableCloseButtons(bool value);
    void EnableAllButtons(bool value);

    void Construct(App::AppState& state) { appState = &state; }
    void LateUpdate() override;
    void OnDestroy() final;

private:
    void SetUpBackground(const std::string& layer);
    void End(ParentalGateCloseAction action, void (*sendMessage)(), std::optional<int> answer = {});

    Corvane::Injected<App::AppState> appState;
    Corvane::Ref<ButtonWidget> lockScreen, escapeButton;
    Corvane::Vector2 fittedScreen;
    std::optional<Corvane::Gestures::Hold> gesturesOff;
    int attempts = 0;
    bool isInitialized = false;
};

} // namespace Orvel::ToolKit::StandardMenus
