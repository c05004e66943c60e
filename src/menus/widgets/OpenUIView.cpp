/*
 * Makes a view from a template and keeps its flag in step with it. DoTouch sets the flag and asks
 * the gate, the base class leads on to DoAction through an optional fade, and DoAction copies the
 * template and settles the flag.
 */
#include "menus/widgets/OpenUIView.h"

#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "foundation/scene/SceneObjects.h"
#include "media/LoadResource.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/AppCommonConfig.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void OpenUIView::DoAwake() {
    ViewButton::DoAwake();
    if (!UIContainer && autoBindUIContainer)
        UIContainer = SceneObjects::OwnByName(App::AppCommonConfig::UIContainerName);
    Messenger::Add(App::AMEvents::closeUIView, this, &OpenUIView::OnCloseUIView);
}

void OpenUIView::DoTouch() {
    if (OpenUIView::DoBreakTouch()) return; // a whole wobble has passed since the touch
    // This comes before Request, which runs the action at once when no gate is wanted and no fade
    // is set; Conclude would then find nothing announced.
    Announce();
    Request(ParentalGateSource::Default);
}

void OpenUIView::DoAction() {
    SceneObject* view = CreateView();
    // The flag is settled before the message, so its listeners see the final state.
    Conclude(view);
    Messenger::Send(App::AMEvents::showUIView, modeUIView, view != nullptr);
}

SceneObject* OpenUIView::CreateView() {
    // The template is kept for the next touch; one that failed to load is tried again then.
    if (!handleView) handleView = LoadResource<SceneObject>(uriUIView);
    if (!handleView) return nullptr;
    return &world->Copy(*handleView, UIContainer ? &UIContainer->GetTransform() : nullptr, [this](SceneObject& view) {
        if (!UIContainer) return;
        view.GetTransform().SetLocalPosition(positionUIView);
        view.GetTransform().SetLocalRotation(rotationUIView);
        view.GetTransform().SetLocalScale(scaleUIView);
    });
}

void OpenUIView::OnCloseUIView(ZomaAppUIViewMode mode) {
    if (mode == modeUIView) TakeOff(mode);
}

} // namespace Orvel::ToolKit::StandardMenus
