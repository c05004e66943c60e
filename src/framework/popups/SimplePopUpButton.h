#pragma once
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Picture.h"
#include "framework/ui/IView.h"
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

/// A button that ends a popup with an action.
class SimplePopUpButton : public UIButton {
    FIELDS(SimplePopUpButton, Background, TextLocalize, clickedAction)
public:
    // Either may be absent.
    Corvane::Ref<Corvane::Picture> Background;
    Corvane::Ref<Corvane::TextGraphic> TextLocalize;

    Corvane::Event<ViewAction> Clicked;

    /// Without a sprite it keeps its look.
    void SetBackground(Corvane::Ref<Corvane::Sprite> sprite);
    /// An empty term hides the label.
    void SetText(const std::string& term);
    /// An empty action leaves the one that it has.
    void SetActionOnClick(const std::string& action);

protected:
    void OnClick() override { Clicked({clickedAction}); }

private:
    std::string clickedAction;
};

class SimplePopUpCloseButton final : public SimplePopUpButton {
    FIELDS(SimplePopUpCloseButton)
protected:
    void Start() override { SetActionOnClick(ViewAction::Close.value); }
};

/// Ignores clicks until it has been seen for some time, in which a picture fills.
class SimplePopUpButtonWithTimer final : public SimplePopUpButton {
    FIELDS(SimplePopUpButtonWithTimer, time, ProgressImage)
public:
    Corvane::Ref<Corvane::Picture> ProgressImage; // may be absent

    /// In real seconds; it counts only before the button's first frame.
    void ConfigureTimer(float seconds) { time = seconds; }

protected:
    void Start() override;
    void OnClick() override;

private:
    float time = 0;
    bool isActive = false;
};

} // namespace Orvel::Template::Vizu
