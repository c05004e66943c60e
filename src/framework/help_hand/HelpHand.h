#pragma once
#include "corvane/core/Task.h"
#include "corvane/core/Waits.h"
#include "corvane/scene/Component.h"

namespace Orvel::Template::Vizu {

/// The hand that shows a child what to do. Its object, or those below it, have its picture, its clips and its sparkle.
class HelpHand final : public Corvane::Component {
    FIELDS(HelpHand)
public:
    /// Sparkles and begins a clip. The task ends after the length of the default clip, whichever clip plays, and is
    /// cancelled with the hand.
    Corvane::Task<> PlayAnimation(std::string clip);
    /// Takes the hand away for good.
    void Hide();

protected:
    void OnDestroy() override { destroyed.Request(); }

private:
    Corvane::Cancellation destroyed;
};

} // namespace Orvel::Template::Vizu
