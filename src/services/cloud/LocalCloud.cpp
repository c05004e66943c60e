/*
 * Plays the cloud from local files. Values go from ServerFile into fetched, and by Activate from
 * there into active, which is saved; events and properties go to the Diary. Fetch waits for a
 * network and for the server's seconds, then NoteAnswer records the outcome for LastFetch. A
 * session is known by the second it began, and an absence longer than the timeout replaces it.
 */
#include "services/cloud/LocalCloud.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/Waits.h"
#include "corvane/system/Device.h"
#include "services/logging/LogFactory.h"

#include <random>
#include <ranges>

namespace Orvel::ToolKit::Cloud {

using namespace Corvane;
using Answer = ServerFile::Answer;

static std::int64_t UnixSecondsNow() { return std::int64_t(DateTime::UtcNow().SecondsSince(DateTime::FromUnix(0))); }
static double RealSeconds() { return Time().unscaled + Time().stalled; }

/// From the system, since the game's own chances have to stay as their seed says.
static std::string NewId() {
    std::random_device chance;
    return Format("{0:X8}{1:X8}{2:X8}{3:X8}", chance(), chance(), chance(), chance());
}

/// A file that can't be read is a server that fails.
static ServerFile AskServer() {
    try {
        return ServerFile::Read();
    } catch (const std::exception& error) {
        LogFactory::CreateFor<LocalCloud>().Error(error.what());
        return {.values = {}, .fetch = Answer::error};
    }
}

LocalCloud::LocalCloud(Diary& diary, Ref<IApplicationLifetimeEvents> lifetime)
    : diary(diary),
      sessionId(UnixSecondsNow()) {
    lifetime->ApplicationPauseChanged.Add(this, &LocalCloud::OnPauseChanged);
    if (ThisDevice().dataFolder.empty()) return;
    const std::filesystem::path folder = ThisDevice().dataFolder / "cloud";
    std::error_code toldBySaving;
    // The error code keeps a folder that can't be made from throwing out of the constructor.
    create_directories(folder, toldBySaving);
    activeFile.emplace(folder / "active.json", [this](const std::string& text) { FromJson(text, active); });
}

// When the file can't be read, the status stays as it was, at first Available. GetSessionId goes
// by the same field later.
Task<DependencyStatus> LocalCloud::CheckAndFixDependencies() {
    try {
        dependencies = ServerFile::Read().dependencies;
    } catch (const std::exception&) { // it is the fetch that fails for this, and says why
    }
    co_return dependencies;
}

Task<std::string> LocalCloud::GetInstallationToken() { co_return NewId(); }

Task<> LocalCloud::Fetch(std::chrono::seconds) {
    // Numbers the fetches, so that a late answer can be told from the newest. If fetch 1 takes 10
    // seconds and fetch 2, begun just after, takes 2, then 2 is noted and 1 finds fetchCount at 2
    // and is not. It still throws if its own answer was a failure.
    const int number = ++fetchCount;
    lastFetch.status = FetchInfo::Status::Pending;
    const auto isOnline = [] { return ThisDevice().reachability != Reachability::None; };
    if (!isOnline()) co_await WaitUntil(isOnline);

    // Read only once there is a network, so the answer is the one the file gives then, not when
    // Fetch was called.
    const ServerFile server = AskServer();
    const double answersAt = RealSeconds() + server.seconds;
    if (server.seconds > 0) co_await WaitUntil([answersAt] { return RealSeconds() >= answersAt; });

    if (number == fetchCount) NoteAnswer(server); // one that was overtaken mustn't bring older values back
    if (server.fetch == Answer::cancelled) throw Cancelled();
    if (server.fetch != Answer::success) throw Error("the server has sent no configuration");
}

// Only a success touches fetched and fetchTime. After a failure Activate can still use the values
// of the last good fetch. A cancelled fetch counts as a Failure with the reason Invalid.
void LocalCloud::NoteAnswer(const ServerFile& server) {
    constexpr std::int64_t throttledSeconds = 3600;
    lastFetch.status = server.fetch == Answer::success ? FetchInfo::Status::Success : FetchInfo::Status::Failure;
    lastFetch.reason = FetchInfo::Reason::Invalid;
    switch (server.fetch) {
    case Answer::success:
        lastFetch.fetchTime = DateTime::UtcNow();
        fetched = server.values;
        break;
    case Answer::throttled:
        lastFetch.reason = FetchInfo::Reason::Throttled;
        lastFetch.throttledUntil = DateTime::FromUnix(UnixSecondsNow() + throttledSeconds);
        break;
    case Answer::error: lastFetch.reason = FetchInfo::Reason::Error; break;
    case Answer::cancelled: break;
    }
}

Task<> LocalCloud::Activate() {
    // Without a fetch, or with the same values as before, there is nothing to change and the file
    // isn't written again.
    if (!fetched || *fetched == active.values) co_return;
    active.values = *fetched;
    Save();
}

void LocalCloud::Save() {
    // Without a data folder the active values live in memory only.
    if (activeFile) activeFile->Save(ToJson(active, JsonForm::Indented));
}

std::vector<std::string> LocalCloud::ActiveKeys() const {
    const auto keys = std::views::keys(active.values);
    return {keys.begin(), keys.end()};
}

std::string LocalCloud::ActiveValue(const std::string& key) const {
    const auto found = active.values.find(key);
    return found == active.values.end() ? "" : found->second;
}

void LocalCloud::SetUserProperty(const std::string& name, const std::string& value) {
    const Parameter parameters[] = {{"value", value}};
    if (isAnalyticsEnabled) diary.Write("cloud", "property", name, parameters);
}

// Uses just the atomic flag and the Diary, which has its own lock, so other threads may call it.
// The members for fetches and sessions have no such protection.
void LocalCloud::LogEvent(const std::string& name, std::span<const Parameter> parameters) {
    if (isAnalyticsEnabled) diary.Write("cloud", "event", name, parameters);
}

void LocalCloud::OnPauseChanged(bool isPaused) {
    // Has to come before leftAt is overwritten, since on the return it measures the absence from
    // the old value.
    RenewExpiredSession();
    leftAt = isPaused ? std::optional(DateTime::UtcNow()) : std::nullopt;
}

void LocalCloud::RenewExpiredSession() {
    // With the default of 30 minutes, an absence of 1800 seconds keeps the session and one of 1801
    // ends it.
    if (!leftAt || DateTime::UtcNow().SecondsSince(*leftAt) <= double(sessionTimeout.count())) return;
    // The id grows even when the clock was put back: with an old id of 5000 and a clock at 4000
    // the new one is 5001.
    sessionId = std::max(sessionId + 1, UnixSecondsNow());
    // Otherwise the same absence would begin yet another session at the next request.
    leftAt.reset();
}

Task<std::int64_t> LocalCloud::GetSessionId() {
    if (dependencies != DependencyStatus::Available) throw InvalidOperation("the cloud hasn't started");
    RenewExpiredSession(); // who asks may have heard of the return before this did
    co_return sessionId;
}

Task<std::string> LocalCloud::GetAppInstanceId() {
    // Made when first asked for and saved at once, so that later launches find the same id.
    if (active.appInstanceId.empty()) {
        active.appInstanceId = NewId();
        Save();
    }
    co_return active.appInstanceId;
}

} // namespace Orvel::ToolKit::Cloud
