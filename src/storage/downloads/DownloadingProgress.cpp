#include "storage/downloads/DownloadingProgress.h"

#include "corvane/bundles/AssetBundle.h"
#include "corvane/system/Device.h"
#include "storage/Debug.h"
#include "storage/rest/HttpStatus.h"

namespace Orvel::ToolKit::Storage {

using namespace Corvane;

DownloadingProgress::DownloadingProgress(std::unique_ptr<RestRequest> request, BundleVersion version,
                                         RequestCreator creator, int attempts, float attemptsDelay)
    : bundleVersion(std::move(version)),
      isLoadedFromCache(BundleCache::Has(CachedAssetBundle::At(request->Url(), bundleVersion.GetHash128()))),
      Attempts(creator ? std::max(attempts, 1) : 1),
      AttemptsDelay(std::max(0.0f, attemptsDelay)),
      restRequest(std::move(request)),
      requestCreator(std::move(creator)) {
    Download().Forget();
}

DownloadingProgress::DownloadingProgress(BundleVersion version, AssetBundleRef assetBundle)
    : bundleVersion(std::move(version)),
      isDone(true),
      result(assetBundle),
      responseCode(assetBundle ? HttpStatus::OK : 0),
      EndTimeUTC(StartTimeUTC) {}

/// Whoever hears of a retry may stop or drop this, so the wait after it stands on copies.
Task<> DownloadingProgress::Download() {
    const Cancellation cancellation = stopped;
    const float delay = AttemptsDelay;
    for (;;) {
        co_await restRequest->Send();
        const IRestResponse<AssetBundleRef> response = restRequest->GetAssetBundle();
        ++AttemptsPast;
        responseCode = response.StatusCode;
        result = response.Data;
        if (!PrepareRetry(response)) break;
        OnRetry(*this);
        co_await Delay(delay, cancellation);
    }
    isDone = true;
    EndTimeUTC = DateTime::UtcNow();
    OnComplited(*this);
}

void DownloadingProgress::Note(const auto& before, const auto&... after) const {
    Debug::Log("DownloadingProgress: OnResponseResult: ", before, " \"", name(), "\"", after...);
}

/// False when this response is the last one.
bool DownloadingProgress::PrepareRetry(const IRestResponse<AssetBundleRef>& response) {
    if (response.Data) {
        Note("finish dowloading", ".");
        return false;
    }
    if (response.StatusCode == HttpStatus::NotFound) {
        Attempts = 0;
        AttemptsDelay = 0;
        Note("failed downloading: file", " was not found .");
        return false;
    }
    if (ThisDevice().reachability == Reachability::None) ++noConnection;
    if (AttemptsPast >= Attempts) return false;

    Note("failed downloading", ". Attempts pas: ", AttemptsPast, " Response code: ", response.StatusCode);
    restRequest = requestCreator();
    if (restRequest)
        Note("restart downloading", " with delay: ", AttemptsDelay);
    else
        Note("failed downloading", ". Can not create request.");
    return restRequest != nullptr;
}

float DownloadingProgress::progress() const {
    if (isDone) return 1;
    return restRequest && restRequest->Request ? restRequest->Request->Progress() : 0;
}

std::chrono::duration<double> DownloadingProgress::TimePast() const {
    return std::chrono::duration<double>((isDone ? EndTimeUTC : DateTime::UtcNow()).SecondsSince(StartTimeUTC));
}

int DownloadingProgress::ConnectionQuality() const {
    return noConnection == 0 ? 100 : 100 * (AttemptsPast - noConnection) / AttemptsPast;
}

void DownloadingProgress::StopAndDispose() {
    EndTimeUTC = DateTime::UtcNow();
    BreakOff();
}

/// A listener may be the caller, and those after it must not be handed what has gone.
void DownloadingProgress::BreakOff() {
    OnRetry.Clear();
    OnComplited.Clear();
    stopped.Request();
    restRequest = nullptr;
}

} // namespace Orvel::ToolKit::Storage
