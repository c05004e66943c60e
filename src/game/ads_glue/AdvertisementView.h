#pragma once
#include "ads/artboard/AdvertisementService.h"
#include "corvane/app/Splash.h"
#include "framework/ui/ViewHandle.h"

namespace Orvel::Yumbalo {

/// An interstitial as a unit of a campaign. It ends at once, whether an ad has appeared or not.
class AdvertisementView final : public Template::Vizu::IView {
public:
    explicit AdvertisementView(Template::Vizu::AdvertisementService& service) : advertisementService(service) {}

    Corvane::Task<Template::Vizu::ViewResult> Show() override {
        Corvane::Splash::Hide(); // or the ad would wait for a touch under it
        advertisementService.ShowInterstitial();
        co_return Template::Vizu::ViewResult::Empty;
    }
    Corvane::Task<> Hide(Template::Vizu::ViewAction) override { return {}; }
    void CleanUpBeforeShow() override {}

private:
    Template::Vizu::AdvertisementService& advertisementService;
};

class AdvertisementViewFactory final {
public:
    explicit AdvertisementViewFactory(Template::Vizu::AdvertisementService& service) : advertisementService(service) {}
    Template::Vizu::ViewHandle Create() const { return std::make_shared<AdvertisementView>(advertisementService); }

private:
    Template::Vizu::AdvertisementService& advertisementService;
};

} // namespace Orvel::Yumbalo
