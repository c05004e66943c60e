#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::ToolKit::StandardMenus {

/// A gate that stays shut: it shows nothing, so nobody passes.
class NullParentalGateMenu final : public IParentalGateMenu, private IParentalGateSettings {
public:
    bool Show(const ParentalGateConfig&, ParentalGateEvents) override { return false; }
    IParentalGateSettings& Settings() override { return *this; }

private:
    void SetDefaultLogic(const std::string&, ParentalGateLogic) override {}
};

} // namespace Orvel::ToolKit::StandardMenus
