#pragma once
#include "corvane/core/Container.h"
#include "menus/kit/IParentalGateContainer.h"

namespace Orvel::ToolKit::StandardMenus {

/// Binds the menus, and one of the two ways to draw them:
///
///     DiStandardMenus(container).BindStandardMenus().UseCanvasUI();
struct StandardMenusInject {
    Corvane::Container& container;

    /// The gate, the four menus and the standard logic. Once the container is initialized, the facades of the rating
    /// lead to these; so most of them are built when it starts.
    StandardMenusInject& BindStandardMenus();

    /// IParentalGateMenu and IParentalGate: two objects with a loader for both, each of them one for all who ask.
    StandardMenusInject& BindParentalGate();
    /// After that: another IParentalGate, which shows its gates where a Host says.
    template<std::derived_from<IParentalGateContainer> Host> StandardMenusInject& BindParentalWithContainer() {
        container.Bind<Host>().template To<IParentalGateContainer>();
        return BindHostedGate();
    }

    StandardMenusInject& BindContactUsMenu(); // IContactUsMenu and ISupportEngine
    StandardMenusInject& BindShareMenu();     // IShareMenu
    StandardMenusInject& BindExitForm();      // IExitFormMenu

    /// IRateAppEngine with its menu and settings, and IReviewSettings. The engine needs one of the two logics.
    StandardMenusInject& BindRateAppMenu();
    // IRateAppLogic. The last one counts.
    StandardMenusInject& UseStandardLogic();
    StandardMenusInject& UseWorkflowLogic();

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
