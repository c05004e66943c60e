/*
 * Runs one banner, between calls from the main thread that show, hide and destroy it and calls
 * from the network's thread that tell of loads and payments. Both sides change the same state
 * under showLock: the start of the present showing, the time shown before it, and the reports that
 * analytics haven't had yet. Each method settles the state and the view first, releases the lock
 * and only then reports.
 */
#include "ads/network/BannerAd.h"

#include "ads/network/AdSdkConversions.h"
#include "ads/records/DefaultAdDisplayOptions.h"
#include "corvane/core/Clock.h"

#include <algorithm>

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;
using std::bind_front;

static SdkAdFormat FormatOf(IBannerEventsHandler& events) {
    using Events = IBannerEventsHandler;
    return {.type = AdType::Banner,
            .className = "BannerAd",
            .log = LogFactory::CreateFor<BannerAd>(LogTag),
            .loaded = bind_front(&Events::HandleBannerAdLoaded, &events),
            .failedToLoad = bind_front(&Events::HandleBannerAdFailedToLoad, &events),
            .opened = bind_front(&Events::HandleBannerAdShowing, &events),
            .closed = bind_front(&Events::HandleBannerAdClosed, &events),
            .clicked = bind_front(&Events::HandleBannerAdClicked, &events),
            .paid = bind_front(&Events::HandleBannerAdPaid, &events)};
}

// The size and position are converted before the view is made, so an unsupported one throws and
// leaves no view at the network. The base class holds the view as a plain IAdView; since
// IBannerView inherits that virtually, only a dynamic_cast leads back to it.
BannerAd::BannerAd(const AdUnitId& id, const IAdDisplayOptions& options, IBannerEventsHandler& events,
                   const Services& services)
    : SdkAd(id, FormatOf(events),
            services.sdk.CreateBannerView(id.Id, ToAdSdkAdSize(options.BannerAdSize()),
                                          ToAdSdkAdPosition(options.BannerPosition())),
            services),
      banner(dynamic_cast<Sdk::IBannerView&>(*view)),
      size(options.BannerAdSize().BannerType),
      position(options.BannerPosition()),
      hiding(bind_front(&IBannerEventsHandler::HandleBannerAdHiding, &events)),
      showingAnalytics(bind_front(&IBannerEventsHandler::SendBannerAdShowingAnalytics, &events)),
      paidAnalytics(bind_front(&IBannerEventsHandler::SendBannerAdPaidAnalytics, &events)) {}

void BannerAd::Show() {
    std::unique_lock hold(showLock);
    // Showing before the load has finished is fine: openTime is then set, and OnLoaded leaves the
    // view visible.
    if (openTime || IsDestroyed()) return;
    openTime = DateTime::UtcNow();
    banner.Show();
    const auto pending = std::exchange(adLoadedArgs, nullptr);
    // Handlers may call back into this banner, for example IsShowing, and the mutex isn't
    // recursive, so holding it during a report could deadlock.
    hold.unlock();

    Report(showingAnalytics, pending);
    Report(format.opened, PlainArgs());
}

void BannerAd::Hide() {
    std::unique_lock hold(showLock);
    if (!openTime) return;
    // Has to come before the reset, since PresentTicks is 0 without an openTime.
    shownTicks += PresentTicks();
    openTime.reset();
    banner.Hide();
    hold.unlock();

    Report(hiding, PlainArgs());
}

void BannerAd::Destroy() {
    std::unique_lock hold(showLock);
    if (!BecomeDestroyed()) return;
    openTime.reset();
    // The last payment has no successor to push it out, so it leaves here.
    const auto pending = std::exchange(adPaidArgs, nullptr);
    hold.unlock();

    Report(paidAnalytics, pending);
}

void BannerAd::OnLoaded() {
    std::unique_lock hold(showLock);
    if (!BecomeLoaded()) return;
    // A reload on screen restarts the clock without adding to shownTicks. If it comes after 30
    // seconds and Hide follows 10 seconds later, 10 are added.
    if (openTime)
        openTime = DateTime::UtcNow();
    else
        banner.Hide(); // it has shown itself
    RenewUniqueId();
    const auto args = LoadArgs("success");
    ForgetRequestTime();
    // What is swapped out is an earlier load that no Show has reported; at the first load there is
    // none.
    const auto pending = std::exchange(adLoadedArgs, args);
    hold.unlock();

    Report(showingAnalytics, pending);
    Report(format.loaded, args);
    CompleteTask();
}

void BannerAd::OnPaid(const Sdk::AdValue& value) {
    const auto args = RevenueArgs(value);
    std::unique_lock hold(showLock);
    if (IsDestroyed()) return;
    // Analytics run one payment behind. With payments A and B and then Destroy, the handler gets A
    // and B at once, while analytics get A when B comes and B from Destroy.
    const auto pending = std::exchange(adPaidArgs, args);
    hold.unlock();

    Report(paidAnalytics, pending);
    Report(format.paid, args);
}

void BannerAd::SetPosition(BannerPosition to) { banner.SetPosition(ToAdSdkAdPosition(to)); }

/// Somebody may have set the clock back.
std::int64_t BannerAd::PresentTicks() const {
    return openTime ? std::max<std::int64_t>(DateTime::UtcNow().ticks - openTime->ticks, 0) : 0;
}

int BannerAd::ShowingTimeLenghtInSeconds() const {
    std::lock_guard hold(showLock);
    // The ticks are summed before the division drops the fraction, so two showings of 0.6 seconds
    // count as 1 and not as 0.
    return int((shownTicks + PresentTicks()) / Clock::TicksPerSecond);
}

bool BannerAd::IsShowing() const {
    std::lock_guard hold(showLock);
    return openTime.has_value();
}

Color BannerAd::BackgroundColor() const { return DefaultAdDisplayOptions::DefaultColor; }

} // namespace Orvel::ToolKit::AdvertisementService
