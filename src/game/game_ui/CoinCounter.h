#pragma once
#include "corvane/audio/AudioClip.h"
#include "corvane/text/TextGraphic.h"

namespace Orvel::Yumbalo {

class GameStatisticsModel;
class IAudioManager;
class IVibrationManager;

/// Lets a counter jump to another size and back, as it does at each new number.
void BounceCounter(Corvane::Transform& counter, Corvane::Vector3 size);

/// Shows the coins of the level and the saved ones together. Coins fly to its object, which bounces.
class CoinCounter : public Corvane::Component {
    FIELDS(CoinCounter, textMesh, coinReceived, CoinBounceSize)
public:
    void Construct(GameStatisticsModel& statisticsModel, IAudioManager& audioManager,
                   IVibrationManager& vibrationManager);
    /// A flying coin has arrived.
    void ReceiveCoin();

protected:
    void Update() override;

private:
    Corvane::Ref<Corvane::TextGraphic> textMesh;
    Corvane::Ref<Corvane::AudioClip> coinReceived;
    Corvane::Vector3 CoinBounceSize{1.5f, 1.5f, 1};
    Corvane::Injected<GameStatisticsModel> statisticsModel;
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<IVibrationManager> vibrationManager;
};

} // namespace Orvel::Yumbalo
