#include "game/views/DefaultViewFactory.h"

#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/scene/World.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

static IView& Build(const ViewType& viewType, Transform* parent) {
    IView& source = Assets::Get<IView>("templates/" + viewType.value);
    auto& view = world->Copy(dynamic_cast<Component&>(source).Owner(), parent, [](SceneObject& made) {
        made.SetActive(false);
        world->container->Inject(made);
    });
    return *view.Get<IView>();
}

IView& DefaultViewFactory::Instantiate(const ViewType& viewType) {
    return Build(viewType, &canvasStorage->popUpCanvas->GetTransform());
}

IView& DefaultViewFactory::InstantiateMeshView(const ViewType& viewType) {
    SceneObject* camera = world->FindByTag("PopupCamera");
    if (!camera) throw Error("no camera shows the view \"" + viewType.value + "\"");
    IView& view = Build(viewType, nullptr);
    dynamic_cast<Component&>(view).Owner().Get<Canvas>()->worldCamera = camera->Get<Camera>();
    return view;
}

} // namespace Orvel::Yumbalo
