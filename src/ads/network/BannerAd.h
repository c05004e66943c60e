#pragma once
#include "ads/network/SdkAd.h"
#include "ads/records/IAdDisplayOptions.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Analytics hear of it late: of a load when the banner is next shown or loaded, of a payment when the next one comes
/// or the banner is destroyed.
class BannerAd final : public SdkAd, public IBannerAd {
public:
    BannerAd(const AdUnitId& id, const IAdDisplayOptions& options, IBannerEventsHandler& events,
             const Services& services);

    void Show() override;
    void Hide() override;
    void Destroy() override;
    void SetPosition(BannerPosition position) override;
    void SetPosition(int x, int y) override { banner.SetPosition(x, y); }
    int ShowingTimeLenghtInSeconds() const override;
    bool IsShowing() const override;

    BannerAdSize Size() const override { return size; }
    BannerPosition Position() const override { return position; }
    Corvane::Color BackgroundColor() const override;
    float HeightInPixels() const override { return banner.HeightInPixels(); }
    float WidthInPixels() const override { return banner.WidthInPixels(); }

private:
    void OnLoaded() override;
    void OnPaid(const Sdk::AdValue& value) override;
    std::int64_t PresentTicks() const; // of this showing, under the lock

    Sdk::IBannerView& banner;
    const BannerAdSize size;
    const BannerPosition position;
    const AdReporter<AdEventArgs> hiding, showingAnalytics;
    const AdReporter<RevenueAdEventArgs> paidAnalytics;

    /// For the rest, and for showing and hiding the view, so that the two never disagree. No report is made under it.
    mutable std::mutex showLock;
    std::optional<Corvane::DateTime> openTime; // while it is showing
    std::int64_t shownTicks = 0;               // before that
    AdReport<AdEventArgs> adLoadedArgs;        // what analytics haven't heard yet
    AdReport<RevenueAdEventArgs> adPaidArgs;
};

} // namespace Orvel::ToolKit::AdvertisementService
