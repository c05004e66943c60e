#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"

namespace Orvel::ToolKit::StandardMenus {

/// Tells of the application's pauses, also when the rate view that has made it is gone.
class RateMenuPauseListener final : public Corvane::Component {
    FIELDS(RateMenuPauseListener)
public:
    Corvane::Event<bool> Paused; // false: it has come back

protected:
    void OnPause(bool paused) override { Paused(paused); }
};

} // namespace Orvel::ToolKit::StandardMenus
