#pragma once
#include <chrono>
#include <string>
#include <vector>

namespace Corvane {

/// A text as one value in an address: each byte but those of letters, digits and "-_.~" becomes %XX.
std::string EscapeForAddress(std::string_view text);

/// Whether a text begins with a scheme, such as "https:" or "mailto:", and goes on behind it.
bool IsAbsoluteAddress(const std::string& address);

/// What only a phone can open: a page of its store ("market:") or another app ("android-app:").
enum class PhoneAddress { None, Store, App };
PhoneAddress PhoneAddressOf(std::string_view address);

/// What stands in for a phone's share sheet: a mail without recipient and subject, with the text as its body.
std::string ShareAddress(std::string_view text);

/// The one way out of the program: hands links, mail and other apps' addresses to the desktop.
class Opener {
public:
    /// Starts `program` with the address as its only argument; without a program it only records.
    explicit Opener(std::string program = "xdg-open");
    ~Opener();
    Opener(const Opener&) = delete;
    Opener& operator=(const Opener&) = delete;

    /// Opens an absolute address such as "https://..." or "mailto:...". False when it isn't one, or when it holds
    /// spaces or control characters. A phone's address is only recorded.
    bool Open(const std::string& address);
    /// Those for which the desktop has turned out to have no program since the last call.
    std::vector<std::string> TakeFailed();

    bool OnlyRecords() const { return program.empty(); }
    /// What has been opened, oldest first.
    const std::vector<std::string>& Opened() const { return opened; }

private:
    using Clock = std::chrono::steady_clock;
    struct Running {
        int process;
        std::string address;
        Clock::time_point since = Clock::now();
    };
    void Start(std::string address);
    void CollectEnded();

    std::string program;
    std::vector<std::string> opened, failed;
    std::vector<Running> running;
};

} // namespace Corvane
