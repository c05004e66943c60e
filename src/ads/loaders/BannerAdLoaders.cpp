/*
 * Adapts the loader loop to banners, where an ad already on the screen may still be improved upon.
 * HasAdvertisementItem is content only with the best unit, so a lesser banner leads to further
 * passes over the units that Candidates puts before it. LoadAsync lets the present banner have its
 * time on the screen before it asks, and again before it swaps. The two final classes supply the
 * waiting times.
 */
#include "ads/loaders/BannerAdLoaders.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

constexpr int SecondsShownBeforeReplaced = 30;

constexpr AdFormat BannerFormat{
    .name = "IBannerAd",
    .isEnabled = &ICommonAdSettings::BannerEnable,
    .requestAction = RequestAction::bannerRequest,
    .unitIds = &IAdUnitConfiguration::BannerIds,
    .create = [](auto& factory, auto& id) -> std::shared_ptr<IAd> { return factory.CreateBanner(id); },
    .loadConfig = [](auto& settings) { return settings.Banner.value_or(LoadConfig()); }};

BannerAdLoaderBase::BannerAdLoaderBase(const LoaderServices& services, ILog& log)
    : AdvertisementLoaderBase(services, BannerFormat, log) {}

bool BannerAdLoaderBase::HasAdvertisementItem() {
    if (!HasAdvertisement()) return false;
    // bestUnit comes from the last call of Candidates. If no unit was listed then, it is empty and
    // equals no id, so the loader goes on looking.
    if (AgeInSeconds() <= MaxAgeInSeconds) return item->UnitId().Id == bestUnit;
    item->Dispose();
    return false;
}

// Goes by the pass alone, unlike the base class: holding a lesser banner does not shorten the
// pause after a failure.
int BannerAdLoaderBase::PauseAfterPass(bool hasDelivered) const {
    return hasDelivered ? DelayAfterSuccessfulLoad() : LoadConfig().DelayForRepeatLoad;
}

/// The units that are better than the present banner's.
std::vector<LoaderAdUnit> BannerAdLoaderBase::Candidates() {
    std::vector<LoaderAdUnit> units = GetAdUnits();
    bestUnit = units.empty() ? std::nullopt : std::optional(units.front().UnitId.Id);
    if (!HasAdvertisement()) return units;
    const auto isPresent = [this](const LoaderAdUnit& unit) { return unit.UnitId.Id == item->UnitId().Id; };
    // Drops the present unit and all behind it: with A, B, C listed and B held, only A is left. If
    // the present unit is no longer listed, nothing is dropped and all are candidates.
    units.erase(std::ranges::find_if(units, isPresent), units.end());
    return units;
}

Routine BannerAdLoaderBase::LoadAsync() {
    const std::vector<LoaderAdUnit> units = Candidates();
    std::shared_ptr<IAd> delivered;
    for (std::size_t i = 0; i < units.size() && !delivered; ++i) {
        co_yield WaitUntilMoreThanIsDisplayedTime(SecondsShownBefore(i, units.size()));
        co_yield TryUnit(units[i], i + 1 == units.size(), &delivered);
    }
    if (!delivered) co_return;

    // The former banner must go before item changes, because Banner() reads item. The event comes
    // last, so that its subscribers find the new banner there.
    co_yield HideCurrentBanner(SecondsShownBeforeReplaced);
    item = delivered;
    BannerLoaded();
}

bool BannerAdLoaderBase::IsShownLessThan(int seconds) const {
    return HasAdvertisement() && Banner()->ShowingTimeLenghtInSeconds() < seconds;
}

Routine BannerAdLoaderBase::WaitUntilMoreThanIsDisplayedTime(int seconds) {
    // Tested again after each wait, since the banner may have been hidden or destroyed meanwhile.
    // Without a banner there is no wait at all.
    while (IsShownLessThan(seconds)) {
        if (Banner()->IsShowing())
            co_yield Seconds(seconds - Banner()->ShowingTimeLenghtInSeconds());
        else
            co_yield Until([this] { return !HasAdvertisement() || Banner()->IsShowing(); });
    }
}

Routine BannerAdLoaderBase::HideCurrentBanner(int seconds) {
    if (!item) co_return;
    while (IsShownLessThan(seconds)) co_yield RealSeconds(seconds - Banner()->ShowingTimeLenghtInSeconds());
    Banner()->Hide();
    Banner()->Destroy();
}

BannerAdUnitAutoLoader2621::BannerAdUnitAutoLoader2621(const LoaderServices& services)
    : BannerAdLoaderBase(services, LogFactory::CreateFor<BannerAdUnitAutoLoader2621>(LogTag)) {}

// A single candidate is asked after 20 seconds on the screen; of several, the first after 10 and
// the others without further delay.
int BannerAdUnitAutoLoader2621::SecondsShownBefore(std::size_t place, std::size_t candidates) const {
    if (place > 0) return 0;
    return candidates == 1 ? 20 : 10;
}

BannerAdUnitAutoLoader2622::BannerAdUnitAutoLoader2622(const LoaderServices& services)
    : BannerAdLoaderBase(services, LogFactory::CreateFor<BannerAdUnitAutoLoader2622>(LogTag)) {}

// These are total display times, not extra ones: with two candidates the first is asked at 30
// seconds and the second at 60. With three it is 30 for the first and no further wait for the
// rest.
int BannerAdUnitAutoLoader2622::SecondsShownBefore(std::size_t place, std::size_t candidates) const {
    if (place > 0) return candidates == 2 ? 60 : 0;
    return candidates == 1 ? 60 : 30;
}

} // namespace Orvel::ToolKit::AdvertisementService
