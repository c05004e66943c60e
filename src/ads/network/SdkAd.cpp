/*
 * Takes one ad through its single load and turns the network's callbacks into reports. Load stores
 * a task and hands the ad to the view as its listener; CompleteTask or Fail ends that task, and
 * destroying the ad cancels it. TakeTask empties the field under the lock, so just one of these
 * paths gets the task. The callbacks handled here do nothing once the ad is destroyed. The mutex
 * isn't recursive, so whoever holds it must not call TakeTask, NewArgs or UniqueId.
 */
#include "ads/network/SdkAd.h"

#include "ads/network/AdSdkConversions.h"
#include "ads/network/AdSdkNetwork.h"
#include "corvane/core/Trim.h"
#include "corvane/platform/Uuid.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

SdkAd::SdkAd(AdUnitId id, SdkAdFormat format, std::shared_ptr<Sdk::IAdView> view, const Services& services)
    : format(std::move(format)),
      view(std::move(view)),
      unitId(std::move(id)),
      services(services),
      uniqueId(NewUuid()) {}

std::string SdkAd::UniqueId() const {
    // Copies under the lock, because RenewUniqueId may replace the string meanwhile.
    std::lock_guard hold(lock);
    return uniqueId;
}

std::string SdkAd::ToString() const {
    return Format("{0} with id: {1}; mediation: {2}", format.className, unitId.Id, view->MediationAdapterClassName());
}

std::shared_ptr<AdLoadingTask> SdkAd::Load(const ICommonAdSettings& adSettings, LoaderParameters args) {
    if (state != AdEntityState::Created) throw InvalidOperation(ToString() + " can't be loaded again");
    state = AdEntityState::Loading;
    requestNumber = args.RequestNumber;
    services.adEventsHandler.OnStartLoad(this, *PlainArgs());

    // The task is stored before the view is asked, so that an answer arriving during the call
    // finds it. The local pointer is what gets returned, since Fail may have emptied the field by
    // then.
    auto begun = std::make_shared<AdLoadingTask>();
    {
        std::lock_guard hold(lock);
        task = begun;
        startLoadTime = DateTime::UtcNow();
    }
    // A blank id never reaches the network: the caller gets a task that is already Faulted and has
    // no Error.
    if (Trim(unitId.Id).empty())
        Fail("AdUnitId IsNullOrWhiteSpace", std::nullopt);
    else
        view->Load(services.requestFactory.BuildRequest(adSettings, format.type), weak_from_this());
    return begun;
}

void SdkAd::OnLoadFailed(const Sdk::AdError& error) {
    if (!IsDestroyed()) Fail(ToAnalyticsString(error), AdLoadError{error.code});
}

void SdkAd::Fail(std::string message, std::optional<AdLoadError> error) {
    const auto failed = TakeTask(); // Destroy cancels the task that it finds
    Report(format.failedToLoad, LoadArgs(std::move(message)));
    Destroy();
    // The loader may already be reading a task that has timed out, so its Error is left alone.
    if (failed && failed->status == InstructionStatus::Undefine) failed->Error = error;
    End(failed, InstructionStatus::Faulted);
}

void SdkAd::OnPaid(const Sdk::AdValue& value) {
    if (!IsDestroyed()) Report(format.paid, RevenueArgs(value));
}

void SdkAd::OnRewarded(const Sdk::Reward& reward) {
    if (IsDestroyed()) return;
    const auto args = NewArgs<RewardedEventArgs>({});
    args->Type = reward.type;
    args->Amount = reward.amount;
    Report<RewardedEventArgs>(format.rewarded, args);
}

void SdkAd::Pass(const AdReporter<AdEventArgs>& reporter, std::string message) {
    if (!IsDestroyed()) Report(reporter, PlainArgs(std::move(message)));
}

bool SdkAd::BecomeLoaded() {
    // The check and the change share one lock with BecomeDestroyed; otherwise an ad destroyed
    // between them would turn back to Loaded.
    std::lock_guard hold(lock);
    if (IsDestroyed()) return false;
    loadingTime = DateTime::UtcNow();
    state = AdEntityState::Loaded;
    return true;
}

bool SdkAd::BecomeDestroyed() {
    {
        std::lock_guard hold(lock);
        if (state.exchange(AdEntityState::Destroyed) == AdEntityState::Destroyed) return false;
    }
    // Only the first caller gets here, and without the lock, which TakeTask needs for itself. An
    // ad that was never loaded has no task, and End then does nothing.
    view->Destroy();
    End(TakeTask(), InstructionStatus::Canceled);
    return true;
}

std::shared_ptr<AdLoadingTask> SdkAd::TakeTask() {
    std::lock_guard hold(lock);
    return std::exchange(task, nullptr);
}

/// A task that has run out of time has ended already, and keeps that status.
void SdkAd::End(const std::shared_ptr<AdLoadingTask>& task, InstructionStatus status) {
    InstructionStatus running = InstructionStatus::Undefine;
    if (task) task->status.compare_exchange_strong(running, status);
}

void SdkAd::RenewUniqueId() {
    std::lock_guard hold(lock);
    uniqueId = NewUuid();
}

void SdkAd::ForgetRequestTime() {
    std::lock_guard hold(lock);
    startLoadTime.reset();
}

template<class Record> std::shared_ptr<Record> SdkAd::NewArgs(std::string message) const {
    std::lock_guard hold(lock);
    auto args = std::make_shared<Record>(unitId.Id, AdSdkNetwork::NetworkAlias, uniqueId, std::move(message));
    // After ForgetRequestTime there is no start to report, and the record's own
    // RealtimeSinceStartup takes its place.
    args->TimeFromRequest = startLoadTime.value_or(args->RealtimeSinceStartup);
    return args;
}

AdReport<AdEventArgs> SdkAd::PlainArgs(std::string message) const { return NewArgs<AdEventArgs>(std::move(message)); }

AdReport<AdLoadingEventArgs> SdkAd::LoadArgs(std::string message) const {
    const auto args = NewArgs<AdLoadingEventArgs>(std::move(message));
    args->NumberRequest = requestNumber;
    return args;
}

AdReport<RevenueAdEventArgs> SdkAd::RevenueArgs(const Sdk::AdValue& value) const {
    format.log.Debug("AdPaid Revenue={0},  CurrencyCode={1}, Precision={2}", value.micros, value.currencyCode,
                     value.precision);
    const auto args = NewArgs<RevenueAdEventArgs>({});
    // The cast comes before the division, so that the fraction of a currency unit is kept.
    args->Revenue = double(value.micros) / AdSdkNetwork::MicrosDivider;
    args->CurrencyCode = value.currencyCode;
    args->Precision = value.precision;
    return args;
}

} // namespace Orvel::ToolKit::AdvertisementService
