#pragma once
#include "corvane/core/Event.h"
#include "corvane/input/Gestures.h"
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
    void OnDestroy() override;

    /// Until the gate is destroyed.
    void SwitchGesturesOff() { gesturesOff.emplace(); }

private:
    void End(const Corvane::Event<Corvane::Component&>& event, void (*sendMessage)(), bool clicks);

    std::optional<Corvane::Gestures::Hold> gesturesOff;
    bool isDestroying = false;
};

} // namespace Orvel::ToolKit::StandardMenus
