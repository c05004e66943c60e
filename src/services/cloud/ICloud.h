#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Task.h"
#include "corvane/system/DateTime.h"
#include "services/cloud/Parameter.h"

#include <chrono>
#include <span>

namespace Orvel::ToolKit::Cloud {

/// Whether the device has all that the cloud needs, or why not.
enum class DependencyStatus { Available, Disabled, Invalid, Missing, NoPermission, TooOld, Updating };
ENUM_NAMES(DependencyStatus, Available, Disabled, Invalid, Missing, NoPermission, TooOld, Updating)

/// How the last fetch of the configuration went.
struct FetchInfo {
    enum class Status { Success, Failure, Pending };
    enum class Reason { Invalid, Throttled, Error };

    Status status = Status::Pending;
    Reason reason = Reason::Invalid;    // of a failure; Invalid when it gave none
    Corvane::DateTime fetchTime{};      // of the last one that succeeded
    Corvane::DateTime throttledUntil{}; // both are universal times
};

/// The maker's cloud, as far as start-up, remote configuration and analytics use it. Each of these may be slow, fail or
/// throw. Main thread only, but for LogEvent.
class ICloud {
public:
    virtual ~ICloud() = default;

    virtual Corvane::Task<DependencyStatus> CheckAndFixDependencies() = 0;
    /// Sets the cloud up for this application, when its dependencies are there.
    virtual void CreateDefaultApp() = 0;
    /// What this installation proves itself with: a secret.
    virtual Corvane::Task<std::string> GetInstallationToken() = 0;

    /// Asks the server for the configuration, unless what was fetched is younger than this. Nothing of it counts before
    /// Activate. Without a network it doesn't end.
    virtual Corvane::Task<> Fetch(std::chrono::seconds cacheExpiration) = 0;
    virtual FetchInfo LastFetch() const = 0;
    /// What was fetched last becomes the active configuration, which stays on the device for later launches.
    virtual Corvane::Task<> Activate() = 0;
    virtual std::vector<std::string> ActiveKeys() const = 0;
    /// Every value is a text, a record its JSON. Empty for a key that isn't there.
    virtual std::string ActiveValue(const std::string& key) const = 0;

    /// Until then events and user properties are dropped.
    virtual void EnableAnalytics() = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void LogEvent(const std::string& name, std::span<const Parameter> parameters) = 0;
    /// After so long in the background another session begins.
    virtual void SetSessionTimeout(std::chrono::seconds timeout) = 0;
    virtual Corvane::Task<std::int64_t> GetSessionId() = 0;
    /// What analytics knows this installation by.
    virtual Corvane::Task<std::string> GetAppInstanceId() = 0;
};

} // namespace Orvel::ToolKit::Cloud
