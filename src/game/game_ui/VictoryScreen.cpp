/*
 * Plays the end of a level as a chain of awaited steps: the popup grows, customers and coins count
 * up side by side, then the stars light up one by one. The player may press the button at any
 * point of it, so GoToNextLevel does itself what the chain may not have reached: it banks the
 * coins and reports the end of the game. Deactivating the object then requests `hidden`, which
 * stops the popup and the counts. The numbers come from the statistics model, and the event data
 * is filled along the way.
 */
#include "game/game_ui/VictoryScreen.h"

#include "corvane/animation/ParticleSystem.h"
#include "corvane/animation/Tween.h"
#include "corvane/text/Translation.h"
#include "framework/extensions/TweenExtensions.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/game_ui/CoinCounter.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/LevelLoader.h"
#include "game/reward_character/RewardManOnWinScreenCall.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

namespace {

/// A number on its way up, in steps of 0.1 s. Each step goes a part of what is left, and the part grows with the time:
/// it rises quickly at first, and its last unit comes at the end.
class CountUp {
public:
    // Allows 0.2 s per unit up to 2 s: 5 takes 1 s, while 10 and more take 2 s. A max of 0 gives a
    // time of 0, but HasEnded is then true from the start, so a loop that asks it first never
    // divides by it.
    explicit CountUp(int max) : max(max), finalTime(std::min(float(max) * 0.2f, FinalCountTime)) {}

    static constexpr float StepTime = 0.1f;
    int current = 0;
    bool HasEnded() const { return current >= max; }

    /// Whether the number has changed.
    bool Step() {
        // With max 5 the parts are 0, 0.1, 0.2, 0.3 and so on, and the number goes 0, 0, 1, 2, 3,
        // 4. It stays at 4 until the part reaches 1, because the fraction is cut off.
        float part = std::min(elapsed / finalTime, 1.0f);
        elapsed += StepTime;
        int next = int(float(current) + float(max - current) * part);
        return std::exchange(current, next) != next;
    }

private:
    static constexpr float FinalCountTime = 2;
    const int max;
    const float finalTime;
    float elapsed = 0;
};

} // namespace

void VictoryScreen::Construct(GameStatisticsModel& model, LevelLoader& loader, IAudioManager& audio,
                              IVibrationManager& vibration, MiniGameFinishEventData& finishData,
                              CloseWinScreenEventData& closeData, OpenWinScreenEventData& openData,
                              AdvertisementProvider& advertisementProvider, RewardManOnWinScreenCall& rewardManCall) {
    statisticsModel = &model;
    levelLoader = &loader;
    audioManager = &audio;
    vibrationManager = &vibration;
    miniGameFinishEventData = &finishData;
    closeWinScreenEventData = &closeData;
    openWinScreenEventData = &openData;
    adProvider = &advertisementProvider;
    rewardManOnWinScreenCall = &rewardManCall;
}

void VictoryScreen::OnEnable() { continueButton->onClick.Add(this, &VictoryScreen::GoToNextLevel); }
void VictoryScreen::OnDisable() {
    continueButton->onClick.Remove(this, &VictoryScreen::GoToNextLevel);
    hidden.Request();
}

Task<> VictoryScreen::Show() {
    // OnDisable has requested the last one, and with that every wait below would be cancelled at
    // once.
    hidden = {};
    isMiniGameFinished = false;
    ++openWinScreenEventData->miniGameNumber;
    OnOpen();
    adProvider->HideBanner();
    rewardManOnWinScreenCall->SetActive(*rewardMan);
    miniGameFinishEventData->time = SecondsSince(levelLoader->PlayedTimeOnLevel());
    closeWinScreenEventData->openTime = DateTime::UtcNow();

    for (const Ref<Picture>& star : stars) star->sprite = emptyStar;
    happyCustomersCounter->SetText("0");
    coinsEarned->SetText("0");
    levelName->SetText(Localize("NextLevel"));
    levelName->Replace("{0}", std::to_string(statisticsModel->currentLevel + 1));

    // Set to nothing before the object becomes active, so that the popup isn't seen at full size
    // before it grows.
    popUpTransform->SetLocalScale({});
    Owner().SetActive(true);
    TweenSequence popUp = Tweens::Sequence();
    popUp.Append(Tweens::Scale(*popUpTransform, 1.2f, 0.7f)).Append(Tweens::Scale(*popUpTransform, 1.0f, 0.3f));
    popUp.SetEase(Ease::InOutQuadratic).SetRealTime();
    co_await Template::Vizu::AsTaskWithCancellationToken(popUp, hidden);

    CountCustomers().Forget();
    // Only the coins are awaited: the customers count alongside, and FinishMiniGame doesn't wait
    // for the stars.
    co_await CountCoins();
    CountStars().Forget();
    FinishMiniGame();
}

Task<> VictoryScreen::CountCustomers() {
    CountUp count(statisticsModel->customersSuccessfullyFed);
    // The delay stands in the loop's last clause, so `continue` waits as well and a step without a
    // new number still takes its 0.1 s.
    for (; !count.HasEnded(); co_await Delay(CountUp::StepTime, hidden)) {
        if (!count.Step()) continue;
        happyCustomersCounter->SetText(std::to_string(count.current));
        BounceCounter(*customersCounter, Vector3::One * 1.25f);
    }
}

Task<> VictoryScreen::CountCoins() {
    CountUp count(statisticsModel->coinsEarned);
    for (; !count.HasEnded(); co_await Delay(CountUp::StepTime, hidden)) {
        if (!count.Step()) continue;
        coinsEarned->SetText(std::to_string(count.current));
        BounceCounter(*coinsCounter, Vector3::One * 1.25f);
        vibrationManager->CoinVibration();
        audioManager->PlaySound(coinReceived, AudioGroupName::UI, false);
    }
    // Not reached when the count is cancelled; GoToNextLevel has banked the coins by then.
    statisticsModel->BankCoins();
}

Task<> VictoryScreen::CountStars() {
    for (int i = 0, earned = statisticsModel->starsEarned; i < earned; ++i) {
        Picture& star = *stars.at(std::size_t(i));
        star.sprite = receivedStar;
        if (auto* sparkles = star.Owner().GetInChildren<ParticleSystem>()) sparkles->Play();
        audioManager->PlaySound(coinReceived, AudioGroupName::UI, false);

        Transform& place = star.GetTransform();
        Tweens::Sequence()
            .Append(Tweens::Scale(place, 1.5f, 0.2f))
            .Join(Tweens::Jump(place, place.Position(), 2, 1, 0.5f))
            .Append(Tweens::Scale(place, 1.0f, 0.3f));
        co_await Delay(0.5);
        // This delay doesn't listen to `hidden`, so the component may be gone when it returns, and
        // the next star would be read from a dead object.
        if (!IsAlive()) co_return; // it has gone with its scene
    }
    audioManager->PlaySound(victoryApplaud, AudioGroupName::UI, false);
}

void VictoryScreen::FinishMiniGame() {
    // Raises the event once per Show, whether the count of the coins or the button gets here
    // first.
    if (!std::exchange(isMiniGameFinished, true)) OnMiniGameFinish();
}

void VictoryScreen::GoToNextLevel() {
    // The count may still be running, so the coins are banked here, before the next level starts.
    statisticsModel->BankCoins();
    FinishMiniGame();
    closeWinScreenEventData->time = SecondsSince(closeWinScreenEventData->openTime);
    OnClose();
    levelLoader->StartNextLevel();
    Owner().SetActive(false);
    rewardMan->SetActive(false);
    adProvider->ShowBanner();
}

} // namespace Orvel::Yumbalo
