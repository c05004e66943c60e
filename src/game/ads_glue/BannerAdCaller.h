#pragma once
#include "corvane/scene/Component.h"
#include "framework/vizu_services/InternetConnectionService.h"

namespace Orvel::Yumbalo {

class AdvertisementProvider;
class IGameplayModel;

/// Puts the first banner of its scene on the screen, as soon as there is one and a level is being played.
class BannerAdCaller final : public Corvane::Component {
    FIELDS(BannerAdCaller)
public:
    void Construct(AdvertisementProvider& advertisementProvider, IGameplayModel& gameplayModel,
                   Template::Vizu::InternetConnectionService& internetConnectionService);

protected:
    void Start() override { Run(ShowFirstBanner()); }

private:
    Corvane::Routine ShowFirstBanner();
    bool CanShow();

    Corvane::Injected<AdvertisementProvider> advertisementProvider;
    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<Template::Vizu::InternetConnectionService> internetConnectionService;
};

} // namespace Orvel::Yumbalo
