#pragma once

namespace Orvel::Yumbalo {

/// Short vibrations for what the child has done, if the settings allow them.
class IVibrationManager {
public:
    virtual ~IVibrationManager() = default;
    virtual void CoinVibration() = 0;
    virtual void CorrectVibration() = 0;
    virtual void IncorrectVibration() = 0;
    /// Reads the switch for vibration again.
    virtual void UpdateSettings() = 0;
};

} // namespace Orvel::Yumbalo
