/*
 * Gives three events of the game a fixed length and strength, and holds a copy of the vibration
 * switch. The copy is read at construction and by UpdateSettings, so a changed setting counts only
 * after that call.
 */
#pragma once
#include "game/audio/IVibrationManager.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// Vibrates the device itself.
class VibrationManager final : public IVibrationManager {
public:
    explicit VibrationManager(IPrefsService& prefsService) : prefsService(prefsService) { UpdateSettings(); }

    // Milliseconds come first, then a strength out of 255: 96 becomes about 0.38 of the full
    // strength, and 164 about 0.64.
    void CoinVibration() override { Vibrate(30, 96); }
    void CorrectVibration() override { Vibrate(100, 96); }
    void IncorrectVibration() override { Vibrate(120, 164); }
    void UpdateSettings() override { vibrationActive = IsSwitchedOn(prefsService, SettingsVibration); }

private:
    void Vibrate(int milliseconds, int amplitude) const;

    IPrefsService& prefsService;
    bool vibrationActive = true;
};

} // namespace Orvel::Yumbalo
