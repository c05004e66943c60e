#pragma once
#include <functional>
#include <string>

namespace Orvel {

/// Answers GET, PUT and DELETE on a free port that only this machine reaches. Its end waits for running answers.
class HttpListener {
public:
    static constexpr char Host[] = "127.0.0.1";

    struct Request {
        std::string verb, path, body;
        std::function<std::string(const std::string& name)> header; // empty for one that wasn't sent
    };
    struct Answer {
        int status = 0;
        std::string body{};
        bool breaksOff = false; // after half of the body
    };
    /// It is called on several threads at once.
    using Handler = std::function<Answer(const Request&)>;

    virtual ~HttpListener() = default;
    virtual int Port() const = 0;
};

/// The one entry of this module, which is loaded when it is needed. The caller owns what it gets; null without a port.
extern "C" HttpListener* NewHttpListener(const HttpListener::Handler& handler, std::size_t mostBodyBytes);

} // namespace Orvel
