#pragma once
#include "framework/ui/select/SelectButton.h"

namespace Orvel::Template::Vizu {

/// Keeps one of its buttons selected. It makes one change at a time: a click that comes meanwhile waits its turn.
class SelectButtonGroup : public Corvane::Component {
    FIELDS(SelectButtonGroup, SelectButtons)
public:
    std::vector<Corvane::Ref<SelectButton>> SelectButtons;

    Corvane::Event<SelectButton&> Selected; // another one than before

    /// Absent until the first click.
    Corvane::Ref<SelectButton> SelectedButton() const { return selectedButton; }
    /// Lets all buttons look unselected, at once. It still remembers which one is.
    virtual void UnSelectAll();

protected:
    /// Unselects the former one, and then takes this.
    virtual Corvane::Task<> OnButtonSelected(Corvane::Ref<SelectButton> selectButton);
    virtual Corvane::Task<> OnButtonUnSelected(Corvane::Ref<SelectButton>) { return {}; }

    void Wake() override;

private:
    friend class SelectButton;
    /// Puts a change at the end of the queue, and gives the one before it.
    Corvane::Task<> QueueUp(Corvane::Task<> change) { return std::exchange(lastChange, std::move(change)); }

    Corvane::Ref<SelectButton> selectedButton;
    Corvane::Task<> lastChange;
};

} // namespace Orvel::Template::Vizu
