#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/ui/Graphic.h"

namespace Orvel::Yumbalo {

/// Dims the screen.
class Fader : public Corvane::Component {
    FIELDS(Fader, fader, fadeOutColor, fadeInColor)
public:
    /// Darker or clear again, in real time; touches don't go through meanwhile. The last request wins; all who wait go
    /// on when it is done.
    Corvane::Task<> Fade(bool fadeOut);

private:
    void End();

    Corvane::Ref<Corvane::Graphic> fader; // covers the screen
    Corvane::Color fadeOutColor{0, 0, 0, 0.5f}, fadeInColor = Corvane::Color::Clear;
    Corvane::Tween fading;
    Corvane::TaskSource<> end;
};

} // namespace Orvel::Yumbalo
