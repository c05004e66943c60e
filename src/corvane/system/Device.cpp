/*
 * Works out the usable area of the screen and the free disk space, and holds the one Device that
 * all callers share.
 */
#include "corvane/system/Device.h"

#include <system_error>

namespace Corvane {

// Cut-outs of 60 on both sides of a screen 100 wide leave width 0, not -20.
Rect CutOuts::SafeAreaOf(Vector2 screen) const {
    return {left, bottom, std::max(0.f, screen.x - left - right), std::max(0.f, screen.y - bottom - top)};
}

std::int64_t Device::FreeDiskSpace() const {
    std::error_code failure;
    std::filesystem::space_info space = std::filesystem::space(dataFolder, failure);
    return failure ? 0 : std::int64_t(space.available);
}

Device& ThisDevice() {
    static Device device;
    return device;
}

} // namespace Corvane
