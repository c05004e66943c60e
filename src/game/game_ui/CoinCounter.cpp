/*
 * Pays in one coin for each ReceiveCoin, with a sound, a vibration and a bounce. The number itself
 * comes from the model.
 */
#include "game/game_ui/CoinCounter.h"

#include "corvane/animation/Tween.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/levels/GameStatisticsModel.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void BounceCounter(Transform& counter, Vector3 size) {
    Tweens::Scale(counter, size, 0.1f);
    Tweens::Scale(counter, Vector3::One, 0.3f);
}

void CoinCounter::Construct(GameStatisticsModel& model, IAudioManager& audio, IVibrationManager& vibration) {
    statisticsModel = &model;
    audioManager = &audio;
    vibrationManager = &vibration;
}

void CoinCounter::Update() {
    // Built anew from the model in each Update, so ReceiveCoin changes only the model and the text
    // follows at the next one.
    textMesh->SetText(std::to_string(statisticsModel->coinsEarned + statisticsModel->totalCoins));
}

void CoinCounter::ReceiveCoin() {
    audioManager->PlaySound(coinReceived, AudioGroupName::Gameplay, false);
    vibrationManager->CoinVibration();
    statisticsModel->AddCoins(1);
    BounceCounter(GetTransform(), CoinBounceSize);
}

} // namespace Orvel::Yumbalo
