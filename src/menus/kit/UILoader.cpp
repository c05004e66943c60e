#include "menus/kit/UILoader.h"

#include "corvane/core/Container.h"
#include "corvane/scene/World.h"
#include "foundation/scene/TransformExtensions.h"
#include "menus/kit/UIContainer.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

static void Place(Transform& menu, const MenuConfig& config) {
    menu.SetParent(config.ParentView ? config.ParentView.Get() : &Camera::RequireMain().GetTransform());
    if (config.Position) menu.SetPosition(*config.Position);
    if (config.Scale) menu.SetLocalScale(*config.Scale);
    if (!config.Layer.empty()) RecursiveSetLayer(menu, config.Layer);
}

void Discard(SceneObject* object) {
    if (object) object->SetActive(false);
    world->Destroy(object);
}

SceneObject* UILoader::Load(SceneObject& prefab, const MenuConfig& config) {
    SceneObject& menu = Instantiate(prefab);
    try {
        Place(menu.GetTransform(), config);
        if (uiContainer.Add(prefab, menu)) return &menu;
    } catch (...) {
        Discard(&menu);
        throw;
    }
    Discard(&menu);
    return nullptr;
}

void UILoader::Destroy(SceneObject& prefab) { world->Destroy(uiContainer.Remove(prefab)); }

SceneObject& UILoader::Instantiate(const SceneObject& prefab) const {
    try {
        return diContainer.Copy(prefab);
    } catch (const Error&) {
        std::throw_with_nested(Error("Failed to instantiate prefab " + prefab.name + "."));
    }
}

} // namespace Orvel::ToolKit::StandardMenus
