#pragma once
#include "ads/records/AdEnums.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <vector>

// The ad network itself, in its own words. Only this folder calls it. It calls back on a thread of its own, one call
// after another, and never inside the call that caused it.

namespace Orvel::ToolKit::AdvertisementService::Sdk {

struct RequestConfiguration {
    std::vector<std::string> testDeviceIds;
    std::optional<bool> isChildDirected, isUnderAgeOfConsent;
    std::string maxAdContentRating;
};

/// Of one source of ads behind the network.
struct AdapterStatus {
    bool isReady = false;
    std::string description;
    int latency = 0; // milliseconds
};
using InitializationStatus = std::map<std::string, AdapterStatus>;

struct AdRequest {
    std::map<std::string, std::string> extras;
};

struct AdError {
    int code = 0; // 3 is "no fill"
    std::string message;
};

struct AdValue {
    std::int64_t micros = 0; // millionths of the currency
    std::string currencyCode;
    int precision = 0;
};

struct Reward {
    std::string type;
    double amount = 0;
};

enum class AdPosition { Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center };

struct AdSize {
    enum class Kind { Banner, MediumRectangle, IABBanner, Leaderboard, SmartBanner, AnchoredAdaptive };
    static constexpr int FullWidth = -1;

    Kind kind = Kind::AnchoredAdaptive;
    int width = FullWidth; // pixels; only for an adaptive one

    friend bool operator==(AdSize, AdSize) = default;
};

class IAdListener {
public:
    virtual ~IAdListener() = default;
    virtual void OnLoaded() = 0;
    virtual void OnLoadFailed(const AdError& error) = 0;
    /// Something of it covers the screen now.
    virtual void OnOpened() = 0;
    virtual void OnClosed() = 0;
    virtual void OnShowFailed(const AdError& error) = 0;
    virtual void OnImpression() = 0;
    virtual void OnClicked() = 0;
    virtual void OnPaid(const AdValue& value) = 0;
    virtual void OnRewarded(const Reward& reward) = 0;
};

/// A place for an ad of one unit. The network keeps it until it is destroyed.
class IAdView {
public:
    virtual ~IAdView() = default;
    /// The listener hears of the answer and of all that follows. Any thread.
    virtual void Load(const AdRequest& request, std::weak_ptr<IAdListener> listener) = 0;
    /// A full-screen ad is shown once, and from the main thread.
    virtual void Show() = 0;
    /// Only a call that is already under way may still reach the listener. Any thread.
    virtual void Destroy() = 0;
    /// Who has delivered the ad; empty while there is none. Any thread.
    virtual std::string MediationAdapterClassName() const = 0;
};

/// It shows itself whenever it has loaded, and now and then it loads again. Any thread may show, hide and move it.
class IBannerView : public virtual IAdView {
public:
    virtual void Hide() = 0;
    virtual void SetPosition(AdPosition position) = 0;
    /// Of its upper left corner, in pixels from that of the screen.
    virtual void SetPosition(int x, int y) = 0;
    // Main thread only.
    virtual float HeightInPixels() const = 0;
    virtual float WidthInPixels() const = 0;
};

/// Main thread only.
class IAdSdk {
public:
    virtual ~IAdSdk() = default;

    virtual void SetRequestConfiguration(const RequestConfiguration& configuration) = 0;
    /// Ads can load when `done` has told of an adapter that is ready.
    virtual void Initialize(std::function<void(const InitializationStatus&)> done) = 0;

    virtual std::shared_ptr<IBannerView> CreateBannerView(const std::string& unitId, AdSize size,
                                                          AdPosition position) = 0;
    virtual std::shared_ptr<IAdView> CreateFullScreenAd(const std::string& unitId, AdType type) = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService::Sdk
