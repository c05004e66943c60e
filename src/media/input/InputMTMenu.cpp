/*
 * Registers the menu with InputMT while it is enabled, sets its first selection on activation, and
 * walks the trees that hold its buttons.
 */
#include "media/input/InputMTMenu.h"

#include "media/input/InputMT.h"
#include "media/input/InputMTButton.h"

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

void InputMTMenu::OnEnable() { InputMT::AddMenu(*this); }
void InputMTMenu::OnDisable() { InputMT::RemoveMenu(*this); }

void InputMTMenu::OnActivation() {
    using enum ResetSelectionMode;
    // Nothing clears wasActivated again, so AtStart acts on the first activation only, even if the
    // menu is disabled in between.
    if (ResetSelection == Always || (ResetSelection == AtStart && !wasActivated)) Selected = FistItem;
    wasActivated = true;
}

void InputMTMenu::Process(const std::function<void(InputMTButton&)>& buttonProcessor) const {
    Walk(Owner(), buttonProcessor);
    for (const Ref<Transform>& root : ExtraHierarchies)
        if (root) Walk(root->Owner(), buttonProcessor);
}

void InputMTMenu::Walk(const SceneObject& object, const std::function<void(InputMTButton&)>& buttonProcessor) const {
    if (!object.IsActive()) return;
    if (auto* button = object.Get<InputMTButton>(); button && button->enabled) buttonProcessor(*button);
    // The button test comes first, so a button on the same object as an inner menu still counts
    // here. The menu's own object is excepted, or the walk would end at its root.
    if (auto* menu = object.Get<InputMTMenu>(); menu && menu->enabled && &object != &Owner()) return;
    for (const Transform* child : object.GetTransform().Children()) Walk(child->Owner(), buttonProcessor);
}

} // namespace Orvel::ToolKit::LegacyInput
