#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"
#include "cross_promo/loading/PromoBundleLoadEventArgs.h"
#include "cross_promo/service/PromoSettings.h"
#include "storage/IFileLoader.h"

namespace Orvel::ToolKit::CrossPromotion {

enum class LoadState { Idle, Downloading, WaitingToRepeatRequest, Completed };

/// Fetches one promo bundle: from the cache if that has it, be it under an alias of its app, else from the server. It
/// tries until the bundle has come or the server says that there is none; then it destroys its object.
class CrossBundleLoader final : public Corvane::Component {
    FIELDS(CrossBundleLoader)
public:
    static constexpr int RepeatFailedRequestDelay = PromoSettings::DefaultBundleRequestDelay; // of real time

    Corvane::Event<const PromoBundleLoadEventArgs&> FirstLoadFailed; // only if another attempt follows
    Corvane::Event<const PromoBundleLoadEventArgs&> LoadCompleted;   // once

    void Init(Storage::IFileLoader& loader) { fileLoader = &loader; }
    /// By its name without the suffix. An empty one fails inside this call; a second call is an error line.
    void LoadAsync(const std::string& bundleName);

    LoadState State() const { return state; }
    bool SendRepeatedStageAnalytics() const { return !loadBundleFromCache && attempt == 1; }
    /// Logs how fast an answer has come, and tells the range: "(128, 256] KB/sec", or what was missing: "zeroTime".
    std::string GetDownloadSpeedRange(const Storage::RestResponse& response, float downloadTime) const;

protected:
    void OnPause(bool paused) override;

private:
    using Answer = Storage::IRestResponse<Storage::AssetBundleRef>;

    void ChooseOrigin();
    void Download();
    void OnResponse(const Answer& answer);
    void BundleDownloadFailed(const std::string& storage, const std::string& reason, bool retry);
    Corvane::Routine RepeatRequest();
    PromoBundleLoadEventArgs Outcome(const std::string& storage) const;
    void Complete(const PromoBundleLoadEventArgs& outcome);
    std::string Stage(const std::string& message) const;

    Corvane::Injected<Storage::IFileLoader> fileLoader;
    LoadState state = LoadState::Idle;
    std::string currentBundleName, actualBundleName, url;
    bool loadBundleFromCache = false;
    int attempt = 0;
    float startTime = 0, savedTime = 0; // when the download began or last went on, and how long it had run by then
};

} // namespace Orvel::ToolKit::CrossPromotion
