#pragma once
#include "corvane/graphics/Renderer.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// The switch of a music that all these buttons share, and that plays on when scenes change. The choice is kept in the
/// preference that is named like its clip. Without such a music, or without a renderer on its widget, it does nothing.
class AudioModeButton : public ButtonWidget {
    FIELDS(AudioModeButton, uriAudioObject, delayStartAudio, pauseTimeWait, off, on)
public:
    std::string uriAudioObject;   // a template with the AudioSource
    float delayStartAudio = 0.5f; // seconds from the start of the program's first such button to the music
    float pauseTimeWait = 15;     // after a pause of more seconds than these, the music begins anew
    Corvane::Ref<Corvane::Sprite> off, on;

protected:
    void DoStart() override;
    bool DoBreakTouch() override;
    void DoTouch() override;

private:
    bool PreparedAudio() const;
    void LoadMusic() const;
    void ShowMode() const;

    bool isOn = true;
    Corvane::Ref<Corvane::Renderer> widgetRenderer;
};

} // namespace Orvel::ToolKit::StandardMenus
