/*
 * Derives a volume from the time since the fade began, not from the last volume, so the frame rate
 * doesn't change its course.
 */
#include "media/audio/FadeInfo.h"

#include "corvane/core/Clock.h"

#include <algorithm>
#include <cmath>

namespace Orvel::ToolKit::Audio {

void FadeInfo::Initialize(float volumeStart, float volumeEnd, float duration) {
    Active = duration >= 0;
    SelfDestruct = volumeEnd < 0;
    TimeStart = Corvane::Time().game;
    Duration = std::abs(duration);
    VolumeStart = std::clamp(volumeStart, 0.0f, 1.0f);
    VolumeEnd = std::clamp(volumeEnd, 0.0f, 1.0f);
}

bool FadeInfo::Update(float& volume) {
    if (!Active) return true;
    const auto elapsed = float(Corvane::Time().game - TimeStart);
    Active = elapsed < Duration;
    // From 1 to 0 in 2 seconds, it is 0.75 after half a second. A duration of 0 is never active
    // here and so never divides.
    volume = Active ? std::lerp(VolumeStart, VolumeEnd, elapsed / Duration) : VolumeEnd;
    // False comes just once, at the end; later calls return true above, so the owner must act on
    // it at once.
    return Active || !SelfDestruct;
}

} // namespace Orvel::ToolKit::Audio
