/*
 * Hands the manifest asset and the components of the menu kit to Corvane's register in a single
 * call, which takes no arguments and keeps no state of its own.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/kit/BoxColliderStretch.h"
#include "menus/kit/BrandStyleSelector.h"
#include "menus/kit/FullscreenDialogBackground.h"
#include "menus/kit/MenuView.h"
#include "menus/kit/ParentalGateBackScreen.h"
#include "menus/kit/StandardMenusManifest.h"
#include "menus/kit/UIContainer.h"
#include "menus/kit/UniversalBrandStyleSwitcher.h"
#include "menus/kit/UniversalTextAdaptiveSize.h"

namespace Orvel::ToolKit {

void RegisterMenuKitTypes() {
    using namespace StandardMenus;
    Corvane::Register<StandardMenusManifest, UIContainerSpy, MenuView>();
    // Both variants of the dialog background are listed here, but not the base class that they
    // share.
    Corvane::Register<FullscreenDialogBackground, FullscreenDialogBackgroundCanvasUI, ParentalGateBackScreen>();
    Corvane::Register<BrandStyleSelector, UniversalBrandStyleSwitcher, UniversalTextAdaptiveSize, BoxColliderStretch>();
}

} // namespace Orvel::ToolKit
