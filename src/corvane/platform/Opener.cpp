/*
 * Checks addresses and hands them to a program of the desktop, without waiting for it. Open
 * records each address it accepts and has Start launch the program. CollectEnded later asks which
 * of these processes have ended and sorts out the failures, which TakeFailed gives away once. The
 * free functions build and classify addresses.
 */
#include "corvane/platform/Opener.h"

#include <algorithm>
#include <spawn.h>
#include <strings.h>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

namespace Corvane {

namespace {

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

bool HasSpacesOrControls(const std::string& address) {
    // Unsigned, or else the bytes of UTF-8 beyond ASCII would count as controls where char is
    // signed.
    return std::ranges::any_of(address, [](unsigned char c) { return c <= ' ' || c == 127; });
}

} // namespace

std::string EscapeForAddress(std::string_view text) {
    constexpr std::string_view alsoPlain = "0123456789-_.~", hex = "0123456789ABCDEF";
    std::string escaped;
    // The masks with 15 undo the sign of a char: the byte 0xC3 becomes %C3 in any case.
    for (char c : text) {
        if (IsLetter(c) || alsoPlain.find(c) != alsoPlain.npos)
            escaped += c;
        else
            escaped += {'%', hex[(c >> 4) & 15], hex[c & 15]};
    }
    return escaped;
}

bool IsAbsoluteAddress(const std::string& address) {
    std::size_t colon = address.find(':');
    if (colon == std::string::npos || colon + 1 == address.size() || !IsLetter(address[0])) return false;
    return std::all_of(address.begin(), address.begin() + std::ptrdiff_t(colon), [](char c) {
        return IsLetter(c) || (c >= '0' && c <= '9') || c == '+' || c == '-' || c == '.';
    });
}

PhoneAddress PhoneAddressOf(std::string_view address) {
    auto hasScheme = [&](std::string_view scheme) {
        return address.size() >= scheme.size() && strncasecmp(address.data(), scheme.data(), scheme.size()) == 0;
    };
    if (hasScheme("market:")) return PhoneAddress::Store;
    return hasScheme("android-app:") ? PhoneAddress::App : PhoneAddress::None;
}

std::string ShareAddress(std::string_view text) {
    std::string body;
    for (char c : text) {
        // A line feed that already follows a carriage return stays as it is.
        if (c == '\n' && !body.ends_with('\r')) body += '\r'; // as mail ends its lines
        body += c;
    }
    return "mailto:?body=" + EscapeForAddress(body);
}

Opener::Opener(std::string program) : program(std::move(program)) {}

Opener::~Opener() { CollectEnded(); }

bool Opener::Open(const std::string& address) {
    if (!IsAbsoluteAddress(address) || HasSpacesOrControls(address)) return false;
    // True means accepted, not opened: a program that can't start shows up in TakeFailed.
    if (!program.empty() && PhoneAddressOf(address) == PhoneAddress::None) Start(address);
    opened.push_back(address);
    return true;
}

std::vector<std::string> Opener::TakeFailed() {
    CollectEnded();
    return std::exchange(failed, {});
}

void Opener::Start(std::string address) {
    // The address is one argument and passes through no shell, so nothing in it needs quoting.
    char* arguments[] = {program.data(), address.data(), nullptr};
    pid_t process;
    const bool hasStarted = posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ) == 0;
    if (hasStarted)
        running.push_back({process, std::move(address)});
    else
        failed.push_back(std::move(address));
}

void Opener::CollectEnded() {
    std::erase_if(running, [this](const Running& each) {
        int status = 0;
        // 0 means still running. On an error `status` stays 0, so the entry goes without counting
        // as failed. The 30 seconds below run until this call and not until the process ends, so
        // TakeFailed has to be called more often than that.
        if (waitpid(each.process, &status, WNOHANG) == 0) return false;
        // On some desktops it lasts as long as the browser: one that crashes later has opened the address all the same.
        if (status != 0 && Clock::now() - each.since < std::chrono::seconds(30)) failed.push_back(each.address);
        return true;
    });
}

} // namespace Corvane
