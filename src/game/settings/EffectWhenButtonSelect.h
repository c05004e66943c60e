#pragma once
#include "corvane/text/TextGraphic.h"
#include "framework/ui/select/SelectButton.h"

namespace Orvel::Yumbalo {

/// Follows a button with effects of its own, for which nobody waits, and names the selected one in a header.
class EffectWhenButtonSelect final : public Corvane::Component {
    FIELDS(EffectWhenButtonSelect, Header, ChainButton, HeaderTerm, SelectEffect, UnSelectEffect)
public:
    Corvane::Ref<Corvane::TextGraphic> Header;
    Corvane::Ref<Template::Vizu::SelectButton> ChainButton;
    std::string HeaderTerm;
    Corvane::Ref<Template::Vizu::ClickEffect> SelectEffect, UnSelectEffect;

protected:
    void Wake() override {
        ChainButton->OnSelect.Add(this, [this](Template::Vizu::SelectButton&) {
            Header->SetTerm(HeaderTerm);
            SelectEffect->Execute().Forget();
        });
        ChainButton->OnUnSelect.Add(this,
                                    [this](Template::Vizu::SelectButton&) { UnSelectEffect->Execute().Forget(); });
    }
};

} // namespace Orvel::Yumbalo
