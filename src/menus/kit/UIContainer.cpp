#include "menus/kit/UIContainer.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

static ILog& ContainerLog() { return LogFactory::CreateFor<BaseUIContainer>(); }

bool BaseUIContainer::Add(SceneObject& prefab, SceneObject& instance) {
    if (FindOpen(prefab) != OpenedMenus.end()) {
        ContainerLog().Error("Menu {0} is already registered. Unable to create a new one.", prefab.name);
        return false;
    }
    auto& spy = instance.Add<UIContainerSpy>();
    spy.Prefab = &prefab;
    spy.OnClosed.Add(this, [this, closed = Ref(&instance)](Ref<SceneObject>) { Forget(closed); });
    Place(instance.GetTransform());
    OpenedMenus.push_back({&prefab, &instance});
    return true;
}

SceneObject* BaseUIContainer::Remove(SceneObject& prefab) {
    const auto entry = FindOpen(prefab);
    if (entry == OpenedMenus.end()) {
        variantLog.Error("Menu {0} is not registered.", prefab.name);
        return nullptr;
    }
    SceneObject* menuObject = entry->MenuObject.Get();
    OpenedMenus.erase(entry);
    return menuObject;
}

void BaseUIContainer::RegisterExternalMenu(SceneObject& menuObject) {
    if (std::ranges::count(OpenedMenus, Ref(&menuObject), &MenuEntry::MenuObject) > 0)
        ContainerLog().Error("Menu {0} is already registered. Unable to register a new one.", menuObject.name);
    else
        OpenedMenus.push_back({nullptr, &menuObject});
}

void BaseUIContainer::UnregisterExternalMenu(SceneObject& menuObject) { Forget(&menuObject); }

std::vector<BaseUIContainer::MenuEntry>::iterator BaseUIContainer::FindOpen(SceneObject& prefab) {
    // The spy of a menu that was never active has never woken, and so hasn't told of its end.
    std::erase_if(OpenedMenus, [](const MenuEntry& entry) { return entry.Prefab && !entry.MenuObject; });
    return std::ranges::find(OpenedMenus, Ref(&prefab), &MenuEntry::Prefab);
}

void BaseUIContainer::Forget(Ref<SceneObject> menuObject) {
    std::erase_if(OpenedMenus, [&](const MenuEntry& entry) { return entry.MenuObject == menuObject; });
}

CanvasUIContainer::CanvasUIContainer() : BaseUIContainer(LogFactory::CreateFor<CanvasUIContainer>()) {}

MeshUIContainer::MeshUIContainer(Ref<StandardMenusManifest> manifest)
    : BaseUIContainer(LogFactory::CreateFor<MeshUIContainer>()),
      manifest(manifest) {}

void MeshUIContainer::Place(Transform& menu) const {
    menu.SetPosition({menu.Position().x, menu.Position().y, NextDepth()});
}

float MeshUIContainer::NextDepth() const {
    const MeshUIPositioning& settings = manifest->MeshUIPositioningSettings;
    if (!OpenedMenus.empty() && OpenedMenus.back().MenuObject)
        return OpenedMenus.back().MenuObject->GetTransform().Position().z - settings.ShiftZ;
    if (!settings.UseMainCameraPositioning) return settings.BaseZ;
    const Camera& camera = Camera::RequireMain();
    return camera.GetTransform().Position().z + camera.farClip - settings.ShiftZ;
}

} // namespace Orvel::ToolKit::StandardMenus
