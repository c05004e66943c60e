/*
 * Runs a click as one locked sequence: PreClick, the optional effect, OnClick, AfterClick. The
 * local guard lives in the coroutine across the wait, so its destructor reactivates the registered
 * buttons on every way out.
 */
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void UIButton::Construct(ButtonLocker& buttonLocker) { locker = &buttonLocker; }

void UIButton::Wake() {
    // Buttons of the other variant stay out of the list, so LockAll passes them over.
    if (ButtonLockVariant == ButtonLockVariant::LockWhenAnyLocked) locker->Register(*this);
}

void UIButton::OnDestroy() {
    if (locker) locker->Unregister(*this);
}

Task<> UIButton::Click() {
    if (isLocked) co_return;

    struct Lock {
        ButtonLocker& locker;
        explicit Lock(ButtonLocker& locker) : locker(locker) { locker.LockAll(); }
        ~Lock() { locker.ActiveAll(); }
    } lock(*locker);

    PreClick.RaiseUnguarded(*this);
    if (ClickEffect) co_await ClickEffect->Execute();
    if (!IsAlive()) co_return; // its view went away meanwhile
    OnClick();
    AfterClick.RaiseUnguarded(*this);
}

} // namespace Orvel::Template::Vizu
