#pragma once
#include "corvane/core/Event.h"

#include <string>
#include <string_view>

namespace Corvane {

// How the program leaves itself: through the Opener of the world's container. In place of the store and of other
// apps, which a desktop lacks, a message box covers the program and names the address.

/// Hands a link to the browser, the mail program or the store. False, with a warning, when it can't be opened.
bool OpenUrl(const std::string& address);

/// Whether the device has the app with this identifier, such as "com.orvel.yumbalo".
bool IsAppInstalled(std::string_view identifier);
/// False when it isn't installed, or can't be started.
bool OpenInstalledApp(std::string_view identifier);

/// The other way round: another app has handed the running program a link, which may be any text. The one by which it
/// was opened is `Device::link`.
Event<const std::string&>& LinkArrived();

} // namespace Corvane
