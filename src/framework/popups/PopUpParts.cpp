/*
 * Puts the settings of a popup into the elements that a layout has linked: header, content and
 * buttons each take their own share. PopUpView calls the three Customize methods one after
 * another. Only the content has work left after that: it fits its text to the room once, then fits
 * it again in LateUpdate when the displayed string has changed.
 */
#include "framework/popups/PopUpParts.h"

#include "corvane/core/Log.h"
#include "framework/extensions/TransformExtension.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static void Hide(Ref<Component> element) {
    if (element) element->Owner().SetActive(false);
}

/// False when a linked picture got no sprite.
static bool SetSprite(Ref<Picture> picture, Ref<Sprite> sprite, const char* warning) {
    // An absent picture counts as success, so callers neither warn about nor hide an element that
    // the layout doesn't have.
    if (!picture) return true;
    if (sprite)
        picture->sprite = sprite;
    else
        Log(LogLevel::Warning, warning);
    return sprite.IsAlive();
}

void SimplePopUpTextContentFitter::Fit() {
    SetLocalY(*Content, YDelta);
    Content->SetSizeDelta({Content->SizeDelta().x, Height});
}

void PopUpHeader::Customize(const SimplePopUpConfigDto& config) {
    SetText(config.HeaderText);
    if (config.IsCloseButtonNecessary)
        SetSprite(CloseButtonImage, config.CloseButton,
                  "You have linked CloseButtonImage for Header, but sprite from config was empty!.");
    else
        Hide(CloseButton);
    if (!SetSprite(Background, config.HeaderBackground,
                   "You have linked Background for Header, but sprite from config was empty!."))
        Hide(Background);
}

void PopUpHeader::SetText(const std::string& term) {
    if (!term.empty()) {
        if (!MainText) return;
        MainText->SetTerm(term);
        HeaderEnabled = true;
        return;
    }
    if (MainText) Log(LogLevel::Warning, "You have linked TextMesh for Header, but text from config was empty!.");
    Hide(MainText);
    HeaderEnabled = false;
    // Reached only with an empty term, so the content moves up only when there is no header text.
    if (TextContentFitter) TextContentFitter->Fit();
}

void PopUpTextContentAlphaStateChanger::ShowHint(bool isShown) {
    if (AlphaForText && AlphaForText->Owner().IsSwitchedOn() != isShown) AlphaForText->Owner().SetActive(isShown);
}

void PopUpContent::Customize(const SimplePopUpConfigDto& config) {
    if (!SetSprite(ContentBackground, config.Background,
                   "You use default background for PopUp, but linked that want to change."))
        Hide(ContentBackground);
    if (ContentImage) {
        ContentImage->sprite = config.ContentGraphics;
        ContentImage->enabled = config.ContentGraphics.IsAlive(); // it would be a white box
    }
    if (ContentTextMesh) SetText(config.ContentText);
    // The result isn't used: unlike the backgrounds, a frame without a sprite stays visible with
    // the picture of its layout.
    SetSprite(PopUpFrame, config.Frame, "You have linked PopUpFrame , but sprite from config was empty!.");
}

// Needs ContentTextMesh, which Customize checks before the call.
void PopUpContent::SetText(const std::string& term) {
    if (term.empty()) {
        Log(LogLevel::Warning, "the settings of a popup: Content.ContentText is empty");
        return Hide(ContentTextMesh);
    }
    ContentTextMesh->SetTerm(term);
    FitText();
}

void PopUpContent::LateUpdate() {
    // fittedText stays empty until the first fit, so nothing is measured before SetText has run.
    if (!fittedText.empty() && ContentTextMesh && ContentTextMesh->Text() != fittedText) FitText();
}

void PopUpContent::FitText() {
    constexpr float middle = -85; // of the room, from its top
    // Keeps the displayed text, not the term: a new translation changes the text while the term
    // stays the same.
    fittedText = ContentTextMesh->Text();
    ElementRect& text = ContentTextMesh->GetElement();
    text.SetSize({text.Size().x, ContentTextMesh->HeightAt(text.Size().x)});

    // In a room 200 high, a text of 300 turns on the scroller and the hint and starts at its top;
    // one of 200 or less goes to the middle with both off. Without TextRectParent every text
    // counts as fitting.
    const bool isTooTall = TextRectParent && text.Size().y > TextRectParent->Size().y;
    if (ContentTextScroller) ContentTextScroller->enabled = isTooTall;
    EnableAlphaForText(isTooTall);
    if (!isTooTall)
        SetLocalY(text, middle);
    else if (ContentTextScroller)
        ContentTextScroller->ScrollToTop();
}

void PopUpContent::EnableAlphaForText(bool isEnabled) {
    if (!TextContentAlphaStateChanger) return;
    TextContentAlphaStateChanger->enabled = isEnabled;
    // Once the component is disabled its Update no longer corrects the hint, so it has to be
    // switched off here.
    TextContentAlphaStateChanger->ShowHint(isEnabled);
}

static void Show(Ref<SimplePopUpButton> button, const PopUpButtonConfig& config) {
    if (!button) return;
    button->Owner().SetActive(true);
    button->SetBackground(config.Background);
    button->SetText(config.Text);
    button->SetActionOnClick(config.OnClickAction);
}

void PopUpButtonBlock::Customize(const std::vector<PopUpButtonConfig>& configs) {
    // Throws for an empty list; PopUpView::Customize turns such settings away earlier.
    const PopUpButtonConfig& first = configs.at(0);
    // Hiding all four first keeps a button of earlier settings from staying visible beside the new
    // ones.
    for (const Ref<SimplePopUpButton>& button : Buttons()) Hide(button);
    if (configs.size() > 1) {
        Show(LeftButton, first);
        Show(RightButton, configs[1]);
        return;
    }
    if (TimerButton) TimerButton->ConfigureTimer(float(first.Timer));
    // A single button with Timer 5 uses TimerButton, one with 0 or less CentralButton. With two or
    // more buttons the timers aren't read.
    Show(first.Timer > 0 ? Ref<SimplePopUpButton>(TimerButton) : CentralButton, first);
}

} // namespace Orvel::Template::Vizu
