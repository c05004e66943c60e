#pragma once
#include "corvane/scene/SceneObject.h"
#include "framework/ui/select/SelectButtonGroup.h"

namespace Orvel::Template::Vizu {

class TabButton final : public SelectButton {
    FIELDS(TabButton, tabSceneObject)
public:
    Corvane::Ref<Corvane::SceneObject> tabSceneObject; // its page, with an ISelectEffect
};

/// Clicks the tab that was selected before the present one. That has to be ActiveEveryTime, since this click holds the
/// lock.
class PreviousTabButton final : public UIButton {
    FIELDS(PreviousTabButton)
public:
    Corvane::Ref<SelectButton> selectButton; // the group sets it

protected:
    void OnClick() override {
        if (selectButton) selectButton->OnPointerClick({});
    }
};

/// Clicks a tab in its first frame.
class DefaultTab final : public Corvane::Component {
    FIELDS(DefaultTab, defaultTabButton)
public:
    Corvane::Ref<TabButton> defaultTabButton;

protected:
    void Start() override { defaultTabButton->OnPointerClick({}); }
};

/// A group of TabButtons, which shows the page of the selected one.
class TabGroup final : public SelectButtonGroup {
    FIELDS(TabGroup, previousTabButtons)
public:
    std::vector<Corvane::Ref<PreviousTabButton>> previousTabButtons;

protected:
    Corvane::Task<> OnButtonSelected(Corvane::Ref<SelectButton> selectButton) override;
    Corvane::Task<> OnButtonUnSelected(Corvane::Ref<SelectButton> selectButton) override;
};

} // namespace Orvel::Template::Vizu
