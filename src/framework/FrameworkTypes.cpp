/*
 * Makes the library's classes known to the engine in a single call. The classes named here come
 * first, then those of each folder through its own function, and last the view types are declared.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "framework/help_hand/HelpHand.h"
#include "framework/help_hand/SkeletonAnimation.h"
#include "framework/ui/CanvasComponents.h"
#include "framework/ui/CanvasStorage.h"
#include "framework/ui/UIButton.h"
#include "framework/ui/ViewType.h"
#include "framework/vizu_services/LinkData.h"
#include "framework/vizu_services/RemoteLocalizationService.h"

namespace Orvel::Template::Vizu {

void RegisterFrameworkTypes() {
    Corvane::Register<CanvasStorage, CanvasRenderModeChanger, DontDestroyableCanvas>();
    Corvane::Register<ClickEffect, HelpHand, LinkData, SkeletonAnimationTween, UIButton>();
    Corvane::Register<LocalizationTableAsset, RemoteLocalizationServiceSettings>();
    // For a new folder, declare its function in the header and call it here; otherwise this
    // function leaves its classes unregistered.
    RegisterCampaignTypes();
    RegisterLayoutTypes();
    RegisterMonitorTypes();
    RegisterPopUpTypes();
    RegisterSelectTypes();
    RegisterSoundGroupsTypes();
    RegisterSurveyTypes();
    RegisterWaitingTypes();
    DeclareViewTypes({ViewType::PrivacyPolicy, ViewType::Settings, ViewType::SettingsCompact, ViewType::Survey,
                      ViewType::SimplePopUpView, ViewType::SimplePopUpWithImage});
}

} // namespace Orvel::Template::Vizu
