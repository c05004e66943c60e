/*
 * Reads the network speed, decides whether it is usable, and reports changes to analytics on the
 * way. Speeds are remembered per action, the yes or no once for all of them.
 */
#include "ads/service/NetworkReachabilityService.h"

#include "ads/service/InternetEvents.h"

namespace Orvel::ToolKit::AdvertisementService {

static bool IsReported(RequestAction requestAction, const InternetConnectionEventConfig& config) {
    switch (requestAction) {
    case RequestAction::start: return config.Start;
    case RequestAction::bannerScreen: return config.BannerScreen;
    case RequestAction::bannerRequest: return config.BannerRequest;
    case RequestAction::interstitialRequest: return config.InterstitialRequest;
    case RequestAction::rewardRequest: return config.RewardRequest;
    case RequestAction::rewardedInterstitialRequest: return false; // the config has no switch for it
    case RequestAction::timer: return config.Timer;
    }
    throw Corvane::OutOfRange(Corvane::Format("requestAction can't be {0}", requestAction));
}

bool NetworkReachabilityService::HasInternetConnection(RequestAction requestAction) {
    // Read once, so that both reports and the answer rest on the same speed.
    const int speed = GetNetworkSpeed();
    ReportSpeed(requestAction, speed);
    ReportConnection(speed >= UsableSpeed);
    return speed >= UsableSpeed;
}

void NetworkReachabilityService::ReportSpeed(RequestAction requestAction, int speed) {
    if (auto last = lastSpeeds.find(requestAction); last != lastSpeeds.end() && last->second == speed) return;
    // Asked before the speed is stored, so an action that throws leaves no entry behind.
    const bool isReported = IsReported(requestAction, options.Value());
    // Stored even when the action's switch is off. If 200 was seen then, switching it on reports
    // nothing until the speed differs from 200.
    lastSpeeds[requestAction] = speed;
    if (isReported) analyticsService.TrackEvent(InternetSpeedStatusEvent(requestAction, float(speed)));
}

void NetworkReachabilityService::ReportConnection(bool isConnected) {
    // wasConnected begins as false, so a first answer of no sends nothing and a first yes does.
    if (std::exchange(wasConnected, isConnected) != isConnected)
        analyticsService.TrackEvent(InternetConnectionStatusEvent(isConnected));
}

} // namespace Orvel::ToolKit::AdvertisementService
