#pragma once
#include "ads/loaders/AdvertisementLoaderBase.h"
#include "corvane/core/Event.h"

namespace Orvel::ToolKit::AdvertisementService {

/// A banner that isn't of the best unit is a stopgap: when it has been on the screen for a while, the better units are
/// asked again, and one that delivers takes its place. It shows none itself.
class BannerAdLoaderBase : public AdvertisementLoaderBase {
public:
    /// It holds a new one; the former is hidden and destroyed.
    Corvane::Event<> BannerLoaded;

    /// AdvertisementItem as what it is.
    IBannerAd* Banner() const { return dynamic_cast<IBannerAd*>(item.get()); }

protected:
    BannerAdLoaderBase(const LoaderServices& services, ILog& log);

    /// How long the stopgap must have been on the screen before the better unit at this place is asked.
    virtual int SecondsShownBefore(std::size_t place, std::size_t candidates) const = 0;

private:
    bool HasAdvertisementItem() override;
    Corvane::Routine LoadAsync() override;
    int PauseAfterPass(bool hasDelivered) const override;

    std::vector<LoaderAdUnit> Candidates();
    bool IsShownLessThan(int seconds) const;
    Corvane::Routine WaitUntilMoreThanIsDisplayedTime(int seconds);
    Corvane::Routine HideCurrentBanner(int seconds);

    std::optional<std::string> bestUnit; // when they were last listed
};
using IBannerAdLoader = BannerAdLoaderBase;

/// For the modes `backup` and `manual`.
class BannerAdUnitAutoLoader2621 final : public BannerAdLoaderBase {
public:
    explicit BannerAdUnitAutoLoader2621(const LoaderServices& services);

private:
    int SecondsShownBefore(std::size_t place, std::size_t candidates) const override;
};

/// For the mode `automatic`: the more patient one.
class BannerAdUnitAutoLoader2622 final : public BannerAdLoaderBase {
public:
    explicit BannerAdUnitAutoLoader2622(const LoaderServices& services);

private:
    int SecondsShownBefore(std::size_t place, std::size_t candidates) const override;
    bool IsRepeated(LoadStatus status) const override { return status == LoadStatus::None; }
};

} // namespace Orvel::ToolKit::AdvertisementService
