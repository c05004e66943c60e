#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"

namespace Orvel::ToolKit::StandardMenus {

/// A gate that needs no service: it works wherever data puts it, and sets the gate's flag in the view mode. It ends
/// once, with an event, then the message of the same ending, and takes its object along. Escape closes it.
class BaseParentalGateController : public Corvane::Component {
    FIELDS(BaseParentalGateController)
public:
    Corvane::Event<Corvane::Component&> ParentalGateSuccessEvent, ParentalGateRejectEvent, ParentalGateCloseEvent;

    /// Passed, or else rejected.
    void DoAction(bool passParentalGate);
    void RejectParentalGate();
    void CloseParentalGate();
    bool IsDestroying() const { return isDestroying; }

protected:
    // Whoever overrides these calls them, too.
    void Wake() override;
    void Update() override;
    /// Switches gestures on.
    void OnDestroy() override;

private:
    void End(const Corvane::Event<Corvane::Component&>& event, void (*sendMessage)(), bool clicks);

    bool isDestroying = false;
};

} // namespace Orvel::ToolKit::StandardMenus
