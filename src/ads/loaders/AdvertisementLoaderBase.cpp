/*
 * Runs the endless loop that keeps an ad of one format at hand. In each round StartLoader rests,
 * makes a pass or checks the connection, then pauses. A pass goes from LoadAsync through TryUnit
 * to LoadAdUnit, and these coroutines return their results through pointers into the frame of the
 * caller, which is suspended meanwhile. The ad on offer is in item, while loadingPool keeps ads
 * whose request timed out. Derived loaders can replace the pass, the pause and the test for a
 * second request.
 */
#include "ads/loaders/AdvertisementLoaderBase.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

Routine AdvertisementLoaderBase::StartLoader() {
    while (true) {
        int pause = 0;
        try {
            if (HasAdvertisementItem()) {
                pause = DelayAfterSuccessfulLoad();
            } else if (NeedAdvertisementItem()) {
                // Comparing pointers tells a new ad from one that was there before. Holding the
                // former ad also keeps its address from being reused during the pass.
                const std::shared_ptr<IAd> former = item;
                co_yield LoadAsync();
                pause = PauseAfterPass(item != former);
            } else {
                services.reachability.HasInternetConnection(RequestAction::timer); // asking makes it report the speed
                pause = services.adSettings.DelayToCheckInternetConnection();
            }
        } catch (...) {
            log.Error(std::current_exception(), "Loading {0} has failed", format.name);
            pause = PauseAfterPass(false);
        }
        // C++ allows no co_yield in a catch block, so the handler only sets the pause and the wait
        // stands here, shared by all branches.
        co_yield RealSeconds(pause);
    }
}

bool AdvertisementLoaderBase::HasAdvertisementItem() {
    if (!HasAdvertisement()) return false;
    if (AgeInSeconds() < MaxAgeInSeconds) return true;
    // The pointer is not reset. A non-null item therefore tells PauseAfterPass that the format has
    // been filled before, even if that ad is gone.
    item->Dispose();
    return false;
}

// The connection is asked last, so a format that is switched off causes no request check. With a
// CountStart of 3, the first and second start load nothing.
bool AdvertisementLoaderBase::NeedAdvertisementItem() const {
    return services.adServiceStatus.IsEnabled() && (services.adSettings.*format.isEnabled)() &&
           services.adSettings.CountOfStarts() >= LoadConfig().CountStart &&
           services.reachability.HasInternetConnection(format.requestAction);
}

// Reads the settings anew at each call, and falls back to a default config while they are
// unfinished. Ads:: is needed because the plain name means this method inside the class.
LoadConfig AdvertisementLoaderBase::LoadConfig() const {
    const AdOptionalSettings& settings = services.optionalSettings.Value();
    return settings.IsUnfinished() ? Ads::LoadConfig() : format.loadConfig(settings);
}

/// A format that has been filled once is asked again as soon as after a success.
int AdvertisementLoaderBase::PauseAfterPass(bool) const {
    return item ? DelayAfterSuccessfulLoad() : LoadConfig().DelayForRepeatLoad;
}

// Sorts by insertion, the lowest Rating first. upper_bound puts equal ratings behind those already
// there, so ties keep the order of the networks: ratings 2 and 1 from one network and 1 from the
// next give 1 (first), 1 (second), 2.
std::vector<LoaderAdUnit> AdvertisementLoaderBase::GetAdUnits() const {
    const auto ratingOf = [](const LoaderAdUnit& unit) { return unit.UnitId.Rating; };
    std::vector<LoaderAdUnit> units;
    for (IAdNetwork* network : services.adNetworks) {
        if (network->Status() != NetworkStatus::IsReady) continue;
        for (const AdUnitId& id : (network->AdUnitConfiguration().*format.unitIds)())
            units.insert(std::ranges::upper_bound(units, id.Rating, {}, ratingOf), {network, id});
    }
    return units;
}

