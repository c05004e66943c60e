#include "corvane/app/OtherApps.h"

#include "corvane/app/MessageBox.h"
#include "corvane/app/Overlays.h"
#include "corvane/core/Container.h"
#include "corvane/core/PerWorld.h"
#include "corvane/platform/Opener.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"

#include <algorithm>

namespace Corvane {

static void StandInForPhone(const std::string& address) {
    const PhoneAddress kind = PhoneAddressOf(address);
    if (kind == PhoneAddress::None) return;
    const char* title = kind == PhoneAddress::Store ? "Off to the store" : "Off to another app";
    Overlays::Open(std::make_shared<MessageBox>(title, "On a phone, this would open now:", address));
}

/// Where nothing really opens, the log tells what would have, however little else an app lets into it.
static bool Open(const std::string& address) {
    auto& opener = world->container->Resolve<Opener>();
    if (!opener.Open(address)) return false;
    if (opener.OnlyRecords())
        WriteToLog(LogLevel::Info, "opens " + address);
    else
        StandInForPhone(address);
    return true;
}

bool OpenUrl(const std::string& address) {
    if (Open(address)) return true;
    Log(LogLevel::Warning, "a link can't be opened: " + address.substr(0, address.find('?'))); // the rest may be a mail
    return false;
}

bool IsAppInstalled(std::string_view identifier) {
    const auto& installed = ThisDevice().installedApps;
    return std::ranges::find(installed, identifier) != installed.end();
}

bool OpenInstalledApp(std::string_view identifier) {
    return IsAppInstalled(identifier) && Open("android-app://" + std::string(identifier));
}

Event<const std::string&>& LinkArrived() {
    struct Links {
        Event<const std::string&> arrived;
    };
    return PerWorld<Links>().arrived;
}

} // namespace Corvane
