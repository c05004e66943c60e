/*
 * Creates banners and full-screen ads and drives them from one tick per frame. Tick steps each
 * view with the shared server and thread, then releases the calls they have added, so these set
 * out in the same frame. The views are held here as well as by the caller, and stay until their
 * Step returns false.
 */
#include "ads/stand_in/StandInAdSdk.h"

#include "ads/stand_in/StandInBanner.h"
#include "ads/stand_in/StandInFullScreenAd.h"
#include "corvane/app/Overlays.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

StandInAdSdk::StandInAdSdk() { Corvane::Overlays::CoveredFrame().Add(this, &StandInAdSdk::Tick); }

void StandInAdSdk::Initialize(std::function<void(const Sdk::InitializationStatus&)> done) {
    Sdk::AdapterStatus status{.isReady = true, .description = "invented ads"};
    // A file that can't be read doesn't throw out of here: the status carries the error, and
    // `done` is called all the same.
    try {
        server.file = AdsFile::Read();
    } catch (const std::exception& error) {
        LogFactory::CreateFor<StandInAdSdk>(LogTag).Error(error.what());
        server.file.reset();
        status = {.isReady = false, .description = error.what()};
    }
    // Only noted here, so `done` never runs inside Initialize; it goes with the release of the
    // next Tick.
    thread.Add([done = std::move(done), status] { done({{"StandInAdSdk", status}}); });
}

std::shared_ptr<Sdk::IBannerView> StandInAdSdk::CreateBannerView(const std::string& unitId, Sdk::AdSize size,
                                                                 Sdk::AdPosition position) {
    auto banner = std::make_shared<StandInBanner>(unitId, size, position);
    views.push_back(banner);
    return banner;
}

std::shared_ptr<Sdk::IAdView> StandInAdSdk::CreateFullScreenAd(const std::string& unitId, AdType type) {
    return views.emplace_back(std::make_shared<StandInFullScreenAd>(unitId, type != AdType::Interstitial));
}

void StandInAdSdk::Tick() {
    std::erase_if(views, [this](const auto& view) { return !view->Step(server, thread); });
    thread.Release();
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
