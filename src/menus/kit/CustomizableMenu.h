#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/World.h"
#include "menus/kit/IMenuDesign.h"

namespace Orvel::ToolKit::StandardMenus {

/// An injected copy of a template on the app's interface container.
Corvane::SceneObject& InstantiateOnUiContainer(const Corvane::SceneObject& prefab, Corvane::Vector3 localPosition);
/// The same by its address, or null when there is no such template.
Corvane::SceneObject* InstantiateOnUiContainer(const std::string& address, Corvane::Vector3 localPosition);
/// The same for the template "`basePath` (design in lower case)".
Corvane::SceneObject* InstantiateDesign(const std::string& basePath, const std::string& design,
                                        Corvane::Vector3 localPosition);

/// An older menu, which finds its template by a path and not in the manifest. Somewhere in that is its view, a T.
/// Nobody keeps count of what is open: a second Show makes a second view.
template<class T> class CustomizableMenu : public IMenuDesign {
public:
    bool Show(const std::string& design, Callback success, Callback closed) override {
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
    virtual void Initialize(const std::string& design, Callback success, Callback closed) = 0;
    /// Lets an event of the View call one of these, if it is there.
    template<class Sender, class Args> void Forward(Corvane::Event<Sender&, const Args&>& event, Callback callback) {
        if (callback) event.Add(View.Get(), [callback](Sender&, const Args& answer) { callback(answer); });
    }

    Corvane::Ref<T> View;
    Corvane::Vector3 localPositionOffset{0, 0, -2};
};

} // namespace Orvel::ToolKit::StandardMenus
