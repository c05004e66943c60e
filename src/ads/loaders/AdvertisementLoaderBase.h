#pragma once
#include "ads/loaders/IAdvertisementLoader.h"
#include "ads/network/IAdNetwork.h"
#include "ads/service/IAdService.h"
#include "ads/service/NetworkReachabilityService.h"
#include "corvane/core/Arguments.h"
#include "services/logging/ILog.h"

namespace Orvel::ToolKit::AdvertisementService {

/// What all loaders work with.
struct LoaderServices {
    ICommonAdSettings& adSettings;
    Corvane::Every<IAdNetwork> adNetworks;
    NetworkReachabilityService& reachability;
    Configuration::IOptions<AdOptionalSettings>& optionalSettings;
    IAdServiceStatus& adServiceStatus;
    Configuration::IOptions<bool>& repeatedRequests;
};

/// Where a loader finds what belongs to its format.
struct AdFormat {
    std::string_view name;
    bool (ICommonAdSettings::*isEnabled)() const;
    RequestAction requestAction;
    const std::vector<AdUnitId>& (IAdUnitConfiguration::*unitIds)();
    std::shared_ptr<IAd> (*create)(IAdvertisementFactory&, const AdUnitId&);
    LoadConfig (*loadConfig)(const AdOptionalSettings&);
};

/// A unit, and the network that serves it.
struct LoaderAdUnit {
    IAdNetwork* network;
    AdUnitId UnitId;
};

/// How a request has ended; None is a failure with another code than "no fill", UnknownError one without a code.
enum class LoadStatus { None, Succeeded, TimeOutFaulted, NoFill, UnknownError };

/// Keeps one ad of a format at hand, for an hour at most. Without one it makes a pass: it asks the units of the ready
/// networks one after another, the best first, until one delivers. An ad that takes too long is left behind in a pool,
/// where a later pass finds it. All its waits take real time, and what fails in it is logged and tried again.
class AdvertisementLoaderBase : public IAdvertisementLoader {
public:
    AdvertisementLoaderBase(const LoaderServices& services, const AdFormat& format, ILog& log)
        : services(services),
          format(format),
          log(log) {}

    bool HasAdvertisement() const final { return item && item->AdEntityState() != AdEntityState::Destroyed; }
    IAd* AdvertisementItem() const final { return item.get(); }
    Corvane::Routine StartLoader() final;

protected:
    static constexpr double MaxAgeInSeconds = 60 * 60;

    /// Whether it is content with what it holds; it destroys an ad that is too old.
    virtual bool HasAdvertisementItem();
    /// One pass, which puts what it gets into `item`.
    virtual Corvane::Routine LoadAsync();
    /// Seconds.
    virtual int PauseAfterPass(bool hasDelivered) const;
    /// Whether a unit that answers so is worth a second request.
    virtual bool IsRepeated(LoadStatus status) const;

    /// Those of the networks that are ready now, the best first.
    std::vector<LoaderAdUnit> GetAdUnits() const;
    /// One step of a pass: sets `delivered` if the unit has an ad, in the pool or on request.
    Corvane::Routine TryUnit(LoaderAdUnit unit, bool isLast, std::shared_ptr<IAd>* delivered);

    double AgeInSeconds() const { return Corvane::DateTime::UtcNow().SecondsSince(item->LoadingTime()); }
    int DelayAfterSuccessfulLoad() const { return services.optionalSettings.Value().DelayAfterSuccessfulLoad; }
    Ads::LoadConfig LoadConfig() const;

    std::shared_ptr<IAd> item;

private:
    struct Answer {
        std::shared_ptr<IAd> ad;
        LoadStatus status = LoadStatus::None;
    };

    bool NeedAdvertisementItem() const;
    Corvane::Routine LoadAdUnit(LoaderAdUnit unit, Answer* answer);
    LoadStatus Classify(const AdLoadingTask& task) const;
    std::shared_ptr<IAd> LoadAdFromCache(const LoaderAdUnit& unit);

    const LoaderServices& services;
    const AdFormat& format;
    ILog& log;
    std::map<std::string, std::shared_ptr<IAd>> loadingPool; // by the unit's id
    int requestNumber = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
