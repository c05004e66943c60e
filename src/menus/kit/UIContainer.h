#pragma once
#include "corvane/core/Event.h"
#include "menus/kit/StandardMenusManifest.h"

namespace Orvel::ToolKit {
class ILog;
}

namespace Orvel::ToolKit::StandardMenus {

/// Knows which menus are open: one object for each template at most, until it is removed or destroyed. It owns none of
/// them, and what it refuses is an error line.
class BaseUIContainer {
public:
    virtual ~BaseUIContainer() = default;

    /// False while that template is open.
    bool Add(Corvane::SceneObject& prefab, Corvane::SceneObject& instance);
    /// Forgets the open object of a template, and gives it back; null when there is none.
    Corvane::SceneObject* Remove(Corvane::SceneObject& prefab);

    // For a menu that no loader has made, so that later ones come in front of it.
    void RegisterExternalMenu(Corvane::SceneObject& menuObject);
    void UnregisterExternalMenu(Corvane::SceneObject& menuObject);

protected:
    struct MenuEntry {
        Corvane::Ref<Corvane::SceneObject> Prefab, MenuObject; // an external one has no template
    };

    explicit BaseUIContainer(ILog& variantLog) : variantLog(variantLog) {}
    /// Puts a menu where it belongs, before it joins the others.
    virtual void Place(Corvane::Transform&) const {}

    std::vector<MenuEntry> OpenedMenus; // the oldest first

private:
    std::vector<MenuEntry>::iterator FindOpen(Corvane::SceneObject& prefab);
    void Forget(Corvane::Ref<Corvane::SceneObject> menuObject);

    ILog& variantLog;
};
using IUIContainer = BaseUIContainer;

/// Moves nothing: canvases have their sorting order.
class CanvasUIContainer final : public BaseUIContainer {
public:
    CanvasUIContainer();
};

/// Puts each menu in front of the one before, as the manifest says.
class MeshUIContainer final : public BaseUIContainer {
public:
    explicit MeshUIContainer(Corvane::Ref<StandardMenusManifest> manifest);

private:
    void Place(Corvane::Transform& menu) const override;
    float NextDepth() const;

    Corvane::Ref<StandardMenusManifest> manifest;
};

/// Tells the container that an open menu has been destroyed.
class UIContainerSpy final : public Corvane::Component {
    FIELDS(UIContainerSpy)
public:
    Corvane::Ref<Corvane::SceneObject> Prefab;
    Corvane::Event<Corvane::Ref<Corvane::SceneObject>> OnClosed; // with the template

protected:
    void OnDestroy() override { OnClosed(Prefab); }
};

} // namespace Orvel::ToolKit::StandardMenus
