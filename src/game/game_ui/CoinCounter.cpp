#include "game/game_ui/CoinCounter.h"

#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/levels/GameStatisticsModel.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void CoinCounter::Construct(GameStatisticsModel& model, IAudioManager& audio, IVibrationManager& vibration) {
    statisticsModel = &model;
    audioManager = &audio;
    vibrationManager = &vibration;
}

void CoinCounter::Update() {
    textMesh->SetText(std::to_string(statisticsModel->coinsEarned + statisticsModel->totalCoins));
}

void CoinCounter::ReceiveCoin() {
    audioManager->PlaySound(coinReceived, AudioGroupName::Gameplay, false);
    vibrationManager->CoinVibration();
    statisticsModel->AddCoins(1);

    bounce.Kill();
    bounce = Tweens::Sequence()
                 .Join(Tweens::Scale(GetTransform(), coinBounceSize, 0.1f))
                 .Join(Tweens::Scale(GetTransform(), Vector3::One, 0.3f));
}

} // namespace Orvel::Yumbalo
