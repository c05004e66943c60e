#pragma once
#include "framework/ui/UIButton.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::Yumbalo {

/// Opens a web page for whoever passes the parental gate, and counts that. Without a gate it opens nothing.
class OpenURLButton final : public Template::Vizu::UIButton {
    FIELDS(OpenURLButton, URL)
public:
    std::string URL;

    void Construct(ToolKit::StandardMenus::IParentalGateMenu& gate) { parentalGateMenu = &gate; }

protected:
    void OnClick() override;

private:
    Corvane::Injected<ToolKit::StandardMenus::IParentalGateMenu> parentalGateMenu;
};

} // namespace Orvel::Yumbalo
