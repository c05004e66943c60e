#pragma once
#include "corvane/core/Event.h"

#include <string>
#include <string_view>

namespace Corvane {

// How the program leaves itself: through the Opener of the world's container. In place of what the desktop lacks, be it
// the store, other apps, a browser or a mail program, a message box covers the program and names the address.

/// Hands a link to the browser, the mail program or the store. False, with a warning, when it is no address.
bool OpenUrl(const std::string& address);
/// For the application, in each frame: only after a while a desktop tells that it has no browser or mail program.
void StandInForMissingPrograms();

/// Whether the device has the app with this identifier, such as "com.orvel.yumbalo".
bool IsAppInstalled(std::string_view identifier);
/// False when it isn't installed, or can't be started.
bool OpenInstalledApp(std::string_view identifier);

/// The other way round: another app has handed the running program a link, which may be any text. The one by which it
/// was opened is `Device::link`.
Event<const std::string&>& LinkArrived();

} // namespace Corvane