Routine AdvertisementLoaderBase::LoadAsync() {
    const std::vector<LoaderAdUnit> units = GetAdUnits();
    std::shared_ptr<IAd> delivered;
    for (std::size_t i = 0; i < units.size() && !delivered; ++i)
        co_yield TryUnit(units[i], i + 1 == units.size(), &delivered);
    // A pass without success leaves the present ad in place.
    if (delivered) item = delivered;
}

bool AdvertisementLoaderBase::IsRepeated(LoadStatus status) const {
    return status == LoadStatus::None || status == LoadStatus::UnknownError;
}

Routine AdvertisementLoaderBase::TryUnit(LoaderAdUnit unit, bool isLast, std::shared_ptr<IAd>* delivered) {
    // A pooled unit gets no new request in this pass. If its ad is still loading or was destroyed,
    // delivered stays null and the pass moves on to the next unit.
    if (loadingPool.contains(unit.UnitId.Id)) {
        *delivered = LoadAdFromCache(unit);
        co_return;
    }
    Answer answer;
    co_yield LoadAdUnit(unit, &answer);
    // The second request overwrites the first answer. The last unit of a pass gets none.
    if (IsRepeated(answer.status) && services.repeatedRequests.Value() && !isLast) co_yield LoadAdUnit(unit, &answer);

    if (answer.status == LoadStatus::Succeeded) *delivered = answer.ad;
    // Only an ad that timed out is kept for later; after another failure it is released with the
    // answer.
    if (answer.status == LoadStatus::TimeOutFaulted) loadingPool[unit.UnitId.Id] = answer.ad;
}

Routine AdvertisementLoaderBase::LoadAdUnit(LoaderAdUnit unit, Answer* answer) {
    const std::string alias = unit.network->Alias();
    log.Debug("Attempting to load {0} ad with uid = {1} on network = {2}", format.name, unit.UnitId.Id, alias);
    const DateTime start = DateTime::UtcNow();

    answer->ad = format.create(unit.network->AdvertisementFactory(), unit.UnitId);
    const std::shared_ptr<AdLoadingTask> task = answer->ad->Load(services.adSettings, {++requestNumber});
    // Running out of this time cancels the task, which Classify reports as TimeOutFaulted, and so
    // TryUnit puts the ad into the pool.
    task->CancelAfter(float(LoadConfig().AdLoadTimeout));
    co_yield task;

    log.Debug("Attempting to load {0} ad with uid = {1} on network = {2} ended with result {3}, time to run {4}",
              format.name, unit.UnitId.Id, alias, task->status.load(), DateTime::UtcNow().SecondsSince(start));
    answer->status = Classify(*task);
}

// Reads the status once, so that both comparisons see the same value. An error code other than
// NoFill gives None, which IsRepeated accepts for a second request, while NoFill sends the pass
// straight to the next unit.
LoadStatus AdvertisementLoaderBase::Classify(const AdLoadingTask& task) const {
    const InstructionStatus status = task.status;
    if (status == InstructionStatus::Completed) return LoadStatus::Succeeded;
    if (status == InstructionStatus::Canceled) return LoadStatus::TimeOutFaulted;
    if (task.Error) return task.Error->Code == AdLoadError::NoFill ? LoadStatus::NoFill : LoadStatus::None;
    log.Error("Unknown load error");
    return LoadStatus::UnknownError;
}

/// Null unless the ad that was left behind there has come since. While it is still loading it stays in the pool.
std::shared_ptr<IAd> AdvertisementLoaderBase::LoadAdFromCache(const LoaderAdUnit& unit) {
    const std::shared_ptr<IAd> ad = loadingPool.at(unit.UnitId.Id);
    const AdEntityState state = ad->AdEntityState();
    if (state == AdEntityState::Created || state == AdEntityState::Loading) return nullptr;

    // Erased for a destroyed ad too, so that the next pass can request the unit afresh.
    loadingPool.erase(unit.UnitId.Id);
    if (state == AdEntityState::Destroyed) return nullptr;
    log.Debug("Loaded {0} ad with uid = {1} on network = {2} from cache", format.name, unit.UnitId.Id,
              unit.network->Alias());
    return ad;
}

} // namespace Orvel::ToolKit::AdvertisementService
