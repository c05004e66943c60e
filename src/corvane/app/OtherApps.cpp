/*
 * Opens links and other apps through the world's Opener, and shows a MessageBox where a phone or a
 * missing program would have taken over. OpenUrl and OpenInstalledApp both go through Open;
 * addresses that fail later are collected by the Opener and picked up once per running frame by
 * StandInForMissingPrograms.
 */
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

static void ShowBox(const char* title, std::string_view address) {
    Overlays::Open(std::make_shared<MessageBox>(title, "On a phone, this would open now:", address));
}

// Other kinds of address get no box here.
static void StandInForPhone(const std::string& address) {
    const PhoneAddress kind = PhoneAddressOf(address);
    if (kind == PhoneAddress::Store) ShowBox("Off to the store", address);
    if (kind == PhoneAddress::App) ShowBox("Off to another app", address);
}

void StandInForMissingPrograms() {
    constexpr std::string_view mail = "mailto:";
    for (const std::string& address : world->container->Resolve<Opener>().TakeFailed()) {
        if (!address.starts_with(mail)) {
            ShowBox("Off to the browser", address);
            continue;
        }
        // For "mailto:NAME?subject=Hi" the question mark is at 11, and 11 - 7 leaves the 4 letters
        // of NAME. Without one the count is still huge, and substr stops at the end.
        const std::string to = address.substr(mail.size(), address.find('?') - mail.size());
        ShowBox("Off to the mail program", to.empty() ? address : to); // what is shared goes to nobody yet
    }
}

/// Where nothing really opens, the log tells what would have, however little else an app lets into it.
static bool Open(const std::string& address) {
    auto& opener = world->container->Resolve<Opener>();
    // Refused at once, so there is neither a log line nor a box; the caller decides what to say.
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
    // An app that isn't installed gives false without a warning, unlike a link that OpenUrl can't
    // open.
    return IsAppInstalled(identifier) && Open("android-app://" + std::string(identifier));
}

// Running raises this when a script's step brings a link, before the overlays get their frame.
Event<const std::string&>& LinkArrived() {
    struct Links {
        Event<const std::string&> arrived;
    };
    return PerWorld<Links>().arrived;
}

} // namespace Corvane
