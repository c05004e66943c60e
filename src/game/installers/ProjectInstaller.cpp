/*
 * Fills the container with the game's own services: the launch, views, campaigns, sound, ads and
 * settings. Objects that exist already, such as settings and link data, come from the installer's
 * references; the other classes are bound by type alone. The launch has two parts that meet here:
 * start-up units share the interface IProjectStartupable, and the application's state machine gets
 * its list of states. Bindings made in the two scene installers complete the picture with what
 * belongs to one scene.
 */
#include "game/installers/ProjectInstaller.h"

#include "ads/artboard/AdvertisementService.h"
#include "framework/assets/AssetProvider.h"
#include "framework/campaign/MonetizationCampaignBinder.h"
#include "framework/sound_groups/AudioBinder.h"
#include "framework/startup/DeterministicStartupEngine.h"
#include "framework/state_machine/GameStateBinder.h"
#include "framework/ui/ButtonLocker.h"
#include "framework/ui/CanvasStorage.h"
#include "framework/ui/SpinnerFactory.h"
#include "framework/vizu_services/InternetConnectionService.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "framework/vizu_services/ParentalGateService.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/ads_glue/AdvertisementView.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/app_flow/AttributionStartup.h"
#include "game/app_flow/GameplayState.h"
#include "game/app_flow/LoadingState.h"
#include "game/app_flow/ToolkitVizuServicesStartup.h"
#include "game/audio/AudioManager.h"
#include "game/audio/VibrationManager.h"
#include "game/cross_promo_glue/CrossPromoService.h"
#include "game/cross_promo_glue/CrossPromoStartup.h"
#include "game/cross_promo_glue/CrossPromoView.h"
#include "game/meeting/MeetingFlowState.h"
#include "game/meeting/MeetingPlacementViewFlow.h"
#include "game/meeting/ShowUnitFactories.h"
#include "game/privacy/PrivacyPolicyConfig.h"
#include "game/reward_character/RewardAdCall.h"
#include "game/settings/Settings.h"
#include "game/views/DefaultViewFactory.h"
#include "services/options/Configure.h"

namespace Orvel::Yumbalo {

using namespace Template::Vizu;
using Corvane::Container;
using ToolKit::AppAnalyticsKey;
using ToolKit::Configuration::Configure;

// Each of the ten references of this asset is dereferenced on the way, so none may be left unset,
// even if a feature isn't used.
void ProjectInstaller::InstallServices(Container& container) const {
    BindDeepLinking(container, *DeepLinkSettings);
    BindLoadingScreen(container, *ServiceSettings, *FactorySettings);
    BindAssetProvider(container);
    container.Bind<KeyValuePrefsService>().To<IPrefsService>();

    // The launch: its states, and one of its start-up units. The others stand below, with what they start.
    ToolKit::Analytics::BindAttributionService(container);
    // The type needs its namespace, because inside the class the plain name means the member. The
    // same holds for LinkData, FakeParent and CrossPromoData below.
    container.Bind<Yumbalo::AttributionIdsData>().FromInstance(*AttributionIdsData);
    container.Bind<AttributionStartup>().To<IProjectStartupable>();
    // Typed by the interface that AttributionStartup, CrossPromoStartup and
    // ToolkitVizuServicesStartup are bound to. A further launch step is bound to it in the same
    // way.
    BindStartupContext<IProjectStartupable>(container);
    // A new state of the application has to be added to this chain.
    BindStateMachine<ApplicationStateMachine>(container)
        .BindState<LoadingState>()
        .BindState<MeetingFlowState>()
        .BindState<GameplayState>();

    // Views.
    container.Bind<Template::Vizu::LinkData>().FromInstance(*LinkData);
    // Gets a template, where the neighbours get a finished instance.
    container.Bind<CanvasStorage>().FromTemplate(*CanvasStorageTemplate);
    container.Bind<DefaultViewFactory>();
    container.Bind<Yumbalo::FakeParent>().FromInstance(*FakeParent);
    container.Bind<ButtonLocker>();
    BindSpinner(container, *SpinnerView);

    // What the server may show before the game.
    container.Bind<MeetingFlowProgress>();
    // Bound twice over, as an initializable and under its own class, so that others can ask for it
    // directly.
    container.Bind<SessionProvider>().To<Corvane::IInitializable>().ToSelf();
    // The default is called here and its result passed on, while the reward advertisement below
    // passes Value itself.
    Configure(container, AppAnalyticsKey("pu", "Onboarding"), MeetingFlowDefaultProvider::Value());
    auto campaign = DiMonetizationCampaign(container);
    campaign.BindMainDependencies({}).BindImmutableFlowClient().BindMainAnalytics();
    campaign.BindPlacementFlow<MeetingPlacementViewFlow>();
    // One campaign gets both factories, so a new kind of show unit needs its own factory added
    // here.
    campaign.BindShowUnitFactory<AdvertisementShowUnitFactory>().BindShowUnitFactory<CrossPromoShowUnitFactory>();

    // Sound and vibration.
    container.Bind<AudioManager>().To<IAudioManager>().ToSelf().NonLazy();
    DiAudioSystem(container).BindAudioDependencies().BindSoundGroupsLoadServiceSettings(
        *SoundGroupsLoadServiceSettings);
    container.Bind<VibrationManager>().To<IVibrationManager>();

    // Ads, and the maker's other games.
    container.Bind<AdvertisementService>();
    BindBannerArtboard(container);
    container.Bind<AdvertisementViewFactory>();
    container.Bind<AdvertisementProvider>().To<Corvane::IInitializable>().ToSelf();
    Configure(container, RewardAdCall::Key(), RewardAdDefaultConfig::Value);
    container.Bind<CrossPromoService>();
    container.Bind<CrossPromoStartup>().To<IProjectStartupable>();
    container.Bind<CrossPromoViewFactory>();
    container.Bind<Yumbalo::CrossPromoData>().FromInstance(*CrossPromoData);

    container.Bind<InternetConnectionService>();
    BindPerformanceMonitor(container);
    container.Bind<ToolkitVizuServicesStartup>().To<IProjectStartupable>();
    BindParentalGateService<ParentalGateService>(container);
    BindSettings(container);
    container.Bind<PrivacyPolicyConfig>();
    // Bound here and not beside the other event data in YumbaloInstaller, so it lives longer than
    // the gameplay scene.
    container.Bind<CloseWinScreenEventData>();
}

} // namespace Orvel::Yumbalo
