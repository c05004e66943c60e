/*
 * Copies four services that the container has injected into the static locator, where code without
 * injection looks them up. Until Initialize has run, a lookup of one of them finds nothing from
 * here.
 */
#pragma once
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/legacy/AdvertisementServiceLocator.h"
#include "ads/records/ICommonAdSettings.h"
#include "ads/service/IAdService.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Fills the locator when the container starts.
class OutdatedSystemInstaller final : public Corvane::IInitializable {
public:
    OutdatedSystemInstaller(IAdService& adService, ICommonAdSettings& adSettings,
                            IAdvertisementEventsService& eventsService, IAdServiceStatus& adServiceStatus)
        : adService(adService),
          adSettings(adSettings),
          eventsService(eventsService),
          adServiceStatus(adServiceStatus) {}

    void Initialize() override {
        // The key is the static type of the pointer. This entry is found by
        // ServiceFor<IAdService>, not under the implementing class.
        AdvertisementServiceLocator::Register(&adService);
        AdvertisementServiceLocator::Register(&adSettings);
        AdvertisementServiceLocator::Register(&eventsService);
        AdvertisementServiceLocator::Register(&adServiceStatus);
    }

private:
    IAdService& adService;
    ICommonAdSettings& adSettings;
    IAdvertisementEventsService& eventsService;
    IAdServiceStatus& adServiceStatus;
};

} // namespace Orvel::ToolKit::AdvertisementService
