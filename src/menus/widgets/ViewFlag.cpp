/*
 * Ties flags in the AppState to the life of a view: HandOver stores the bits in a component on it,
 * and the end of that component removes them.
 */
#include "menus/widgets/ViewFlag.h"

#include "corvane/system/Messenger.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using App::AppState;

void ViewFlag::HandOver(SceneObject& view, ZomaAppUIViewMode flags) {
    // A view that is already switched off gets no flag, and the bits go at once.
    if (!view.IsActive()) return AppState::instance().RemoveViewFlags(flags);
    auto& flag = EnsureComponent<ViewFlag>(view);
    // A view may be handed flags more than once, so new bits join those it holds.
    flag.held = flag.held | flags;
}

void ViewFlag::Wake() { Messenger::Add(App::AMEvents::uiViewMode, this, &ViewFlag::OnViewMode); }

void ViewFlag::OnDestroy() { AppState::instance().RemoveViewFlags(held); }

} // namespace Orvel::ToolKit::StandardMenus
