#pragma once

namespace Orvel::Yumbalo::DeviceInfoService {

/// Whether the system draws a line along the lower edge, where a banner lies: on iPhones after the eighth.
bool HaveDeviceLineOnScreen();

} // namespace Orvel::Yumbalo::DeviceInfoService
