#pragma once
#include "corvane/text/TextGraphic.h"
#include "framework/ui/select/SelectButton.h"

namespace Orvel::Yumbalo {

/// Follows a button with effects of its own, for which nobody waits, and names the selected one in a header.
class EffectWhenButtonSelect final : public Corvane::Component {
    FIELDS(EffectWhenButtonSelect, header, chainButton, headerTerm, selectEffect, unSelectEffect)
public:
    Corvane::Ref<Corvane::TextGraphic> header;
    Corvane::Ref<Template::Vizu::SelectButton> chainButton;
    std::string headerTerm;
    Corvane::Ref<Template::Vizu::ClickEffect> selectEffect, unSelectEffect;

protected:
    void Wake() override {
        chainButton->OnSelect.Add(this, [this](Template::Vizu::SelectButton&) {
            header->SetTerm(headerTerm);
            selectEffect->Execute().Forget();
        });
        chainButton->OnUnSelect.Add(this,
                                    [this](Template::Vizu::SelectButton&) { unSelectEffect->Execute().Forget(); });
    }
};

} // namespace Orvel::Yumbalo
