#pragma once
#include "corvane/input/PointerEvents.h"
#include "corvane/text/TextGraphic.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::Template::Vizu {

/// Makes the links of the text on its object clickable: the id of each is an address, which opens behind the parental
/// gate.
class LinkedTextButton final : public Corvane::Component, public Corvane::IPointerClick {
    FIELDS(LinkedTextButton)
public:
    void Construct(ToolKit::StandardMenus::IParentalGateMenu& gate) { parentalGateMenu = &gate; }
    void OnPointerClick(const Corvane::PointerEvent& event) override;

protected:
    void Wake() override;

private:
    void Open(std::size_t link) const;

    Corvane::Ref<Corvane::TextGraphic> text;
    Corvane::Injected<ToolKit::StandardMenus::IParentalGateMenu> parentalGateMenu;
};

} // namespace Orvel::Template::Vizu
