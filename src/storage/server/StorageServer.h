#pragma once
#include "http_listener/HttpListener.h"

#include <chrono>
#include <condition_variable>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

namespace Orvel::ToolKit::Storage {

/// Stands in for the maker's storage: real HTTP on a free port that only this machine reaches. It keeps files in
/// memory, by their paths below "v1/AUTH_ACCOUNT/K3D/", and answers GET, PUT and DELETE. Any thread may use it.
class StorageServer {
public:
    /// With a token, who doesn't send it gets 401. Throws std::runtime_error when it can't listen.
    explicit StorageServer(std::string account, std::string token = {});
    /// Waits for no slow answer.
    ~StorageServer();

    /// "http://127.0.0.1:PORT/v1/", what "ztk_ss_stoUrl" wants.
    std::string BaseUrl() const;
    /// The same down to the container; a file's path follows.
    std::string Endpoint() const;

    void Put(const std::string& path, std::string bytes);
    /// All files in and below a folder, by their paths in it.
    void PutFolder(const std::filesystem::path& folder);
    std::optional<std::string> Get(const std::string& path) const;
    void Delete(const std::string& path);

    // Trouble for one path. Each call replaces what the last one of its kind has asked for.
    static constexpr int Always = -1;
    /// So many requests get this status and no body.
    void Fail(const std::string& path, int status, int times = Always);
    /// So many downloads end after half of the file.
    void BreakOff(const std::string& path, int times = Always);
    /// Answers come so much later. That holds for those that wait already, so 0 lets them go.
    void Delay(const std::string& path, std::chrono::milliseconds time);

    /// What was asked for since the last call, in the order of arrival: "GET app-config/release/list.json".
    std::vector<std::string> TakeRequests();

private:
    struct Trouble {
        int status = 0, failures = 0, breaks = 0;
        std::chrono::milliseconds delay{};
    };
    HttpListener::Answer Serve(const HttpListener::Request& request);
    HttpListener::Answer ServeFile(const std::string& path, const HttpListener::Request& request);
    std::string Origin() const;

    const std::string container, token;

    mutable std::mutex lock;
    std::condition_variable delayChanged;
    std::map<std::string, std::string> files;
    std::map<std::string, Trouble> troubles;
    std::vector<std::string> requests;
    bool isStopping = false;

    std::unique_ptr<HttpListener> listener; // its threads use all of the above
};

} // namespace Orvel::ToolKit::Storage
