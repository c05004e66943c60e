#include "menus/kit/CustomizableMenu.h"

#include "foundation/text/StringExtensions.h"
#include "media/LoadResource.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

SceneObject* InstantiateDesign(const std::string& basePath, const std::string& design, Vector3 localPosition) {
    const auto* prefab = LoadResource<SceneObject>(basePath + " (" + ToLowerInvariant(design) + ")");
    if (!prefab) return nullptr;
    SceneObject& view = world->container->Copy(*prefab, &App::AppState::instance().UiContainer().GetTransform());
    view.GetTransform().SetLocalPosition(localPosition);
    view.GetTransform().SetLocalScale(Vector3::One);
    return &view;
}

} // namespace Orvel::ToolKit::StandardMenus
