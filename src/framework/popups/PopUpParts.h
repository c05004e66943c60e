#pragma once
#include "corvane/ui/ScrollView.h"
#include "framework/popups/SimplePopUpButton.h"
#include "framework/popups/SimplePopUpConfig.h"

#include <array>

namespace Orvel::Template::Vizu {

// What a PopUpView is made of. A layout links the elements that it has; the others are left alone. A linked element for
// which the settings have nothing gets a warning.

/// Gives the content the room of a header that isn't there.
class SimplePopUpTextContentFitter final : public Corvane::Component {
    FIELDS(SimplePopUpTextContentFitter, Content, YDelta, Height)
public:
    Corvane::Ref<Corvane::ElementRect> Content;
    float YDelta = 0, Height = 0;

    void Fit();
};

class PopUpHeader final : public Corvane::Component {
    FIELDS(PopUpHeader, MainText, CloseButtonImage, Background, CloseButton, HeaderEnabled, TextContentFitter)
public:
    Corvane::Ref<Corvane::TextGraphic> MainText;
    Corvane::Ref<Corvane::Picture> CloseButtonImage, Background;
    Corvane::Ref<SimplePopUpCloseButton> CloseButton;
    bool HeaderEnabled = true;
    Corvane::Ref<SimplePopUpTextContentFitter> TextContentFitter;

    void Customize(const SimplePopUpConfigDto& config);

private:
    void SetText(const std::string& term);
};

/// While it is enabled, shows a hint as long as there is more text below.
class PopUpTextContentAlphaStateChanger final : public Corvane::Component {
    FIELDS(PopUpTextContentAlphaStateChanger, Scroller, AlphaForText)
public:
    PopUpTextContentAlphaStateChanger() { enabled = false; }

    Corvane::Ref<Corvane::ScrollView> Scroller;
    Corvane::Ref<Corvane::Picture> AlphaForText;

    void ShowHint(bool isShown);

protected:
    void Update() override { ShowHint(Scroller && Scroller->VerticalNormalizedPosition() > 0.1f); }
};

class PopUpContent final : public Corvane::Component {
    FIELDS(PopUpContent, PopUpFrame, ContentBackground, ContentTextScroller, TextRectParent, ContentTextMesh,
           ContentImage, TextContentAlphaStateChanger)
public:
    Corvane::Ref<Corvane::Picture> PopUpFrame, ContentBackground, ContentImage;
    Corvane::Ref<Corvane::ScrollView> ContentTextScroller;
    Corvane::Ref<Corvane::ElementRect> TextRectParent; // the room for the text, with its pivot at the top
    Corvane::Ref<Corvane::TextGraphic> ContentTextMesh;
    Corvane::Ref<PopUpTextContentAlphaStateChanger> TextContentAlphaStateChanger;

    void Customize(const SimplePopUpConfigDto& config);
    void EnableAlphaForText(bool isEnabled = true);

protected:
    void LateUpdate() override; // the text may be translated anew

private:
    void SetText(const std::string& term);
    void FitText();

    std::string fittedText;
};

class PopUpButtonBlock final : public Corvane::Component {
    FIELDS(PopUpButtonBlock, LeftButton, RightButton, CentralButton, TimerButton)
public:
    Corvane::Ref<SimplePopUpButton> LeftButton, RightButton, CentralButton;
    Corvane::Ref<SimplePopUpButtonWithTimer> TimerButton;

    std::array<Corvane::Ref<SimplePopUpButton>, 4> Buttons() const {
        return {LeftButton, RightButton, CentralButton, TimerButton};
    }
    /// One button stands in the middle; of more, the first two stand left and right.
    void Customize(const std::vector<PopUpButtonConfig>& configs);
};

} // namespace Orvel::Template::Vizu
