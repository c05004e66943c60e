#pragma once
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::StandardMenus {

/// Binds the menus, and one of the two ways to draw them:
///
///     DiStandardMenus(container).BindParentalGate().UseCanvasUI();
struct StandardMenusInject {
    Corvane::Container& container;

    // IUIContainer, IUILoader and the StandardMenusManifest of that kind, which is loaded now. Throws without it.
    StandardMenusInject& UseCanvasUI();
    StandardMenusInject& UseMeshUI();
    /// Only the container for canvases.
    void BindUIContainer();
};
inline StandardMenusInject DiStandardMenus(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::StandardMenus
