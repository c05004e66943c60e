#pragma once
#include <atomic>
#include <chrono>
#include <optional>
#include <stop_token>
#include <string>
#include <vector>

namespace Corvane {

/// What a transfer may take. One that needs more gets no answer.
struct WebLimits {
    static constexpr std::size_t TextBytes = 4 << 20, FileBytes = 16 << 20;
    /// The `whole` for who only asks whether a server can be reached.
    static constexpr std::chrono::seconds ConnectionCheck{15};

    std::chrono::milliseconds connecting = std::chrono::seconds(15), silence = std::chrono::seconds(30);
    std::optional<std::chrono::milliseconds> whole{}; // redirects included
    std::size_t bytes = TextBytes;
};

struct WebQuestion {
    struct Header {
        std::string name, value;
    };
    struct Body {
        std::string bytes, contentType;
    };

    std::string url, verb = "GET";
    std::vector<Header> headers{}; // they may be secrets, so no redirect takes them to another scheme, host or port
    std::optional<Body> body{};
    WebLimits limits{};

    /// In place of an earlier one of this name, whatever its letter case.
    void SetHeader(std::string name, std::string value);
};

struct WebAnswer {
    int code = 0; // the status of HTTP; 0 unless a whole answer has come
    std::string body{};
    std::string error{}; // why none has come
};

/// Blocks until the answer is there, or `stop` is requested; the main thread asks by a WebRequest instead. It speaks
/// http and https only, follows redirects, checks certificates and never throws. `progress` grows from 0 towards 1
/// where the server names a length.
WebAnswer Transfer(WebQuestion question, std::stop_token stop = {}, std::atomic<float>* progress = nullptr);

/// Whether it begins with http:// or https://.
bool IsWebAddress(std::string_view url);
/// Whether nobody on the way can read what is sent there: it is https, or doesn't leave this machine.
bool IsConfidentialAddress(std::string_view url);

} // namespace Corvane
