#pragma once
#include "corvane/scene/SceneObject.h"
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

/// Opens the UIButton on its object to clicks, or closes it, and shows that.
class ButtonStatus final : public Corvane::Component {
    FIELDS(ButtonStatus, ActivateEffect, DeactivateEffect)
public:
    Corvane::Ref<ClickEffect> ActivateEffect, DeactivateEffect; // nobody waits for them

    void Activate() { Become(true, ActivateEffect); }
    void Deactivate() { Become(false, DeactivateEffect); }

private:
    void Become(bool isOpen, const Corvane::Ref<ClickEffect>& effect) {
        if (effect) effect->Execute().Forget();
        Corvane::Ref(Owner().Get<UIButton>())->enabled = isOpen;
    }
};

} // namespace Orvel::Template::Vizu
