#pragma once
#include "framework/state_machine/BaseState.h"

namespace Orvel::Template::Vizu {
class CampaignEngine;
class PerformanceMonitorClient;
} // namespace Orvel::Template::Vizu
namespace Orvel::ToolKit::Analytics {
class IAnalyticsService;
}

namespace Orvel::Yumbalo {

class AudioManager;
class DefaultViewFactory;
struct PrivacyPolicyConfig;

struct GameplayPayload : Template::Vizu::IPayload {};

/// The way from the logo to the play button: the privacy page if it is switched on, the game's scene, and the meeting.
/// Then the machine exits. Only a scene that can't be loaded makes it fail; all else is logged, and passed over.
class GameplayState final : public Template::Vizu::BaseState<GameplayPayload> {
public:
    /// A developer's `--scene` takes its place.
    static constexpr char LobbySceneName[] = "Gameplay";

    GameplayState(Template::Vizu::CampaignEngine& campaignEngine, DefaultViewFactory& viewFactory,
                  ToolKit::Analytics::IAnalyticsService& analyticsService,
                  Template::Vizu::PerformanceMonitorClient& client, PrivacyPolicyConfig& privacyPolicyConfig,
                  AudioManager& audioManager)
        : campaignEngine(campaignEngine),
          viewFactory(viewFactory),
          analyticsService(analyticsService),
          client(client),
          privacyPolicyConfig(privacyPolicyConfig),
          audioManager(audioManager) {}

    Corvane::Task<Template::Vizu::TransitionPayload> Run(std::shared_ptr<GameplayPayload>) override;

private:
    Corvane::Task<> RunWithPrivacyPage();
    Corvane::Task<> RunBehindTheSplash();
    Corvane::Task<> ShowPrivacyPage();
    Corvane::Task<> LoadLobbyScene();
    Corvane::Task<bool> TryMeeting();
    void HideNativeSplashScreen();

    Template::Vizu::CampaignEngine& campaignEngine;
    DefaultViewFactory& viewFactory;
    ToolKit::Analytics::IAnalyticsService& analyticsService;
    Template::Vizu::PerformanceMonitorClient& client;
    PrivacyPolicyConfig& privacyPolicyConfig;
    AudioManager& audioManager;
};

} // namespace Orvel::Yumbalo
