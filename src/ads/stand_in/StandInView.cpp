/*
 * Runs an ad's life between threads. Load and Destroy only leave wishes; Step asks the server,
 * waits until the reply is due, and passes the news gathered by Tell to the callback thread, where
 * Deliver calls the listener.
 */
#include "ads/stand_in/StandInView.h"

#include "ads/records/AdLoadingTask.h"
#include "ads/stand_in/AdDisplay.h"
#include "corvane/core/Log.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using Sdk::IAdListener;

void StandInView::Load(const Sdk::AdRequest&, std::weak_ptr<IAdListener> to) {
    std::lock_guard hold(listenerLock);
    listener = std::move(to);
    wantsLoad = true;
}

std::string StandInView::MediationAdapterClassName() const { return hasAd && !isDestroyed ? "StandInAdSdk" : ""; }

bool StandInView::Step(AdServer& server, CallbackThread& thread) {
    if (isDestroyed) {
        LeaveScreen();
        return false;
    }
    // A listener may be about to hide what has just shown itself, and that mustn't be seen for a frame.
    if (newsOnTheirWay == 0) UpdateScreen();

    const double now = AdServer::Now();
    // While a reply is awaited wantsLoad isn't even read, so a Load made meanwhile stays set and
    // is asked for afterwards.
    if (!awaited && (wantsLoad.exchange(false) || (refreshAt && now >= *refreshAt))) awaited = server.Ask(unitId);
    if (awaited && now >= awaited->arrivesAt) {
        if (refreshes) refreshAt = awaited->refreshAt;
        Receive(std::exchange(awaited, std::nullopt)->answer);
    }

    for (News& news : untold) {
        // Counted before the handover, as Deliver may count it down at once.
        ++newsOnTheirWay;
        thread.Add([self = shared_from_this(), news = std::move(news)] { self->Deliver(news); });
    }
    untold.clear();
    return true;
}

void StandInView::Receive(AdsFile::Answer answer) {
    using enum AdsFile::Answer;
    if (answer == noFill) return Tell([](IAdListener& to) { to.OnLoadFailed({AdLoadError::NoFill, "No fill."}); });
    if (answer == error) return Tell([](IAdListener& to) { to.OnLoadFailed({0, "Internal error."}); });
    hasAd = true;
    PrepareAdPictures();
    OnFilled(answer == fill);
}

void StandInView::TellOfImpression(std::int64_t micros) {
    constexpr int estimated = 1;
    Tell(&IAdListener::OnImpression);
    Tell([micros](IAdListener& to) { to.OnPaid({micros, "USD", estimated}); });
}

void StandInView::Deliver(const News& news) {
    std::unique_lock hold(listenerLock);
    const std::shared_ptr<IAdListener> to = listener.lock();
    // Let go before the call, so that the listener may call Load from inside it.
    hold.unlock();
    if (to && !isDestroyed) Corvane::Guarded("ad network", [&] { news(*to); });
    // Counted down even when nobody listens any more, or UpdateScreen would stay held back.
    --newsOnTheirWay;
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
