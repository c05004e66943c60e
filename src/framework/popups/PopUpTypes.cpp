/*
 * Registers the settings, buttons, parts and view of popups with Corvane, and declares the popup
 * layouts that ViewType itself doesn't have.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Register.h"
#include "framework/popups/PopUpView.h"
#include "framework/popups/SimpleViewConfig.h"
#include "framework/ui/ViewTypeConverter.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void RegisterPopUpTypes() {
    Register<SimplePopUpConfig, SimpleViewConfig>();
    Register<SimplePopUpButton, SimplePopUpCloseButton, SimplePopUpButtonWithTimer>();
    Register<SimplePopUpTextContentFitter, PopUpTextContentAlphaStateChanger>();
    Register<PopUpHeader, PopUpContent, PopUpButtonBlock, PopUpView>();
    // IsLayout in the converter accepts these same two, so a new layout has to be added in both
    // places.
    DeclareViewTypes({PopUpLayout::PopUpWithTwoButtons, PopUpLayout::SimplePopUpVariantThree});
}

} // namespace Orvel::Template::Vizu
