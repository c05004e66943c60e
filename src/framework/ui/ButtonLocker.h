#pragma once
#include <vector>

namespace Orvel::Template::Vizu {

class IStateChangeableButton {
public:
    virtual ~IStateChangeableButton() = default;
    virtual void SetActiveState() = 0;
    virtual void SetLockState() = 0;
};

/// Keeps all registered buttons locked while a click runs. One for the whole program.
class ButtonLocker {
public:
    /// The button is locked at once if the others are.
    void Register(IStateChangeableButton& button);
    /// Nothing happens if it isn't registered.
    void Unregister(IStateChangeableButton& button);

    void Lock(IStateChangeableButton& button);
    void LockAll();
    void LockAllExcept(IStateChangeableButton& button);
    void ActiveAll();

private:
    std::vector<IStateChangeableButton*> lockableButtons;
    bool isAnyButtonLocked = false;
};

} // namespace Orvel::Template::Vizu
