/*
 * Holds what interstitial, rewarded and rewarded interstitial ads share, and the tables that set
 * them apart. Each constructor picks the FormatOf overload that fits its events handler; the
 * resulting table names the ad type, the log and the handler method for each event. The base class
 * then makes the view from that type and reports through the table, so the shared code never asks
 * which format it serves. An ad goes from load to show to close, and closing destroys it.
 */
#include "ads/network/FullScreenAds.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

using std::bind_front;

// One network call serves all three formats, with format.type telling them apart. Only the pointer
// destroyLine is kept, so it must point to text that outlives the ad, as a literal does.
FullScreenSdkAd::FullScreenSdkAd(const AdUnitId& id, SdkAdFormat format, const char* destroyLine,
                                 const Services& services)
    : SdkAd(id, format, services.sdk.CreateFullScreenAd(id.Id, format.type), services),
      destroyLine(destroyLine) {}

void FullScreenSdkAd::Show() {
    // Once destroyed, the view is no longer asked to show anything, so a late call from a loader
    // or a button has no effect.
    if (!IsDestroyed()) view->Show();
}

void FullScreenSdkAd::Destroy() {
    // The line is logged just for the call that makes the change. That matters because an ad may
    // be destroyed by OnClosed and again by its owner.
    if (BecomeDestroyed()) format.log.Debug(destroyLine, UniqueId());
}

void FullScreenSdkAd::OnLoaded() {
    // An answer that comes after the ad was destroyed must not bring it back, so it is neither
    // reported nor does it complete the task here.
    if (!BecomeLoaded()) return;
    Report(format.loaded, LoadArgs("success"));
    // Last, so that the handler has heard of the load before anyone waiting for the task goes on.
    CompleteTask();
}

void FullScreenSdkAd::OnClosed() {
    // The base class deals with the closing while the ad isn't destroyed yet; Destroy follows,
    // since a full-screen ad can be shown only once.
    SdkAd::OnClosed();
    Destroy();
}

static SdkAdFormat FormatOf(IInterstitialEventsHandler& events) {
    using Events = IInterstitialEventsHandler;
    // The bound methods keep a bare pointer to the events handler, which must therefore outlive
    // the ad. This format sets neither failedToShow nor rewarded, so both stay at their defaults.
    return {.type = AdType::Interstitial,
            .className = "InterstitialAd",
            .log = LogFactory::CreateFor<InterstitialAd>(LogTag),
            .loaded = bind_front(&Events::HandleInterstitialAdLoaded, &events),
            .failedToLoad = bind_front(&Events::HandleInterstitialAdFailedToLoad, &events),
            .opened = bind_front(&Events::HandleInterstitialAdOpening, &events),
            .closed = bind_front(&Events::HandleInterstitialAdClosed, &events),
            .clicked = bind_front(&Events::HandleInterstitialAdClicked, &events),
            .paid = bind_front(&Events::HandleInterstitialAdPaid, &events),
            .impression = bind_front(&Events::HandleInterstitialAdDidRecordImpression, &events)};
}

static SdkAdFormat FormatOf(IRewardEventsHandler& events) {
    using Events = IRewardEventsHandler;
    // Unlike the interstitial, this one also passes on a failed showing and the reward that the
    // user has earned.
    return {.type = AdType::Rewarded,
            .className = "RewardAd",
            .log = LogFactory::CreateFor<RewardAd>(LogTag),
            .loaded = bind_front(&Events::HandleRewardedAdLoaded, &events),
            .failedToLoad = bind_front(&Events::HandleRewardedAdFailedToLoad, &events),
            .opened = bind_front(&Events::HandleRewardedAdOpening, &events),
            .closed = bind_front(&Events::HandleRewardedAdClosed, &events),
            .clicked = bind_front(&Events::HandleRewardedAdClicked, &events),
            .paid = bind_front(&Events::HandleRewardedAdPaid, &events),
            .impression = bind_front(&Events::HandleRewardedAdDidRecordImpression, &events),
            .failedToShow = bind_front(&Events::HandleRewardedAdFailedToShow, &events),
            .rewarded = bind_front(&Events::HandleUserEarnedReward, &events)};
}

static SdkAdFormat FormatOf(IRewardedInterstitialEventsHandler& events) {
    using Events = IRewardedInterstitialEventsHandler;
    // Clicks, payments, impressions and rewards go to methods of this format's own handler, so
    // they stay apart from those of rewarded ads despite the similar names.
    return {.type = AdType::RewardedInterstitial,
            .className = "RewardedInterstitialAd",
            .log = LogFactory::CreateFor<RewardedInterstitialAd>(LogTag),
            .loaded = bind_front(&Events::HandleRewardedInterstitialAdLoaded, &events),
            .failedToLoad = bind_front(&Events::HandleRewardedInterstitialAdFailedToLoad, &events),
            .opened = bind_front(&Events::HandleRewardedInterstitialAdOpening, &events),
            .closed = bind_front(&Events::HandleRewardedInterstitialAdClosed, &events),
            .clicked = bind_front(&Events::HandleRewardedAdClickedOnRewardedInterstitial, &events),
            .paid = bind_front(&Events::HandleRewardedAdPaidOnRewardedInterstitial, &events),
            .impression = bind_front(&Events::HandleRewardedAdDidRecordImpressionOnRewardedInterstitial, &events),
            .failedToShow = bind_front(&Events::HandleRewardedInterstitialAdFailedToShow, &events),
            .rewarded = bind_front(&Events::HandleUserEarnedRewardOnRewardedInterstitial, &events)};
}

InterstitialAd::InterstitialAd(const AdUnitId& id, IInterstitialEventsHandler& events, const Services& services)
    : FullScreenSdkAd(id, FormatOf(events), "destroy interstitial {0}", services) {
    // Logged in the body, when the base class is complete and its log and unique id can be used.
    format.log.Debug("create interstitial {0}", UniqueId());
}

RewardAd::RewardAd(const AdUnitId& id, IRewardEventsHandler& events, const Services& services)
    : FullScreenSdkAd(id, FormatOf(events), "destroy reward {0}", services) {}

RewardedInterstitialAd::RewardedInterstitialAd(const AdUnitId& id, IRewardedInterstitialEventsHandler& events,
                                               const Services& services)
    : FullScreenSdkAd(id, FormatOf(events), "destroy rewarded interstitial {0}", services) {
    format.log.Debug("create Rewarded InterstitialAd {0}", UniqueId());
}

} // namespace Orvel::ToolKit::AdvertisementService
