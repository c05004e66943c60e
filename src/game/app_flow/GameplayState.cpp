/*
 * Takes the player from the logo to the lobby scene and the meeting, by one of two ways that Run
 * chooses from the privacy option. With the page, the splash goes first, since the page has to be
 * seen; without it, the splash stays up until the scene and the meeting are done. Both ways share
 * LoadLobbyScene, TryMeeting and HideNativeSplashScreen. Failures of the page, the meeting and the
 * analytics are caught where they occur, while one of the scene's loading passes out through Run.
 */
#include "game/app_flow/GameplayState.h"

#include "corvane/graphics/Atlas.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/system/Device.h"
#include "framework/campaign/CampaignEngine.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"
#include "game/app_flow/LogoEvents.h"
#include "game/app_flow/SplashScreenService.h"
#include "game/app_flow/TryStep.h"
#include "game/audio/AudioManager.h"
#include "game/meeting/ProjectShowUnits.h"
#include "game/privacy/PrivacyPolicyConfig.h"
#include "game/views/DefaultViewFactory.h"
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<TransitionPayload> GameplayState::Run(std::shared_ptr<GameplayPayload>) {
    client.LogMessage("GameplayState::Run start");
    // The default stays in force when reading the option throws, because the assignment is then
    // never reached.
    bool isPrivacyPolicyEnabled = PrivacyPolicyConfig::DefaultValue;
    Guarded("the privacy option can't be read", [&] { isPrivacyPolicyEnabled = privacyPolicyConfig.Enabled.Value(); });
    const Task<> way = isPrivacyPolicyEnabled ? RunWithPrivacyPage() : RunBehindTheSplash();
    co_await way;
    co_return TransitionPayload::CreateExitPayload<EmptyPayload>();
}

Task<> GameplayState::RunWithPrivacyPage() {
    client.LogMessage("GameplayState::Run isPrivacyPolicyEnabled start");
    HideNativeSplashScreen();
    client.LogMessage("GameplayState::Run isPrivacyPolicyEnabled splash screen hidden");
    co_await TryStep("the privacy page has failed", ShowPrivacyPage());
    co_await LoadLobbyScene();
    client.LogMessage("GameplayState::Run isPrivacyPolicyEnabled lobby scene loaded");
    co_await TryMeeting();
    client.LogMessage("GameplayState::Run isPrivacyPolicyEnabled campaign engine executed");
}

Task<> GameplayState::RunBehindTheSplash() {
    client.LogMessage("GameplayState::Run !isPrivacyPolicyEnabled");
    co_await LoadLobbyScene();
    client.LogMessage("GameplayState::Run !isPrivacyPolicyEnabled lobby scene loaded");
    // A failed meeting comes back as false and not as an exception, so the splash is hidden after
    // it in either case.
    co_await TryMeeting();
    client.LogMessage("GameplayState::Run !isPrivacyPolicyEnabled campaign engine executed");
    HideNativeSplashScreen();
    client.LogMessage("GameplayState::Run !isPrivacyPolicyEnabled splash screen hidden");
}

Task<> GameplayState::ShowPrivacyPage() {
    IView& page = viewFactory.Instantiate(ViewType::PrivacyPolicy);
    client.LogMessage("GameplayState::Run isPrivacyPolicyEnabled privacyView instantiated");
    co_await page.Show();
    client.LogMessage("GameplayState::Run isPrivacyPolicyEnabled privacyView shown");
}

Task<> GameplayState::LoadLobbyScene() {
    // PlayMusic drops a clip that comes before the mixer is there and doesn't remember it, so a
    // scene loaded too early would stay without its music.
    co_await audioManager.Loaded().Settled(); // the scene asks for music as soon as it wakes
    // An empty name means the usual scene, "Gameplay"; any other text is loaded as it stands.
    const std::string other = ThisDevice().sceneToTry;
    const std::string name = other.empty() ? LobbySceneName : other;
    co_await SceneLoader::Load(name);
    Atlas::Dismiss("splash");
}

// The result tells only whether the placement ended without an exception, not what it did. Both
// callers wait for it and ignore the result.
Task<bool> GameplayState::TryMeeting() {
    return TryStep("the meeting has failed", campaignEngine.TryExecutePlacement(ProjectPlacement::Meeting));
}

void GameplayState::HideNativeSplashScreen() {
    SplashScreenService::Hide();
    // On the way with the privacy page this runs before anything else, so an exception from the
    // analytics that got out here would cost the page and the scene.
    Guarded("the logo's end isn't reported", [this] { analyticsService.TrackEvent(AppScCloseLogoEvent()); });
}

} // namespace Orvel::Yumbalo
