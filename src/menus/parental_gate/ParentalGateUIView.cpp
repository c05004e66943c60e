/*
 * Runs a gate from its first frame to its single ending. Initialize claims the app state and the
 * gestures, adopts the background, fits everything to the camera and connects the closing buttons.
 * From then on a challenge feeds ProcessAnswer, which either restarts the question or ends the
 * gate, while the closing buttons end it directly. All endings meet in End, whose CloseAction
 * doubles as the flag that the gate is over. OnDestroy gives back what Initialize claimed.
 */
#include "menus/parental_gate/ParentalGateUIView.h"

#include "corvane/scene/Layers.h"
#include "foundation/scene/CorvaneExtensions.h"
#include "foundation/scene/TransformExtensions.h"
#include "menus/kit/UILoader.h"
#include "menus/parental_gate/ParentalGateAppUICommunication.h"
#include "menus/parental_gate/ParentalGateSettings.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using Communication = ParentalGateAppUICommunication;

void ParentalGateUIView::Initialize(const ParentalGateConfig& config) {
    Communication(*appState).RegisterUIView();
    gesturesOff.emplace();
    // Set right after the registration, because OnDestroy cancels it only when this is true; a
    // later step that throws must not leave the gate registered.
    isInitialized = true;

    if (DialogFittingOptionsBase* fitting = GetDialogFittingOptions()) fitting->Initialize(GetTransform());
    if (Background) SetUpBackground(config.Layer);
    FitToCamera();
    // Connected last, since SetUpBackground may replace CloseButton and is what finds the other
    // two.
    for (const Ref<ButtonWidget>& button : {CloseButton, lockScreen, escapeButton})
        if (button) button->Touched.Add(this, [this](ButtonWidget&) { Close(); });
}

void ParentalGateUIView::SetUpBackground(const std::string& layer) {
    Background->Owner().name = "Background";
    ResetToParent(Background->GetTransform(), &GetTransform());
    if (auto* rect = dynamic_cast<ElementRect*>(&Background->GetTransform()); rect && viewCanvas) {
        rect->SetAnchors({0, 0}, {1, 1}); // as a root it has followed the screen by itself
        rect->SetSizeDelta({});
    }
    if (Layers::Find(layer) >= 0) RecursiveSetLayer(Background->GetTransform(), layer);

    if (Background->CloseButton) {
        Discard(FrameRoot.Get());
        Discard(CloseButtonRoot.Get());
        Background->HeaderText = FullscreenDialogBackgroundBase::HeaderTextData::Of(TitleText);
        CloseButton = Background->CloseButton;
    }
    if (Background->Background) lockScreen = Background->Background->Owner().Get<ButtonWidget>();
    escapeButton = Background->EscapeButton;

    // Whichever way it is closed, it is the close button that moves.
    if (!CloseButton) return;
    // The lock screen and Escape animate what the close button animates, or the close button's own
    // object if it names nothing.
    const Ref<SceneObject> effect = CloseButton->widgetSettings.widget;
    for (const Ref<ButtonWidget>& button : {lockScreen, escapeButton}) {
        if (!button) continue;
        button->widgetSettings.widget = effect ? effect : &CloseButton->Owner();
        button->RefreshWidgetScale();
    }
}

void ParentalGateUIView::SetCamera(Ref<Camera> camera) {
    if (DialogFittingOptionsBase* fitting = GetDialogFittingOptions()) fitting->camera = camera;
}

static Vector3 ScaleOf(const Ref<ButtonWidget>& button) {
    return button ? button->GetTransform().LocalScale() : Vector3();
}

void ParentalGateUIView::FitToCamera() {
    // Noted before any early return, or LateUpdate would fit again in every frame for a view
    // without fitting, camera or background.
    fittedScreen = Screen::Size();
    DialogFittingOptionsBase* fitting = GetDialogFittingOptions();
    if (fitting) fitting->Update(0, GetTransform().Parent());
    if (!fitting || !fitting->camera || !Background) return;

    // Takes a viewport corner, 0 for the lower left and 1 for the upper right, into the
    // background's own space. Corners at (-4, -3) and (4, 3) give a layout of origin (-4, -3) and
    // size (8, 6).
    auto corner = [&](float at) -> Vector2 {
        return Background->GetTransform().InverseTransformPoint(fitting->camera->ViewportToWorldPoint({at, at, 1}));
    };
    const Vector2 origin = corner(0), size = corner(1) - origin;
    // The layout may rescale the close button, which the other two buttons animate, so they
    // refresh their scale if it has changed.
    const Vector3 closeScale = ScaleOf(CloseButton);
    Background->UpdateLayout({origin.x, origin.y, size.x, size.y});
    if (ScaleOf(CloseButton) == closeScale) return;
    for (const Ref<ButtonWidget>& button : {lockScreen, escapeButton})
        if (button) button->RefreshWidgetScale();
}

void ParentalGateUIView::LateUpdate() {
    if (isInitialized && fittedScreen != Screen::Size()) FitToCamera();
}

int ParentalGateUIView::MaxNumberOfAttempts() const { return Settings->GetMaxCount(); }

// Buttons stay off while the answer is judged. With two attempts allowed, a first wrong answer
// counts 1 and restarts, and a second counts 2 and rejects. Success is tested before the limit, so
// a right answer on the last attempt still passes.
void ParentalGateUIView::ProcessAnswer() {
    if (IsDestroying()) return;
    EnableAllButtons(false);
    Attempt();
    const Verdict verdict = ValidateAnswer();
    if (verdict.answerIsCorrect) return Succeed(verdict.answer);
    if (!CanMakeNextAttempt()) return Reject();
    RestartAfterFailedAttempt();
    EnableAllButtons(true);
}

void ParentalGateUIView::Succeed(std::optional<int> answer) {
    End(ParentalGateCloseAction::Success, Communication::SendSuccessEvent, answer);
}
void ParentalGateUIView::Reject() { End(ParentalGateCloseAction::Auto, Communication::SendRejectEvent); }
void ParentalGateUIView::Close() { End(ParentalGateCloseAction::Manual, Communication::SendCloseEvent); }

/// It has ended before anybody hears of that, so that nothing a listener does can end it again.
void ParentalGateUIView::End(ParentalGateCloseAction action, void (*sendMessage)(), std::optional<int> answer) {
    if (IsDestroying()) return;
    CloseEventArgs.CloseAction = action;
    CloseEventArgs.NumberOfAttempts = attempts;
    CloseEventArgs.Answer = answer;
    // The lines below still use this view's members, so they rely on Dispose leaving the object
    // alive until this call returns.
    Dispose(&Owner());
    sendMessage();
    Closed(CloseEventArgs);
}

void ParentalGateUIView::EnableCloseButtons(bool value) {
    for (const Ref<ButtonWidget>& button : {CloseButton, lockScreen, escapeButton}) EnableTouch(button, value);
}

void ParentalGateUIView::EnableAllButtons(bool value) {
    EnableCloseButtons(value);
    EnableCustomButtons(value);
}

void ParentalGateUIView::OnDestroy() {
    if (isInitialized) Communication(*appState).CancelUIViewRegistration();
    gesturesOff.reset();
    DoDestroy();
}

} // namespace Orvel::ToolKit::StandardMenus
