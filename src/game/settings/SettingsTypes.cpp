/*
 * Enters the component types of the settings screens in the register and declares the view type of
 * the settings popup.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/settings/ApplySelectButton.h"
#include "game/settings/ClearButtons.h"
#include "game/settings/ContactUsButton.h"
#include "game/settings/EffectWhenButtonSelect.h"
#include "game/settings/EnableBySettingsData.h"
#include "game/settings/RateAppButton.h"
#include "game/settings/SettingsPopupView.h"
#include "game/settings/TabEffects.h"

namespace Orvel::Yumbalo {

// Uses neither the container nor any stored setting, so its own code doesn't depend on
// BindSettings having run.
void RegisterSettingsTypes() {
    Corvane::Register<SettingsToggleButton, SettingsPopupView, SettingsView>();
    Corvane::Register<ContactUsButton, OpenURLButton, RateAppButton>();
    Corvane::Register<ApplySelectButton, AppGalleryClearButton, AppProgressClearButton, EnableBySettingsData>();
    Corvane::Register<TabCanvasGroupTransitionEffect, AdditionalTabCanvasGroupTransitionEffect,
                      EffectWhenButtonSelect>();
    Template::Vizu::DeclareViewTypes({SettingsPopupViewType::SettingsPopup});
}

} // namespace Orvel::Yumbalo
