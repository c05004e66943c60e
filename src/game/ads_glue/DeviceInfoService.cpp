/*
 * Takes the generation from the digits that follow the family name in the device's model.
 */
#include "game/ads_glue/DeviceInfoService.h"

#include "corvane/system/Device.h"

#include <charconv>

namespace Orvel::Yumbalo {

bool DeviceInfoService::HaveDeviceLineOnScreen() {
    constexpr std::string_view family = "iPhone";
    const std::string& model = Corvane::ThisDevice().model;
    if (!model.starts_with(family)) return false;
    int generation = 0;
    // Stops at the first character that isn't a digit: "iPhone12,1" gives 12. Without digits the 0
    // stays.
    std::from_chars(model.data() + family.size(), model.data() + model.size(), generation);
    return generation > 8;
}

} // namespace Orvel::Yumbalo
