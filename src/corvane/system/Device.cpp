#include "corvane/system/Device.h"

#include <system_error>

namespace Corvane {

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
