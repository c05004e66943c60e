#pragma once
#include "ads/events/FormatEventsHandlers.h"
#include "ads/network/IAd.h"
#include "ads/network/Request.h"
#include "services/logging/ILog.h"

namespace Orvel::ToolKit::AdvertisementService {

template<class Record> using AdReporter = std::function<void(const AdSender&, const AdReport<Record>&)>;

/// In what the formats differ. What has no reporter isn't reported.
struct SdkAdFormat {
    AdType type;
    const char* className;
    ILog& log;
    AdReporter<AdLoadingEventArgs> loaded, failedToLoad;
    AdReporter<AdEventArgs> opened, closed, clicked;
    AdReporter<RevenueAdEventArgs> paid;
    AdReporter<AdEventArgs> impression{}, failedToShow{};
    AdReporter<RewardedEventArgs> rewarded{};
};

/// What the ads of all formats share: one load with its task, and the network's calls turned into reports. What a
/// subscriber throws at a report is logged here, and the ad goes on all the same.
class SdkAd : public virtual IAd, public Sdk::IAdListener, public std::enable_shared_from_this<SdkAd> {
public:
    /// What every ad is given.
    struct Services {
        Sdk::IAdSdk& sdk;
        IAdEventsHandler& adEventsHandler;
        IRequestFactory& requestFactory;
    };

    ~SdkAd() override { view->Destroy(); }

    Corvane::DateTime LoadingTime() const override { return loadingTime; }
    const AdUnitId& UnitId() const override { return unitId; }
    std::string UniqueId() const override;
    Ads::AdEntityState AdEntityState() const override { return state; }
    /// Throws InvalidOperation for an ad that has been loaded or destroyed before.
    std::shared_ptr<AdLoadingTask> Load(const ICommonAdSettings& adSettings, LoaderParameters args) override;
    std::string ToString() const;

protected:
    SdkAd(AdUnitId id, SdkAdFormat format, std::shared_ptr<Sdk::IAdView> view, const Services& services);

    void OnLoadFailed(const Sdk::AdError& error) override;
    void OnOpened() override { Pass(format.opened); }
    void OnClosed() override { Pass(format.closed); }
    void OnShowFailed(const Sdk::AdError& error) override { Pass(format.failedToShow, error.message); }
    void OnImpression() override { Pass(format.impression); }
    void OnClicked() override { Pass(format.clicked); }
    void OnPaid(const Sdk::AdValue& value) override;
    void OnRewarded(const Sdk::Reward& reward) override;

    bool IsDestroyed() const { return state == AdEntityState::Destroyed; }
    // Both are false, and do nothing, when it was destroyed before.
    bool BecomeLoaded();
    bool BecomeDestroyed();
    void CompleteTask() { End(TakeTask(), InstructionStatus::Completed); }

    // For a banner, which the network fills anew without being asked.
    void RenewUniqueId();
    void ForgetRequestTime();

    AdReport<AdEventArgs> PlainArgs(std::string message = {}) const;
    AdReport<AdLoadingEventArgs> LoadArgs(std::string message) const;
    AdReport<RevenueAdEventArgs> RevenueArgs(const Sdk::AdValue& value) const;

    /// Without a record it does nothing.
    template<class Record> void Report(const AdReporter<Record>& reporter, const AdReport<Record>& args) try {
        if (reporter && args) reporter(shared_from_this(), args);
    } catch (...) {
        format.log.Error(std::current_exception(), "A subscriber of {0} has failed", ToString());
    }

    const SdkAdFormat format;
    const std::shared_ptr<Sdk::IAdView> view;

private:
    template<class Record> std::shared_ptr<Record> NewArgs(std::string message) const;
    void Pass(const AdReporter<AdEventArgs>& reporter, std::string message = {});
    void Fail(std::string message, std::optional<AdLoadError> error);
    std::shared_ptr<AdLoadingTask> TakeTask();
    static void End(const std::shared_ptr<AdLoadingTask>& task, InstructionStatus status);

    const AdUnitId unitId;
    const Services services;
    std::atomic<Ads::AdEntityState> state = AdEntityState::Created;
    std::atomic<Corvane::DateTime> loadingTime = Corvane::DateTime::UtcNow();
    std::atomic<int> requestNumber = 0;

    mutable std::mutex lock; // for the rest
    std::string uniqueId;
    std::optional<Corvane::DateTime> startLoadTime = Corvane::DateTime();
    std::shared_ptr<AdLoadingTask> task; // until it is ended
};

} // namespace Orvel::ToolKit::AdvertisementService
