#pragma once
#include "corvane/core/Container.h"
#include "menus/kit/IParentalGateContainer.h"

namespace Orvel::ToolKit::StandardMenus {

/// Binds the menus, and one of the two ways to draw them:
///
///     DiStandardMenus(container).BindParentalGate().UseCanvasUI();
struct StandardMenusInject {
    Corvane::Container& container;

    /// IParentalGateMenu and IParentalGate: two objects with a loader for both, each of them one for all who ask.
    StandardMenusInject& BindParentalGate();
    /// After that: another IParentalGate, which shows its gates where a Host says.
    template<std::derived_from<IParentalGateContainer> Host> StandardMenusInject& BindParentalWithContainer() {
        container.Bind<Host>().template To<IParentalGateContainer>();
        return BindHostedGate();
    }

    // IUIContainer, IUILoader and the StandardMenusManifest of that kind, which is loaded now. Throws without it.
    StandardMenusInject& UseCanvasUI();
    StandardMenusInject& UseMeshUI();
    /// Only the container for canvases.
    void BindUIContainer();

private:
    StandardMenusInject& BindHostedGate();
};
inline StandardMenusInject DiStandardMenus(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::StandardMenus
