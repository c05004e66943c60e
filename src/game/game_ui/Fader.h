#pragma once
#include "corvane/core/Task.h"
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

/// Dims the screen.
class Fader : public Corvane::Component {
    FIELDS(Fader)
public:
    /// Darker or clear again, in real time. The last request wins; all who wait go on when it is done.
    Corvane::Task<> Fade(bool fadeOut);
};

} // namespace Orvel::Yumbalo
