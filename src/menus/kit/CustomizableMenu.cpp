/*
 * Places copies of templates on the app's interface container. The three functions build on each
 * other: a design name becomes an address, the address a loaded template, and the template a copy.
 */
#include "menus/kit/CustomizableMenu.h"

#include "foundation/text/StringExtensions.h"
#include "media/LoadResource.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

SceneObject* InstantiateDesign(const std::string& basePath, const std::string& design, Vector3 localPosition) {
    // Base path "Menus/Rate" and design "Blue" give the address "Menus/Rate (blue)".
    return InstantiateOnUiContainer(basePath + " (" + ToLowerInvariant(design) + ")", localPosition);
}

SceneObject* InstantiateOnUiContainer(const std::string& address, Vector3 localPosition) {
    const auto* prefab = LoadResource<SceneObject>(address);
    return prefab ? &InstantiateOnUiContainer(*prefab, localPosition) : nullptr;
}

SceneObject& InstantiateOnUiContainer(const SceneObject& prefab, Vector3 localPosition) {
    SceneObject& view = world->container->Copy(prefab, &App::AppState::instance().UiContainer().GetTransform());
    // Set after copying, so the template's own position and scale don't matter.
    view.GetTransform().SetLocalPosition(localPosition);
    view.GetTransform().SetLocalScale(Vector3::One);
    return view;
}

} // namespace Orvel::ToolKit::StandardMenus
