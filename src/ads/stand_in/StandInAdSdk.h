#pragma once
#include "ads/stand_in/StandInView.h"
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// Stands in for an ad network, and never leaves this machine. It answers as the AdsFile says, which it reads at each
/// start, and shows what AdDisplay.h invents. Its seconds are real ones, and it works on under a cover.
class StandInAdSdk final : public Sdk::IAdSdk, public Corvane::ITickable, public Corvane::IDisposable {
public:
    StandInAdSdk();

    void SetRequestConfiguration(const Sdk::RequestConfiguration&) override {} // all its ads are fit for a child
    void Initialize(std::function<void(const Sdk::InitializationStatus&)> done) override;
    std::shared_ptr<Sdk::IBannerView> CreateBannerView(const std::string& unitId, Sdk::AdSize size,
                                                       Sdk::AdPosition position) override;
    std::shared_ptr<Sdk::IAdView> CreateFullScreenAd(const std::string& unitId, AdType type) override;

    /// All calls back set out from here, so without a window each has its fixed place in a frame.
    void Tick() override;
    /// No call is under way when those go whom it would reach.
    void Dispose() override { thread.Finish(); }

private:
    AdServer server;
    std::vector<std::shared_ptr<StandInView>> views;
    CallbackThread thread;
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
