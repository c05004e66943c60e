#include "storage/server/StorageServer.h"

#include "corvane/core/Error.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/SharedLibrary.h"
#include "corvane/platform/Surroundings.h"
#include "corvane/platform/WebTransfer.h"
#include "services/app_config/AppCommonConfig.h"
#include "storage/rest/HttpStatus.h"

#include <utility>

namespace Orvel::ToolKit::Storage {

using std::chrono::steady_clock;

/// Whether one of so many times was left.
static bool TakeOne(int& times) {
    if (times <= 0) return times == StorageServer::Always;
    --times;
    return true;
}

StorageServer::StorageServer(std::string account, std::string token)
    : container("/v1/AUTH_" + account + "/" + App::AppCommonConfig::ObjectStorageContainer),
      token(std::move(token)) {
    const Corvane::SharedLibrary library(Corvane::ProgramFolder() / "http_listener.so");
    const auto listen = library.Find<decltype(NewHttpListener)>("NewHttpListener");
    listener.reset(listen([this](const auto& request) { return Serve(request); }, Corvane::WebLimits::FileBytes));
    if (!listener) throw Corvane::Error("the storage server finds no free port");
}

StorageServer::~StorageServer() {
    std::lock_guard hold(lock);
    isStopping = true;
    delayChanged.notify_all();
}

HttpListener::Answer StorageServer::Serve(const HttpListener::Request& request) {
    const bool isInContainer = request.path.starts_with(container);
    const std::string path = request.path.substr(isInContainer ? container.size() : 0);
    std::unique_lock hold(lock);
    requests.push_back(request.verb + " " + path);
    Trouble& trouble = troubles[path];
    for (const auto since = steady_clock::now(); !isStopping && steady_clock::now() < since + trouble.delay;)
        delayChanged.wait_until(hold, since + trouble.delay);

    if (!token.empty() && request.header("X-Auth-Token") != token) return {HttpStatus::Unauthorized};
    if (!isInContainer) return {HttpStatus::NotFound};
    if (TakeOne(trouble.failures)) return {trouble.status};
    return ServeFile(path, request);
}

HttpListener::Answer StorageServer::ServeFile(const std::string& path, const HttpListener::Request& request) {
    if (request.verb == "PUT") {
        files[path] = request.body;
        return {HttpStatus::Created};
    }
    if (request.verb == "DELETE") return {files.erase(path) ? HttpStatus::NoContent : HttpStatus::NotFound};
    const auto file = files.find(path);
    if (file == files.end()) return {HttpStatus::NotFound};
    return {HttpStatus::OK, file->second, TakeOne(troubles[path].breaks)};
}

std::string StorageServer::Origin() const {
    return std::string("http://") + HttpListener::Host + ":" + std::to_string(listener->Port());
}
std::string StorageServer::BaseUrl() const { return Origin() + "/v1/"; }
std::string StorageServer::Endpoint() const { return Origin() + container; }

void StorageServer::Put(const std::string& path, std::string bytes) {
    std::lock_guard hold(lock);
    files[path] = std::move(bytes);
}

void StorageServer::PutFolder(const std::filesystem::path& folder) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file())
            Put(entry.path().lexically_relative(folder).generic_string(), Corvane::ReadFile(entry.path()));
}

std::optional<std::string> StorageServer::Get(const std::string& path) const {
    std::lock_guard hold(lock);
    const auto file = files.find(path);
    return file == files.end() ? std::nullopt : std::optional(file->second);
}

void StorageServer::Delete(const std::string& path) {
    std::lock_guard hold(lock);
    files.erase(path);
}

void StorageServer::Fail(const std::string& path, int status, int times) {
    std::lock_guard hold(lock);
    troubles[path].status = status;
    troubles[path].failures = times;
}

void StorageServer::BreakOff(const std::string& path, int times) {
    std::lock_guard hold(lock);
    troubles[path].breaks = times;
}

void StorageServer::Delay(const std::string& path, std::chrono::milliseconds time) {
    std::lock_guard hold(lock);
    troubles[path].delay = time;
    delayChanged.notify_all();
}

std::vector<std::string> StorageServer::TakeRequests() {
    std::lock_guard hold(lock);
    return std::exchange(requests, {});
}

} // namespace Orvel::ToolKit::Storage
