#pragma once
#include "corvane/scene/SceneObject.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::ToolKit::StandardMenus {

/// A request in its older form, with both of its handlers.
struct ParentalGateShowArgs {
    static constexpr const char* DefaultLayer = "ParentalGate";

    std::string Source = Corvane::EnumText(ParentalGateSource::Default);
    std::function<void(const ParentalGateEventArgs&)> Succeeded{}, Rejected{};
    Corvane::Ref<Corvane::SceneObject> ParentContainer{};
    Corvane::Ref<Corvane::Camera> Camera{};
    std::string Layer = DefaultLayer;
};

inline ParentalGateConfig ToParentalGateConfig(const ParentalGateShowArgs& args) {
    Corvane::Transform* parent = args.ParentContainer ? &args.ParentContainer->GetTransform() : nullptr;
    return ParentalGateConfig(args.Source, args.Camera, args.Layer, parent);
}
inline ParentalGateEvents ToParentalGateEvents(const ParentalGateShowArgs& args) {
    return {.Closed = args.Rejected, .Succeed = args.Succeeded};
}

/// The gate for callers with the older request. New ones ask for IParentalGateMenu.
class IParentalGate : public IParentalGateMenu {
public:
    using IParentalGateMenu::Show;
    virtual bool Show(const ParentalGateShowArgs& args) {
        return Show(ToParentalGateConfig(args), ToParentalGateEvents(args));
    }
};

} // namespace Orvel::ToolKit::StandardMenus
