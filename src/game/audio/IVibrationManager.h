#pragma once

namespace Orvel::Yumbalo {

class IVibrationManager {
public:
    virtual ~IVibrationManager() = default;
    virtual void CoinVibration() = 0;
    virtual void CorrectVibration() = 0;
    virtual void IncorrectVibration() = 0;
    /// Reads the switch of the settings again.
    virtual void UpdateSettings() = 0;
};

} // namespace Orvel::Yumbalo
