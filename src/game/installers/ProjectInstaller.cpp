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

static void BindDeepLinks(Container& container, const ProjectInstaller& settings) {
    BindDeepLinking(container, *settings.DeepLinkSettings);
}

static void BindDeterministicLoading(Container& container) {
    ToolKit::Analytics::BindAttributionService(container);
    container.Bind<AttributionStartup>().To<IProjectStartupable>();
    BindStartupContext<IProjectStartupable>(container);
}

static void BindApplicationStateMachine(Container& container) {
    auto machine = BindStateMachine<ApplicationStateMachine>(container);
    machine.BindState<LoadingState>().BindState<MeetingFlowState>().BindState<GameplayState>();
}

static void BindLinkData(Container& container, const ProjectInstaller& settings) {
    container.Bind<LinkData>().FromInstance(*settings.LinkData);
}

static void BindUI(Container& container, const ProjectInstaller& settings) {
    container.Bind<CanvasStorage>().FromTemplate(*settings.CanvasStorageTemplate);
    container.Bind<DefaultViewFactory>();
    container.Bind<FakeParent>().FromInstance(*settings.FakeParent);
    container.Bind<ButtonLocker>();
    BindSpinner(container, *settings.SpinnerView);
}

static void BindMeetingFlow(Container& container) {
    container.Bind<MeetingFlowProgress>();
    container.Bind<SessionProvider>().To<Corvane::IInitializable>().ToSelf();
    ToolKit::Configuration::Configure(container, ToolKit::AppAnalyticsKey("pu", "Onboarding"),
                                      MeetingFlowDefaultProvider::Value());
}

static void BindPrefsService(Container& container) { container.Bind<KeyValuePrefsService>().To<IPrefsService>(); }

static void BindCampaignEngine(Container& container) {
    auto campaign = DiMonetizationCampaign(container);
    campaign.BindMainDependencies({}).BindImmutableFlowClient().BindMainAnalytics();
    campaign.BindPlacementFlow<MeetingPlacementViewFlow>();
    campaign.BindShowUnitFactory<AdvertisementShowUnitFactory>().BindShowUnitFactory<CrossPromoShowUnitFactory>();
}

static void BindAssetFactory(Container& container) { BindAssetProvider(container); }

static void BindAttributionIdsData(Container& container, AttributionIdsData& ids) {
    container.Bind<AttributionIdsData>().FromInstance(ids);
}

static void BindAudioSystem(Container& container, SoundGroupsLoadServiceSettings& settings) {
    container.Bind<AudioManager>().To<IAudioManager>().ToSelf().NonLazy();
    DiAudioSystem(container).BindAudioDependencies().BindSoundGroupsLoadServiceSettings(settings);
}

static void BindVibration(Container& container) { container.Bind<VibrationManager>().To<IVibrationManager>(); }

static void BindAdvertisement(Container& container) {
    container.Bind<AdvertisementService>();
    BindBannerArtboard(container);
    container.Bind<AdvertisementViewFactory>();
    container.Bind<AdvertisementProvider>().To<Corvane::IInitializable>().ToSelf();
    ToolKit::Configuration::Configure(container, RewardAdCall::Key(), RewardAdDefaultConfig::Value);
}

static void BindCrossPromotion(Container& container, CrossPromoData& settings) {
    container.Bind<CrossPromoService>();
    container.Bind<CrossPromoStartup>().To<IProjectStartupable>();
    container.Bind<CrossPromoViewFactory>();
    container.Bind<CrossPromoData>().FromInstance(settings);
}

static void BindInternetConnectionService(Container& container) { container.Bind<InternetConnectionService>(); }

static void BindAnalytics(Container& container) { BindPerformanceMonitor(container); }

static void BindRemoteConfiguration(Container& container) {
    container.Bind<ToolkitVizuServicesStartup>().To<IProjectStartupable>();
}

static void BindPrivacyPolicy(Container& container) { container.Bind<PrivacyPolicyConfig>(); }

void ProjectInstaller::InstallServices(Container& container) const {
    BindDeepLinks(container, *this);
    BindLoadingScreen(container, *ServiceSettings, *FactorySettings);
    BindDeterministicLoading(container);
    BindApplicationStateMachine(container);
    BindLinkData(container, *this);
    BindUI(container, *this);
    BindMeetingFlow(container);
    BindPrefsService(container);
    BindCampaignEngine(container);
    BindAssetFactory(container);
    BindAttributionIdsData(container, *AttributionIdsData);
    BindAudioSystem(container, *SoundGroupsLoadServiceSettings);
    BindVibration(container);
    BindAdvertisement(container);
    BindCrossPromotion(container, *CrossPromoData);
    BindInternetConnectionService(container);
    BindAnalytics(container);
    BindRemoteConfiguration(container);
    BindParentalGateService<ParentalGateService>(container);
    BindSettings(container);
    BindPrivacyPolicy(container);
    container.Bind<CloseWinScreenEventData>();
}

} // namespace Orvel::Yumbalo
