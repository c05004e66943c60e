#pragma once
#include "corvane/scene/World.h"
#include "menus/kit/IMenuDesign.h"

namespace Orvel::ToolKit::StandardMenus {

/// An injected copy of the template "`basePath` (design in lower case)" on the app's interface container, or null when
/// there is no such template.
Corvane::SceneObject* InstantiateDesign(const std::string& basePath, const std::string& design,
                                        Corvane::Vector3 localPosition);

/// An older menu, which finds its template by a path and not in the manifest. Somewhere in that is its view, a T.
/// Nobody keeps count of what is open: a second Show makes a second view.
template<class T> class CustomizableMenu : public IMenuDesign {
public:
    bool Show(const std::string& design, std::function<void()> success, std::function<void()> closed) override {
        Corvane::SceneObject* object = InstantiateDesign(BasePrefabPath(), design, localPositionOffset);
        if (!object) return false;
        T* view = object->GetInChildren<T>();
        if (!view) {
            Corvane::world->Destroy(object);
            return false;
        }
        View = view;
        Initialize(design, std::move(success), std::move(closed));
        return true;
    }

protected:
    virtual std::string BasePrefabPath() const = 0;
    /// Hands all three to the View.
    virtual void Initialize(const std::string& design, std::function<void()> success, std::function<void()> closed) = 0;

    Corvane::Ref<T> View;
    Corvane::Vector3 localPositionOffset{0, 0, -2};
};

} // namespace Orvel::ToolKit::StandardMenus
