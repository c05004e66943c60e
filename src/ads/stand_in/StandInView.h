#pragma once
#include "ads/network/IAdSdk.h"
#include "ads/stand_in/AdServer.h"
#include "ads/stand_in/CallbackThread.h"

#include <atomic>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// What banners and full-screen ads share. Other threads only leave their wishes here; the main thread acts on them in
/// the next Step, so no call back comes inside the call that caused it.
class StandInView : public virtual Sdk::IAdView, public std::enable_shared_from_this<StandInView> {
public:
    void Load(const Sdk::AdRequest& request, std::weak_ptr<Sdk::IAdListener> listener) override;
    void Destroy() override { isDestroyed = true; }
    std::string MediationAdapterClassName() const override;

    /// Once a frame, on the main thread. False when it is destroyed and has left the screen.
    bool Step(AdServer& server, CallbackThread& thread);

protected:
    using News = std::function<void(Sdk::IAdListener&)>;

    StandInView(std::string unitId, bool refreshes) : unitId(std::move(unitId)), refreshes(refreshes) {}

    // All of this belongs to the main thread.
    virtual void OnFilled(bool canBeShown) = 0;
    virtual void UpdateScreen() {}
    virtual void LeaveScreen() {}
    void Tell(News news) { untold.push_back(std::move(news)); }
    void TellOfImpression(std::int64_t micros);

private:
    void Receive(AdsFile::Answer answer);
    void Deliver(const News& news);

    const std::string unitId;
    const bool refreshes;
    std::optional<AdServer::Reply> awaited;
    std::optional<double> refreshAt;
    std::vector<News> untold;

    std::atomic<bool> wantsLoad = false, hasAd = false, isDestroyed = false;
    std::atomic<int> newsOnTheirWay = 0;
    std::mutex listenerLock;
    std::weak_ptr<Sdk::IAdListener> listener;
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
