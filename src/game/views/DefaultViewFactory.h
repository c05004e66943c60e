#pragma once
#include "framework/ui/CanvasStorage.h"
#include "framework/ui/IView.h"
#include "game/views/FakeParent.h"

namespace Orvel::Yumbalo {

/// Builds the views that cover the game, each from the template whose address is the name of its type. They come
/// injected but inactive: a view wakes when it is shown, and it takes itself away. What can't be built throws an Error.
class DefaultViewFactory {
public:
    DefaultViewFactory(Corvane::Ref<Template::Vizu::CanvasStorage> canvasStorage,
                       Corvane::Ref<FakeParent> fakeParentTemplate)
        : canvasStorage(canvasStorage),
          fakeParentTemplate(fakeParentTemplate) {}

    /// A view on the pop-up canvas.
    Template::Vizu::IView& Instantiate(const Template::Vizu::ViewType& viewType);
    /// A view with a canvas of its own, in the scene of the camera with the tag "PopupCamera", which shows it.
    Template::Vizu::IView& InstantiateMeshView(const Template::Vizu::ViewType& viewType);

private:
    Corvane::SceneObject& Build(const Template::Vizu::ViewType& viewType);
    Corvane::Transform& HiddenParent();

    Corvane::Ref<Template::Vizu::CanvasStorage> canvasStorage;
    Corvane::Ref<FakeParent> fakeParentTemplate;
    Corvane::Ref<Corvane::Transform> fakeParentTransform; // inactive, so that nothing below it wakes
};

} // namespace Orvel::Yumbalo
