#pragma once
#include "corvane/core/Event.h"
#include "storage/downloads/BundleVersion.h"
#include "storage/rest/RestRequest.h"

namespace Orvel::ToolKit::Storage {

/// Follows the download of one bundle to its end, through as many attempts as it is allowed; "not found" ends it at
/// once. One that goes is broken off. Main thread only.
class DownloadingProgress {
public:
    /// A new request that isn't sent yet, or null.
    using RequestCreator = std::function<std::unique_ptr<RestRequest>()>;

    /// Sends the request; the events come in later frames. It makes one attempt at least, and without a creator no
    /// more. The delay between two is game time.
    DownloadingProgress(std::unique_ptr<RestRequest> request, BundleVersion version, RequestCreator creator,
                        int attempts, float attemptsDelay);
    /// One that is done already, with a bundle from memory or without any. It raises nothing.
    DownloadingProgress(BundleVersion version, AssetBundleRef assetBundle);
    ~DownloadingProgress() { BreakOff(); }

    Corvane::Event<DownloadingProgress&> OnComplited; // once
    Corvane::Event<DownloadingProgress&> OnRetry;     // before the delay

    // For reading.
    const BundleVersion bundleVersion;
    bool isDone = false;
    AssetBundleRef result;          // absent after a failure
    int responseCode = 0;           // of the last answer; 0 without one
    bool isLoadedFromCache = false; // the cache had it at the start
    int Attempts = 0, AttemptsPast = 0;
    float AttemptsDelay = 0;
    Corvane::DateTime StartTimeUTC = Corvane::DateTime::UtcNow(), EndTimeUTC;

    const std::string& name() const { return bundleVersion.Name; }
    const std::string& bundleSubpath() const { return bundleVersion.Subpath; }
    BundleInfo bundleInfo() const { return bundleVersion; }
    /// Of the present attempt, from 0 to 1.
    float progress() const;
    /// Until it was done, or until now.
    std::chrono::duration<double> TimePast() const;
    float TimePastInSeconds() const { return float(TimePast().count()); }
    /// The percentage of attempts that didn't fail for want of a network.
    int ConnectionQuality() const;

    /// Breaks it off for good: it is never done, and raises nothing any more.
    void StopAndDispose();

private:
    Corvane::Task<> Download();
    bool PrepareRetry(const IRestResponse<AssetBundleRef>& response);
    void BreakOff();
    void Note(const auto& before, const auto&... after) const;

    std::unique_ptr<RestRequest> restRequest;
    RequestCreator requestCreator;
    int noConnection = 0;
    Corvane::Cancellation stopped;
};

} // namespace Orvel::ToolKit::Storage
