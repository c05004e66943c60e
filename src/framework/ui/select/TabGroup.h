#pragma once
#include "corvane/scene/SceneObject.h"
#include "framework/ui/select/SelectButtonGroup.h"

namespace Orvel::Template::Vizu {

class TabButton final : public SelectButton {
    FIELDS(TabButton, TabSceneObject)
public:
    Corvane::Ref<Corvane::SceneObject> TabSceneObject; // its page, with an ISelectEffect
};

/// Clicks the tab that was selected before the present one. That has to be ActiveEveryTime, since this click holds the
/// lock.
class PreviousTabButton final : public UIButton {
    FIELDS(PreviousTabButton)
public:
    Corvane::Ref<Vizu::SelectButton> SelectButton; // the group sets it

protected:
    void OnClick() override {
        if (SelectButton) SelectButton->OnPointerClick({});
    }
};

/// Clicks a tab in its first frame.
class DefaultTab final : public Corvane::Component {
    FIELDS(DefaultTab, DefaultTabButton)
public:
    Corvane::Ref<TabButton> DefaultTabButton;

protected:
    void Start() override { DefaultTabButton->OnPointerClick({}); }
};

/// A group of TabButtons, which shows the page of the selected one.
class TabGroup final : public SelectButtonGroup {
    FIELDS(TabGroup, PreviousTabButtons)
public:
    std::vector<Corvane::Ref<PreviousTabButton>> PreviousTabButtons;

protected:
    Corvane::Task<> OnButtonSelected(Corvane::Ref<SelectButton> selectButton) override;
    Corvane::Task<> OnButtonUnSelected(Corvane::Ref<SelectButton> selectButton) override;
};

} // namespace Orvel::Template::Vizu
