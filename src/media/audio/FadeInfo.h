#pragma once

namespace Orvel::ToolKit::Audio {

/// A volume on a straight way to another one, in game time.
struct FadeInfo {
    bool Active = false;
    bool SelfDestruct = false; // its owner goes at its end
    double TimeStart = 0;
    float Duration = 0, VolumeStart = 0, VolumeEnd = 0;

    /// Begins now. A negative duration only ends the running fade; a negative end means 0, and then the owner's end.
    void Initialize(float volumeStart, float volumeEnd, float duration);
    /// Sets the volume while it runs; one of no length is at its end at once. False when the owner is to go.
    bool Update(float& volume);
};

} // namespace Orvel::ToolKit::Audio
