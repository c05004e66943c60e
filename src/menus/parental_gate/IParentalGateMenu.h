#pragma once
#include "menus/parental_gate/ParentalGateEvents.h"

namespace Orvel::ToolKit::StandardMenus {

/// One request for the gate. With an empty layer it takes its own.
struct ParentalGateConfig : MenuConfig {
    explicit ParentalGateConfig(std::string source, Corvane::Ref<Corvane::Camera> camera = {}, std::string layer = {},
                                Corvane::Ref<Corvane::Transform> parentView = {})
        : MenuConfig{.ParentView = parentView, .Layer = std::move(layer), .Camera = camera},
          Source(std::move(source)) {}
    explicit ParentalGateConfig(ParentalGateSource source = ParentalGateSource::Default,
                                Corvane::Ref<Corvane::Camera> camera = {},
                                Corvane::Ref<Corvane::Transform> parentView = {}, std::string layer = {})
        : ParentalGateConfig(Corvane::EnumText(source), camera, std::move(layer), parentView) {}

    std::string Source;
};

class IParentalGateSettings {
public:
    virtual ~IParentalGateSettings() = default;
    /// Replaces the challenge that a source has by itself.
    virtual void SetDefaultLogic(const std::string& source, ParentalGateLogic logic) = 0;
};

/// A challenge that a small child can't pass, in front of all that leads out of the app. Show is false while another
/// gate is open, or when there is none to show; otherwise exactly one of the events comes later, unless the gate's
/// scene closes first.
class IParentalGateMenu : public IStandardMenu<ParentalGateConfig, ParentalGateEventArgs> {
public:
    void Close() final { throw Corvane::NotSupported("a parental gate ends only by its view"); }
    virtual IParentalGateSettings& Settings() = 0;
};

} // namespace Orvel::ToolKit::StandardMenus
