#pragma once
#include <chrono>
#include <future>
#include <string>
#include <thread>

namespace Corvane {

/// What a request may take, redirects included. One that needs more gets no answer.
struct WebLimits {
    std::chrono::milliseconds time = std::chrono::seconds(15);
    std::size_t bytes = 4 << 20;
};

struct WebAnswer {
    int code = 0; // the status of HTTP; 0 unless a whole answer has come
    std::string body;
    std::string error; // why none has come
};

/// One GET, on a thread of its own. It follows redirects, to http and https only, and checks certificates.
///
///     WebRequest request(address);
///     co_await WaitUntil([&] { return request.HasEnded(); });
///     if (request.Answer().code == 200) ...
///
/// A request that goes is broken off at once, so none holds up the end of the program.
class WebRequest {
public:
    /// Begins it. Throws std::runtime_error for an address that is neither http nor https.
    explicit WebRequest(std::string address, WebLimits limits = {});

    bool HasEnded() const;
    /// Blocks until it has ended.
    const WebAnswer& Answer() const { return answer.get(); }

private:
    std::shared_future<WebAnswer> answer;
    std::jthread thread;
};

} // namespace Corvane
