#pragma once
#include "ads/records/AdIds.h"
#include "ads/records/AdLoadingTask.h"
#include "ads/records/BannerSize.h"
#include "ads/records/ICommonAdSettings.h"
#include "corvane/math/Color.h"
#include "corvane/system/DateTime.h"

#include <memory>

namespace Orvel::ToolKit::AdvertisementService {

enum class AdEntityState { Created, Loading, Loaded, Destroyed };
ENUM_NAMES(AdEntityState, Created, Loading, Loaded, Destroyed)

/// One ad of one unit, which loads once. Its operations belong to the main thread; its state may also change on the
/// network's. It is held by std::shared_ptr, and when the last one goes, so does what it has at the network.
class IAd {
public:
    virtual ~IAd() = default;

    /// When it was made, and later when it was last loaded.
    virtual Corvane::DateTime LoadingTime() const = 0;
    virtual const AdUnitId& UnitId() const = 0;
    virtual std::string UniqueId() const = 0;
    /// Destroyed is final. An ad comes to it by itself when a load fails, and a full-screen one when it is closed.
    virtual Ads::AdEntityState AdEntityState() const = 0;

    /// Asks the network. When the task has run out of time, the ad may still come.
    virtual std::shared_ptr<AdLoadingTask> Load(const ICommonAdSettings& adSettings, LoaderParameters args) = 0;
    virtual void Show() = 0;
    /// A second time it does nothing.
    virtual void Destroy() = 0;
    void Dispose() { Destroy(); }
};

class IBannerAdDescription {
public:
    virtual ~IBannerAdDescription() = default;
    virtual BannerAdSize Size() const = 0;
    virtual BannerPosition Position() const = 0;
    virtual Corvane::Color BackgroundColor() const = 0;
    virtual float HeightInPixels() const = 0;
    virtual float WidthInPixels() const = 0;
};

/// It reloads itself now and then, and is destroyed when that fails.
class IBannerAd : public virtual IAd, public IBannerAdDescription {
public:
    virtual void Hide() = 0;
    virtual void SetPosition(BannerPosition position) = 0;
    /// Of its upper left corner, in pixels from that of the screen.
    virtual void SetPosition(int x, int y) = 0;
    /// The sum of its times on the screen. A reload begins the present one anew.
    virtual int ShowingTimeLenghtInSeconds() const = 0;
    virtual bool IsShowing() const = 0;
};

class IInterstitialAd : public virtual IAd {};
class IRewardAd : public virtual IAd {};
class IRewardedInterstitialAd : public virtual IAd {};

} // namespace Orvel::ToolKit::AdvertisementService
