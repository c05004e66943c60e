/*
 * Gives popup buttons their look, label and action, and lets one kind hold back its clicks for a
 * while. Start of the timed button begins a tween, whose end sets isActive; until then OnClick
 * drops the click and Clicked isn't raised.
 */
#include "framework/popups/SimplePopUpButton.h"

#include "corvane/animation/Tween.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void SimplePopUpButton::SetBackground(Ref<Sprite> sprite) {
    if (!Background || !sprite) return;
    Background->sprite = sprite;
    Background->color = Color::White;
}

void SimplePopUpButton::SetText(const std::string& term) {
    if (!TextLocalize) return;
    TextLocalize->Owner().SetActive(!term.empty());
    TextLocalize->SetTerm(term);
}

void SimplePopUpButton::SetActionOnClick(const std::string& action) {
    if (!action.empty()) clickedAction = action;
}

void SimplePopUpButtonWithTimer::Start() {
    // A negative time counts as 0.
    const float seconds = std::max(time, 0.0f);
    Tween wait =
        ProgressImage ? Tweens::Fill(*ProgressImage, 1, seconds) : Tweens::Sequence(this).AppendInterval(seconds);
    // Real time goes on while game time is paused. The tween may outlast the button, so the
    // callback holds a Ref and checks it.
    wait.SetEase(Ease::Linear).SetRealTime().OnComplete([self = Ref(this)] {
        if (self) self->isActive = true;
    });
}

void SimplePopUpButtonWithTimer::OnClick() {
    if (isActive) SimplePopUpButton::OnClick();
}

} // namespace Orvel::Template::Vizu
