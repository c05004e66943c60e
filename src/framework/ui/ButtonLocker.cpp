/*
 * Keeps one flag and a list of plain pointers, and pushes the locked or active state into the
 * listed buttons. The flag outlasts the call that set it, so a button that registers during a lock
 * starts locked. The list owns nothing: a button has to unregister before it dies.
 */
#include "framework/ui/ButtonLocker.h"

namespace Orvel::Template::Vizu {

void ButtonLocker::Register(IStateChangeableButton& button) {
    lockableButtons.push_back(&button);
    if (isAnyButtonLocked) button.SetLockState();
}

void ButtonLocker::Unregister(IStateChangeableButton& button) { std::erase(lockableButtons, &button); }

void ButtonLocker::Lock(IStateChangeableButton& button) {
    isAnyButtonLocked = true;
    button.SetLockState();
}

void ButtonLocker::LockAll() {
    isAnyButtonLocked = true;
    for (auto* button : lockableButtons) button->SetLockState();
}

void ButtonLocker::LockAllExcept(IStateChangeableButton& button) {
    isAnyButtonLocked = true;
    for (auto* each : lockableButtons)
        if (each != &button) each->SetLockState();
}

void ButtonLocker::ActiveAll() {
    isAnyButtonLocked = false;
    for (auto* button : lockableButtons) button->SetActiveState();
}

} // namespace Orvel::Template::Vizu
