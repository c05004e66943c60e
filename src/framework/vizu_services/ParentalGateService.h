#pragma once
#include "corvane/core/Container.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::Template::Vizu {

using ToolKit::StandardMenus::ParentalGateSource;

/// The parental gate, with two plain callbacks.
class IParentalGateService {
public:
    virtual ~IParentalGateService() = default;
    /// Whether a gate is shown. If so, one of the callbacks follows, unless it is absent. Throws NullReference without
    /// a parent.
    virtual bool Show(std::function<void()> succeeded, std::function<void()> rejected, ParentalGateSource source,
                      Corvane::Ref<Corvane::Camera> camera, Corvane::Ref<Corvane::Transform> parent,
                      std::string layer) = 0;
};

class ParentalGateService final : public IParentalGateService {
public:
    static constexpr const char* DefaultLayer = "Default";

    explicit ParentalGateService(ToolKit::StandardMenus::IParentalGateMenu& menu) : menu(menu) {}

    bool Show(std::function<void()> succeeded, std::function<void()> rejected, ParentalGateSource source,
              Corvane::Ref<Corvane::Camera> camera, Corvane::Ref<Corvane::Transform> parent,
              std::string layer) override;

private:
    ToolKit::StandardMenus::IParentalGateMenu& menu;
};

template<std::derived_from<IParentalGateService> Service> void BindParentalGateService(Corvane::Container& container) {
    container.Bind<Service>().template To<IParentalGateService, Service>();
}

} // namespace Orvel::Template::Vizu
