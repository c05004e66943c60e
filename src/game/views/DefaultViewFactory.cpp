/*
 * Copies view templates below an inactive parent, so that a view can be switched off and injected
 * before anything on it wakes. Only then does it move to its final place. Both public methods
 * share these steps and differ in the place: the pop-up canvas, or the top level of the camera's
 * scene.
 */
#include "game/views/DefaultViewFactory.h"

#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/scene/World.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Transform& DefaultViewFactory::HiddenParent() {
    if (!fakeParentTransform) {
        SceneObject& made = world->Copy(fakeParentTemplate->Owner(),
                                        &canvasStorage->GetCommonCanvas(CommonCanvasType::PopUp).GetTransform());
        made.SetActive(false);
        world->Destroy(made.Get<FakeParent>());
        fakeParentTransform = &made.GetTransform();
    }
    return *fakeParentTransform;
}

SceneObject& DefaultViewFactory::Build(const ViewType& viewType) {
    IView& source = Assets::Get<IView>(viewType.value);
    SceneObject& view = world->Copy(dynamic_cast<Component&>(source).Owner(), &HiddenParent());
    // Has to happen before the view leaves the hidden parent, or the move would wake it.
    view.SetActive(false);
    world->container->Inject(view);
    return view;
}

IView& DefaultViewFactory::Instantiate(const ViewType& viewType) {
    SceneObject& view = Build(viewType);
    // The hidden parent was made directly below the pop-up canvas, so its own parent is that
    // canvas.
    view.GetTransform().SetParent(HiddenParent().Parent(), false);
    return *view.Get<IView>();
}

IView& DefaultViewFactory::InstantiateMeshView(const ViewType& viewType) {
    SceneObject* camera = world->FindByTag("PopupCamera");
    // Checked before the view is built, so that a failure leaves no stray copy behind.
    if (!camera) throw Error("no camera shows the view \"" + viewType.value + "\"");
    SceneObject& view = Build(viewType);
    Ref canvas = view.Get<Canvas>();
    canvas->worldCamera = camera->Get<Camera>();
    view.GetTransform().SetParent(&camera->GetTransform(), false); // so it belongs to the camera's scene
    view.GetTransform().SetParent(nullptr, false);
    return *view.Get<IView>();
}

} // namespace Orvel::Yumbalo
