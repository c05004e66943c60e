/*
 * Holds the state that the interface shares: the flags of open views, the object they hang on and
 * the screen's shape. The constructor registers the object as the latest of its world, which
 * instance() returns; Initialize applies the sleep timeout separately. The container and the shape
 * are looked up on first request and then kept.
 */
#include "services/app_state/AppState.h"

#include "corvane/core/PerWorld.h"
#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/AppCommonConfig.h"
#include "services/app_state/AdaptiveUIContainer.h"

namespace Orvel::ToolKit::App {

using namespace Corvane;

namespace {
struct LastBuilt {
    Injected<AppState> state;
};
} // namespace

AppState::AppState(Ref<IAppSettings> settings) : settings(settings) { PerWorld<LastBuilt>().state = this; }

AppState& AppState::instance() { return *PerWorld<LastBuilt>().state; }

void AppState::Initialize() { ScreenSleep::SetTimeout(settings->ui.sleepTimeout); }

void AppState::SetUiViewMode(ZomaAppUIViewMode mode) {
    // The new mode is stored before the message goes out, so a listener that reads it sees the new
    // value. Setting the same mode again sends nothing.
    if (std::exchange(viewMode, mode) != mode) Messenger::Send(AMEvents::uiViewMode, mode);
}

SceneObject& AppState::UiContainer() {
    // A container that was destroyed counts as absent here, so the next call finds or makes
    // another.
    if (container) return *container;
    SceneObject& camera = Camera::RequireMain().Owner();
    container = FindChild(camera, AppCommonConfig::UIContainerName);
    if (container) return *container;

    // Only a container made here gets the configured position and the adapting component; one
    // found below the camera is left as it is.
    container = &world->Create(AppCommonConfig::UIContainerName, &camera.GetTransform());
    container->GetTransform().SetLocalPosition(uiContainerLocalPos);
    container->Add<AdaptiveUIContainer>();
    return *container;
}

ZomaAppAspectRatio AppState::aspect() {
    if (knownAspect == ZomaAppAspectRatio::AspectOthers) knownAspect = ScreenUtilities::GetAspectRatio();
    return knownAspect;
}

int AppState::aspectIndex() {
    if (!knownAspectIndex) knownAspectIndex = ScreenUtilities::GetAspectRatioToIndex();
    return *knownAspectIndex;
}

void AppState::ResetAspect() {
    knownAspect = ZomaAppAspectRatio::AspectOthers;
    knownAspectIndex.reset();
    ScreenUtilities::ResetAspect();
}

void AppState::ResetState() {
    lockWidgets = breakScroll = false;
    // Written directly and not through SetUiViewMode, so no uiViewMode message is sent. OnReset
    // comes last, when its listeners already see the cleared state.
    viewMode = {};
    ResetAspect();
    OnReset();
}

} // namespace Orvel::ToolKit::App
