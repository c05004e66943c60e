#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

class GameStatisticsModel;
class IAudioManager;
class IVibrationManager;

/// Shows the coins of the level and the saved ones together.
class CoinCounter : public Corvane::Component {
    FIELDS(CoinCounter)
public:
    void Construct(GameStatisticsModel& statisticsModel, IAudioManager& audioManager,
                   IVibrationManager& vibrationManager);
    /// A flying coin has arrived.
    void ReceiveCoin();
};

} // namespace Orvel::Yumbalo
