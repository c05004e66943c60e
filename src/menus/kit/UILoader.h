#pragma once
#include "corvane/scene/SceneObject.h"
#include "menus/IStandardMenu.h"

namespace Orvel::ToolKit::StandardMenus {

class BaseUIContainer;

/// Destroys an object, if there is one, so that nobody sees or touches it in the frame that it still has.
void Discard(Corvane::SceneObject* object);

/// Opens and closes menus by their templates.
class IUILoader {
public:
    virtual ~IUILoader() = default;
    /// An injected copy, awake and placed as `config` says; null, and an error line, while that template is open. When
    /// it throws, for want of a service or of the main camera, nothing stays.
    virtual Corvane::SceneObject* Load(Corvane::SceneObject& prefab, const MenuConfig& config) = 0;
    /// Its open copy goes at the end of the frame, and it can be loaded again at once. Without one, an error line.
    virtual void Destroy(Corvane::SceneObject& prefab) = 0;
};

class UILoader final : public IUILoader {
public:
    UILoader(BaseUIContainer& uiContainer, Corvane::Container& diContainer)
        : uiContainer(uiContainer),
          diContainer(diContainer) {}

    Corvane::SceneObject* Load(Corvane::SceneObject& prefab, const MenuConfig& config) override;
    void Destroy(Corvane::SceneObject& prefab) override;

private:
    Corvane::SceneObject& Instantiate(const Corvane::SceneObject& prefab) const;

    BaseUIContainer& uiContainer;
    Corvane::Container& diContainer;
};

} // namespace Orvel::ToolKit::StandardMenus
