#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Event.h"
#include "corvane/input/PointerEvents.h"
#include "framework/ui/ButtonLocker.h"
#include "framework/ui/ClickEffect.h"

namespace Orvel::Template::Vizu {

enum class ButtonLockVariant {
    ActiveEveryTime = 0,   // can always be clicked
    LockWhenAnyLocked = 1, // not while another click runs
};
ENUM_NAMES(ButtonLockVariant, ActiveEveryTime, LockWhenAnyLocked)

/// A button whose click shows its effect first and then acts. Until that has ended, in whatever way, no lockable button
/// can be clicked. It has to be injected before it wakes.
class UIButton : public Corvane::Component, public Corvane::IPointerClick, public IStateChangeableButton {
    FIELDS(UIButton, ClickEffect, ButtonLockVariant)
public:
    Corvane::Ref<Vizu::ClickEffect> ClickEffect; // absent: it acts at once
    Vizu::ButtonLockVariant ButtonLockVariant = Vizu::ButtonLockVariant::ActiveEveryTime;

    Corvane::Event<UIButton&> PreClick, AfterClick;

    void Construct(ButtonLocker& buttonLocker);
    void OnPointerClick(const Corvane::PointerEvent&) final { Click().Forget(); }
    void SetActiveState() final { isLocked = false; }
    void SetLockState() final { isLocked = true; }

protected:
    /// What the button does.
    virtual void OnClick() = 0;

    // Whoever overrides these calls them, too.
    void Wake() override;
    void OnDestroy() override;

private:
    Corvane::Task<> Click();

    Corvane::Injected<ButtonLocker> locker;
    bool isLocked = false;
};

} // namespace Orvel::Template::Vizu
