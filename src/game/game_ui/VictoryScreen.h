#pragma once
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Event.h"
#include "corvane/core/Waits.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Button.h"
#include "corvane/ui/Picture.h"

namespace Orvel::Yumbalo {

class AdvertisementProvider;
class GameStatisticsModel;
class IAudioManager;
class IVibrationManager;
class LevelLoader;
class RewardManOnWinScreenCall;
struct CloseWinScreenEventData;
struct MiniGameFinishEventData;
struct OpenWinScreenEventData;

/// Counts in front of the child what the level has brought, and leads on to the next one. It is inactive until shown.
class VictoryScreen : public Corvane::Component {
    FIELDS(VictoryScreen, levelName, happyCustomersCounter, coinsEarned, customersCounter, coinsCounter, rewardMan,
           stars, emptyStar, receivedStar, continueButton, popUpTransform, coinReceived, victoryApplaud)
public:
    Corvane::Event<> OnOpen, OnMiniGameFinish, OnClose;

    void Construct(GameStatisticsModel& statisticsModel, LevelLoader& levelLoader, IAudioManager& audioManager,
                   IVibrationManager& vibrationManager, MiniGameFinishEventData& miniGameFinishEventData,
                   CloseWinScreenEventData& closeWinScreenEventData, OpenWinScreenEventData& openWinScreenEventData,
                   AdvertisementProvider& adProvider, RewardManOnWinScreenCall& rewardManOnWinScreenCall);

    /// Ends with the count of the coins; the stars follow. Cancelled when the player goes on earlier.
    Corvane::Task<> Show();
    /// Counts the level's coins up and puts them with the others; to be called again when the level has earned more.
    Corvane::Task<> CountCoins();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Corvane::Task<> CountCustomers();
    Corvane::Task<> CountStars();
    void FinishMiniGame();
    void GoToNextLevel();

    Corvane::Ref<Corvane::TextGraphic> levelName, happyCustomersCounter, coinsEarned;
    Corvane::Ref<Corvane::Transform> customersCounter, coinsCounter; // they bounce with each new number
    Corvane::Ref<Corvane::SceneObject> rewardMan;                    // inactive until it has a reward to offer
    std::vector<Corvane::Ref<Corvane::Picture>> stars; // at least three; what sparkles below one does so when it is lit
    Corvane::Ref<Corvane::Sprite> emptyStar, receivedStar;
    Corvane::Ref<Corvane::Button> continueButton;
    Corvane::Ref<Corvane::Transform> popUpTransform;
    Corvane::Ref<Corvane::AudioClip> coinReceived, victoryApplaud;

    Corvane::Injected<GameStatisticsModel> statisticsModel;
    Corvane::Injected<LevelLoader> levelLoader;
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<IVibrationManager> vibrationManager;
    Corvane::Injected<MiniGameFinishEventData> miniGameFinishEventData;
    Corvane::Injected<CloseWinScreenEventData> closeWinScreenEventData;
    Corvane::Injected<OpenWinScreenEventData> openWinScreenEventData;
    Corvane::Injected<AdvertisementProvider> adProvider;
    Corvane::Injected<RewardManOnWinScreenCall> rewardManOnWinScreenCall;

    Corvane::Cancellation hidden; // ends the counts when the screen goes
    bool isMiniGameFinished = true;
};

} // namespace Orvel::Yumbalo
