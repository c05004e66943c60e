/*
 * Loads the template named by a view type, copies it through the container and returns the view in
 * the copy. The type and the template are checked before the copy is made, so a failure leaves no
 * object behind.
 */
#include "framework/popups/SimplePopUpFactory.h"

#include "framework/popups/PopUpView.h"
#include "framework/popups/SimplePopUpConfigConverter.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<Ref<IView>> SimplePopUpFactory::InstantiateAsCanvas(ViewType viewType) {
    if (viewType == ViewType::Empty) throw Error("the settings of a popup: ViewName is missing or unknown");
    const EntityPtr<SceneObject> source = co_await assetLoader.Load<SceneObject>(viewType.value);
    // The factory and the container may have gone during the load, and both are used below.
    if (!life.GoesOn()) throw Cancelled();
    if (!source->Value()->GetInChildren<IView>(Search::InactiveToo))
        throw Error("the template \"" + viewType.value + "\" has no view");

    SceneObject& root = container.Copy(*source->Value());
    // Searched again, because the view found above belongs to the template and not to the copy.
    IView* view = root.GetInChildren<IView>(Search::InactiveToo);
    if (auto* popUp = dynamic_cast<PopUpView*>(view)) popUp->SetRoot(root);
    co_return view;
}

void BindSimplePopUp(Container& container) {
    container.Bind<SimplePopUpAssetContext>();
    container.Bind<SimplePopUpConfigConverter>();
    container.Bind<Container>().OnlyFor<SimplePopUpFactory>().FromInstance(container);
    container.Bind<SimplePopUpFactory>();
}

} // namespace Orvel::Template::Vizu
