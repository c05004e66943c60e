#pragma once
#include "framework/ui/UIButton.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/side_menus/ISupportEngine.h"

namespace Orvel::Yumbalo {

/// Opens a mail to the maker for whoever passes the parental gate, and counts that.
class ContactUsButton final : public Template::Vizu::UIButton {
    FIELDS(ContactUsButton)
public:
    void Construct(ToolKit::StandardMenus::ISupportEngine& support, ToolKit::StandardMenus::IParentalGateMenu& gate) {
        supportEngine = &support;
        parentalGateMenu = &gate;
    }

protected:
    void OnClick() override;

private:
    void OpenMail();

    Corvane::Injected<ToolKit::StandardMenus::ISupportEngine> supportEngine;
    Corvane::Injected<ToolKit::StandardMenus::IParentalGateMenu> parentalGateMenu;
};

} // namespace Orvel::Yumbalo
