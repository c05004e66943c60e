/*
 * Answers HTTP requests on the loopback address with prepared bytes, so that a client can be
 * tested without a network. The constructor opens the port and starts a thread, which serves one
 * client after another until the destructor shuts the listener. Answer builds a whole response for
 * the map, and Address the URL to ask for.
 */
#pragma once
#include <map>
#include <stdexcept>
#include <string>
#include <thread>

#include <arpa/inet.h>
#include <unistd.h>

/// A web server on a free port of this machine that sends fixed bytes for each path. "/echo" answers with the
/// request; any other path that it doesn't know gets no answer, until the client gives up.
class LoopbackServer {
public:
    enum Afterwards { HangsUp, StaysOpen };
    explicit LoopbackServer(std::map<std::string, std::string> answers, Afterwards afterwards = HangsUp)
        : answers(std::move(answers)),
          afterwards(afterwards) {
        // Port 0 lets the system choose a free one, which getsockname then tells.
        sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
        socklen_t size = sizeof address;
        auto* any = reinterpret_cast<sockaddr*>(&address);
        if (bind(listener, any, size) || listen(listener, 8) || getsockname(listener, any, &size))
            throw std::runtime_error("no port");
        port = ntohs(address.sin_port);
        setenv("no_proxy", "127.0.0.1", true); // whatever this machine's settings are
        // Started last, as the thread uses the members without a lock and they must be complete by
        // then.
        thread = std::thread([this] {
            for (int client; (client = accept(listener, nullptr, nullptr)) >= 0; close(client)) Serve(client);
        });
    }
    ~LoopbackServer() {
        // Wakes the thread from accept, which then fails and ends the loop. The listener is closed
        // only after the join, so the thread can't use a closed one. A client that still holds its
        // connection delays the join.
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }

    std::string Address(const std::string& path = "") const {
        return "http://127.0.0.1:" + std::to_string(port) + path;
    }

    /// `header` is one more line of the head.
    static std::string Answer(int code, const std::string& body = "", const std::string& header = "Server: test") {
        return "HTTP/1.1 " + std::to_string(code) + " \r\nConnection: close\r\n" + header +
               "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

private:
    // MSG_NOSIGNAL keeps a client that has already hung up from killing the process with SIGPIPE.
    static void Send(int client, const std::string& bytes) { send(client, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
    void Serve(int client) const {
        std::string head;
        char c;
        while (!head.ends_with("\r\n\r\n") && read(client, &c, 1) == 1) head += c;
        // "GET /echo HTTP/1.1" gives 4 here, and the path runs to the next space.
        const std::size_t begin = head.find(' ') + 1;
        const std::string path = head.substr(begin, head.find(' ', begin) - begin);
        // The body is read too, so that "/echo" gives back the whole request; 15 is the length of
        // "Content-Length:".
        if (const std::size_t length = head.find("Content-Length:"); length != head.npos)
            for (int left = std::stoi(head.substr(length + 15)); left > 0 && read(client, &c, 1) == 1; --left)
                head += c;

        const bool isKnown = path == "/echo" || answers.contains(path);
        if (isKnown) Send(client, path == "/echo" ? Answer(200, head) : answers.at(path));
        if (isKnown && afterwards == HangsUp) return;
        while (read(client, &c, 1) == 1) continue;
    }

    const std::map<std::string, std::string> answers;
    const Afterwards afterwards;
    const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int port = 0;
    std::thread thread;
};
