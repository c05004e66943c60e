#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/parental_gate/ParentalGateRemoteSettingsModel.h"
#include "services/options/IOptions.h"
#include "services/remote_config/RemoteState.h"

namespace Orvel::ToolKit::Configuration {
class OptionsFactory;
}

namespace Orvel::ToolKit::StandardMenus {

/// Which challenge a source gets, and how hard it is: as the server says under "ztk_sk_parentalGate" at the moment of
/// asking, and as it is built in wherever the server is silent or makes no sense. A container builds it.
class ParentalGateSettings final : public IParentalGateSettings {
public:
    using Model = ParentalGateRemoteSettingsModel;

    /// What the loader tries when the wanted challenge or design isn't there.
    static constexpr ParentalGateLogic FallbackLogic = ParentalGateLogic::Sum;
    static constexpr const char* FallbackDesign = "";

    ParentalGateSettings(Configuration::OptionsFactory& optionsFactory,
                         Configuration::RemoteState remoteServiceStateToken);

    ParentalGateLogic GetLogic(std::string_view source) const;
    ParentalGateLogic GetLogic(ParentalGateSource source) const { return GetLogic(Corvane::EnumText(source)); }
    bool GetFullscreen(std::string_view source) const;
    bool GetFullscreen(ParentalGateSource source) const { return GetFullscreen(Corvane::EnumText(source)); }
    /// Empty when none is preferred.
    std::string GetDesign(ParentalGateLogic logic) const;
    /// How many answers one gate allows: at least 1.
    int GetMaxCount() const;
    /// The largest result of a sum: at least 3.
    int GetSumMaxValue() const;

    /// Only "Default" and "Purchase" have a challenge by themselves; it throws OutOfRange for any other source.
    void SetDefaultLogic(const std::string& source, ParentalGateLogic logic) override;

    const Model& DefaultValue() const { return *defaultValue; }
    /// All settings share this option, and its built-in value is the DefaultValue of the first of them.
    Configuration::IOptions<Model>& RemoteKey() const { return remoteKey; }
    const Model& RemoteValue() const { return remoteKey.Value(); }

private:
    const std::shared_ptr<Model> defaultValue;
    Configuration::IOptions<Model>& remoteKey;
};
using IParentalGateDebugSettings = ParentalGateSettings;

} // namespace Orvel::ToolKit::StandardMenus
