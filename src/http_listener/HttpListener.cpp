#include "http_listener/HttpListener.h"

#include <future>
#include <httplib.h>

namespace Orvel {

namespace {

void Send(HttpListener::Answer answer, httplib::Response& response) {
    constexpr char type[] = "application/octet-stream";
    response.status = answer.status;
    if (!answer.breaksOff) return response.set_content(answer.body, type);
    const std::size_t promised = std::max<std::size_t>(answer.body.size(), 1);
    response.set_content_provider(promised, type, [answer](std::size_t, std::size_t, httplib::DataSink& sink) {
        sink.write(answer.body.data(), answer.body.size() / 2);
        return false;
    });
}

/// In the library's pool eight slow answers would hold up all others.
class ThreadForEach final : public httplib::TaskQueue {
    /// Newer releases of the library ask whether the connection was taken; older ones want no answer.
    using Taken = decltype(std::declval<httplib::TaskQueue&>().enqueue({}));

public:
    Taken enqueue(std::function<void()> connection) override {
        std::erase_if(running, [](const std::future<void>& one) {
            return one.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        running.push_back(std::async(std::launch::async, std::move(connection)));
        return Taken(true);
    }
    void shutdown() override { running.clear(); } // waits for each

private:
    std::vector<std::future<void>> running;
};

class Listener final : public HttpListener {
public:
    Listener(const Handler& handler, std::size_t mostBodyBytes) {
        const auto serve = [handler](const httplib::Request& request, httplib::Response& response) {
            const auto header = [&](const std::string& name) { return request.get_header_value(name); };
            Send(handler({request.method, request.path, request.body, header}), response);
        };
        server.Get(".*", serve).Put(".*", serve).Delete(".*", serve);
        server.new_task_queue = [] { return new ThreadForEach; };
        server.set_socket_options([this](socket_t made) { door = made; }); // its own let others share the port
        server.set_tcp_nodelay(true).set_keep_alive_max_count(1).set_payload_max_length(mostBodyBytes);
        port = server.bind_to_any_port(Host);
        if (port < 0) return;
        listen(door, SOMAXCONN); // the library lets five wait; who comes then tries again only after a second
        thread = std::jthread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield(); // before that it can't be stopped
    }
    ~Listener() override { server.stop(); }

    int Port() const override { return port; }

private:
    httplib::Server server;
    socket_t door = INVALID_SOCKET;
    int port = -1;
    std::jthread thread;
};

} // namespace

HttpListener* NewHttpListener(const HttpListener::Handler& handler, std::size_t mostBodyBytes) {
    auto listener = std::make_unique<Listener>(handler, mostBodyBytes);
    return listener->Port() < 0 ? nullptr : listener.release();
}

} // namespace Orvel
