/*
 * Hands the container's ad service to code outside the container through a global singleton.
 * DefaultInstance dereferences what Construct has stored, so Construct must have run before anyone
 * asks for the service.
 */
#pragma once
#include "ads/service/IAdService.h"
#include "corvane/core/Injected.h"
#include "foundation/singletons/GlobalSingletonBehaviour.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The ad service for code that no container builds: `ObsoleteAdService::Instance()->DefaultInstance()`.
class ObsoleteAdService final : public GlobalSingletonBehaviourDI<ObsoleteAdService> {
    FIELDS(ObsoleteAdService)
public:
    void Construct(IAdService& service) { adService = &service; }
    IAdService& DefaultInstance() const { return *adService; }

private:
    Corvane::Injected<IAdService> adService;
};
using IObsoleteAdService = ObsoleteAdService;

} // namespace Orvel::ToolKit::AdvertisementService
