/*
 * Registers the menu widgets' types with the engine and lets buttons into bundles on one
 * condition. RegisterWidgetTypes hands CheckButton to the engine as the check for ButtonWidget,
 * and a button that breaks the rule is refused by an exception.
 */
#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/widgets/ActiveUIView.h"
#include "menus/widgets/AudioModeButton.h"
#include "menus/widgets/BaseSelectedButtonWidget.h"
#include "menus/widgets/ButtonWidgetStd.h"
#include "menus/widgets/CloseUIView.h"
#include "menus/widgets/InfoButton.h"
#include "menus/widgets/LinkButtons.h"
#include "menus/widgets/OpenUIView.h"
#include "menus/widgets/RateAppButton.h"
#include "menus/widgets/ViewFlag.h"

namespace Orvel::ToolKit {

/// While one wobbles, all others refuse their touches.
static std::size_t CheckButton(const StandardMenus::ButtonWidget& button) {
    constexpr float longestWobble = 2; // seconds
    // The limit itself passes: a duration of 2 is accepted, while 2.5 throws.
    if (button.widgetSettings.touchEffect.duration > longestWobble)
        throw Corvane::Error("a bundle's button may not keep the others waiting so long");
    return 0;
}

void RegisterWidgetTypes() {
    using namespace StandardMenus;
    Corvane::Register<ButtonWidget, ButtonWidgetStd, BaseSelectedButtonWidget>();
    Corvane::Register<OpenUIView, CloseUIView, ActiveUIView, InfoButton, ViewFlag, AudioModeButton>();
    Corvane::Register<BaseOpenUrlButton, UriOpenButton, UrlHomeButton, SupportButton, RateAppButton, ReviewButton>();
    // Of the types registered here, only ButtonWidget is given a check.
    Corvane::AllowCheckedInBundles<ButtonWidget>(CheckButton);
}

} // namespace Orvel::ToolKit
