#include "storage/server/StorageServer.h"

#include "corvane/core/Error.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/WebTransfer.h"
#include "services/app_config/AppCommonConfig.h"
#include "storage/rest/HttpStatus.h"

#include <httplib.h>
#include <utility>

namespace Orvel::ToolKit::Storage {

using std::chrono::steady_clock;

namespace {

constexpr char Host[] = "127.0.0.1", ContentType[] = "application/octet-stream";
constexpr int Created = 201, NoContent = 204;

struct Trouble {
    int status = 0, failures = 0, breaks = 0;
    std::chrono::milliseconds delay{};
};

/// Whether one of so many times was left.
bool TakeOne(int& times) {
    if (times <= 0) return times == StorageServer::Always;
    --times;
    return true;
}

void SendHalf(httplib::Response& response, const std::string& bytes) {
    const std::size_t promised = std::max<std::size_t>(bytes.size(), 1);
    response.set_content_provider(promised, ContentType, [bytes](std::size_t, std::size_t, httplib::DataSink& sink) {
        sink.write(bytes.data(), bytes.size() / 2);
        return false;
    });
}

} // namespace

struct StorageServer::Running {
    std::string container, token;
    int port = 0;
    httplib::Server http;
    std::thread thread;

    std::mutex lock; // for all below
    std::condition_variable delayChanged;
    std::map<std::string, std::string> files;
    std::map<std::string, Trouble> troubles;
    std::vector<std::string> requests;
    bool isStopping = false;

    void Listen();
    void Serve(const httplib::Request& request, httplib::Response& response);
    int ServeFile(const std::string& path, const httplib::Request& request, httplib::Response& response);
};

void StorageServer::Running::Listen() {
    const auto serve = [this](const httplib::Request& request, httplib::Response& response) {
        Serve(request, response);
    };
    http.Get(".*", serve).Put(".*", serve).Delete(".*", serve);
    http.set_socket_options([](socket_t) {}); // its own would let another program share the port
    http.set_tcp_nodelay(true).set_keep_alive_max_count(1).set_payload_max_length(Corvane::WebLimits::FileBytes);
    port = http.bind_to_any_port(Host);
    if (port < 0) throw Corvane::Error("the storage server finds no free port");
    thread = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield(); // before that it can't be stopped
}

void StorageServer::Running::Serve(const httplib::Request& request, httplib::Response& response) {
    const bool isInContainer = request.path.starts_with(container);
    const std::string path = request.path.substr(isInContainer ? container.size() : 0);
    std::unique_lock hold(lock);
    requests.push_back(request.method + " " + path);
    Trouble& trouble = troubles[path];
    for (const auto since = steady_clock::now(); !isStopping && steady_clock::now() < since + trouble.delay;)
        delayChanged.wait_until(hold, since + trouble.delay);

    if (!token.empty() && request.get_header_value("X-Auth-Token") != token)
        response.status = HttpStatus::Unauthorized;
    else if (!isInContainer)
        response.status = HttpStatus::NotFound;
    else if (TakeOne(trouble.failures))
        response.status = trouble.status;
    else
        response.status = ServeFile(path, request, response);
}

int StorageServer::Running::ServeFile(const std::string& path, const httplib::Request& request,
                                      httplib::Response& response) {
    if (request.method == "PUT") {
        files[path] = request.body;
        return Created;
    }
    if (request.method == "DELETE") return files.erase(path) ? NoContent : HttpStatus::NotFound;
    const auto file = files.find(path);
    if (file == files.end()) return HttpStatus::NotFound;
    if (TakeOne(troubles[path].breaks))
        SendHalf(response, file->second);
    else
        response.set_content(file->second, ContentType);
    return HttpStatus::OK;
}

StorageServer::StorageServer(std::string account, std::string token) : running(std::make_unique<Running>()) {
    running->container = "/v1/AUTH_" + account + "/" + App::AppCommonConfig::ObjectStorageContainer;
    running->token = std::move(token);
    running->Listen();
}

StorageServer::~StorageServer() {
    {
        std::lock_guard hold(running->lock);
        running->isStopping = true;
    }
    running->delayChanged.notify_all();
    running->http.stop();
    running->thread.join();
}

static std::string Origin(int port) { return std::string("http://") + Host + ":" + std::to_string(port); }
std::string StorageServer::BaseUrl() const { return Origin(running->port) + "/v1/"; }
std::string StorageServer::Endpoint() const { return Origin(running->port) + running->container; }

void StorageServer::Put(const std::string& path, std::string bytes) {
    std::lock_guard hold(running->lock);
    running->files[path] = std::move(bytes);
}

void StorageServer::PutFolder(const std::filesystem::path& folder) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file())
            Put(entry.path().lexically_relative(folder).generic_string(), Corvane::ReadFile(entry.path()));
}

std::optional<std::string> StorageServer::Get(const std::string& path) const {
    std::lock_guard hold(running->lock);
    const auto file = running->files.find(path);
    return file == running->files.end() ? std::nullopt : std::optional(file->second);
}

void StorageServer::Delete(const std::string& path) {
    std::lock_guard hold(running->lock);
    running->files.erase(path);
}

void StorageServer::Fail(const std::string& path, int status, int times) {
    std::lock_guard hold(running->lock);
    running->troubles[path].status = status;
    running->troubles[path].failures = times;
}

void StorageServer::BreakOff(const std::string& path, int times) {
    std::lock_guard hold(running->lock);
    running->troubles[path].breaks = times;
}

void StorageServer::Delay(const std::string& path, std::chrono::milliseconds time) {
    std::lock_guard hold(running->lock);
    running->troubles[path].delay = time;
    running->delayChanged.notify_all();
}

std::vector<std::string> StorageServer::TakeRequests() {
    std::lock_guard hold(running->lock);
    return std::exchange(running->requests, {});
}

} // namespace Orvel::ToolKit::Storage
