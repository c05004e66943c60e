#pragma once
#include "menus/widgets/ViewButton.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that switches a view on or off, also while others are open. Switching off, it takes the flag away and sends
/// AMEvents::closeUIView before the gate is asked, and a closed gate undoes neither.
class ActiveUIView : public ViewButton {
    FIELDS(ActiveUIView, UIView, makeActive)
public:
    Corvane::Ref<Corvane::SceneObject> UIView;
    bool makeActive = true;

protected:
    void DoTouch() override;
    void DoAction() final;
};

} // namespace Orvel::ToolKit::StandardMenus
