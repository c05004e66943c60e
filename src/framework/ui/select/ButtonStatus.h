#pragma once
#include "corvane/scene/SceneObject.h"
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

/// Opens the UIButton on its object to clicks, or closes it, and shows that.
class ButtonStatus final : public Corvane::Component {
    FIELDS(ButtonStatus, activateEffect, deactivateEffect)
public:
    Corvane::Ref<ClickEffect> activateEffect, deactivateEffect; // nobody waits for them

    void Activate() { Become(true, activateEffect); }
    void Deactivate() { Become(false, deactivateEffect); }

private:
    void Become(bool isOpen, const Corvane::Ref<ClickEffect>& effect) {
        if (effect) effect->Execute().Forget();
        Corvane::Ref(Owner().Get<UIButton>())->enabled = isOpen;
    }
};

} // namespace Orvel::Template::Vizu
