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

namespace Orvel::ToolKit {

void RegisterWidgetTypes() {
    using namespace StandardMenus;
    Corvane::Register<ButtonWidget, ButtonWidgetStd, BaseSelectedButtonWidget>();
    Corvane::Register<OpenUIView, CloseUIView, ActiveUIView, InfoButton, InfoButton::InfoViewFlag, AudioModeButton>();
    Corvane::Register<BaseOpenUrlButton, UriOpenButton, UrlHomeButton, SupportButton, RateAppButton, ReviewButton>();
    Corvane::AllowInBundles<ButtonWidget>();
}

} // namespace Orvel::ToolKit
