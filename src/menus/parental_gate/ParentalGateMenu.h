#pragma once
#include "menus/kit/IParentalGateContainer.h"
#include "menus/parental_gate/IParentalGate.h"
#include "menus/parental_gate/ParentalGateAppUICommunication.h"
#include "menus/parental_gate/ParentalGateSettings.h"

namespace Orvel::ToolKit::StandardMenus {

class ParentalGateUILoader;

/// The gate as its callers get it. It reports how each one begins and ends, and keeps nothing of them: a view knows
/// whom to tell. What goes wrong while one is being made passes out of Show; what a caller's handler throws is logged.
class ParentalGateMenu final : public IParentalGate {
public:
    ParentalGateMenu(Configuration::OptionsFactory& optionsFactory, Configuration::RemoteState remoteServiceStateToken,
                     ParentalGateUILoader& uiLoader, App::AppState& appState);

    using IParentalGate::Show;
    bool Show(const ParentalGateConfig& config, ParentalGateEvents events) override;
    IParentalGateSettings& Settings() override { return allSettings; }

private:
    ParentalGateSettings allSettings;
    ParentalGateAppUICommunication appUICommunication;
    ParentalGateUILoader& uiLoader;
};

/// Shows each gate below the application's own object and through its camera, wherever the caller wants it. Only the
/// older request goes past that.
class ParentalGateWithContainer final : public IParentalGate {
public:
    ParentalGateWithContainer(Corvane::Container& services, IParentalGateContainer& parentalGateContainer);

    bool Show(const ParentalGateConfig& config, ParentalGateEvents events) override;
    bool Show(const ParentalGateShowArgs& args) override { return parentalGateMenu->Show(args); }
    IParentalGateSettings& Settings() override { return parentalGateMenu->Settings(); }

private:
    Corvane::Owned<ParentalGateMenu> parentalGateMenu;
    IParentalGateContainer& parentalGateContainer;
};

} // namespace Orvel::ToolKit::StandardMenus
