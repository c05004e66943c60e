#pragma once
#include "cross_promo/app_transfer/BannerInfo.h"
#include "services/analytics/IAnalyticsEvent.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

/// A step on the way from a banner to its app, and back.
class AppTransferAnalyticsEvent final : public Analytics::IAnalyticsEvent {
public:
    static constexpr char InterTopic[] = "cp", InterAction[] = "inter";

    AppTransferAnalyticsEvent(std::string action, BannerInfo banner)
        : action(std::move(action)),
          banner(std::move(banner)) {}

    const std::string& Action() const { return action; }
    AnalyticsKey Key() const override { return ZtkAnalyticsKey(InterTopic, InterAction).SetStore(); }
    Analytics::Parameters ToDictionary() const override {
        return {{"tag", banner.AppTag},
                {"action", action},
                {"lang ", Corvane::EnumText(banner.Language)}, // with its blank, as the reports know it
                {"bundle", banner.BundleCode}};
    }

private:
    std::string action;
    BannerInfo banner;
};

inline AppTransferAnalyticsEvent ShowEvent(const BannerInfo& banner) { return {"show", banner}; }
inline AppTransferAnalyticsEvent TouchEvent(const BannerInfo& banner) { return {"touch", banner}; }
/// The parental gate is asked for.
inline AppTransferAnalyticsEvent RequestEvent(const BannerInfo& banner) { return {"request", banner}; }
/// The registry doesn't know the app.
inline AppTransferAnalyticsEvent RequestFailedEvent(const BannerInfo& banner) { return {"requestFailed", banner}; }
inline AppTransferAnalyticsEvent OpenAppEvent(const BannerInfo& banner) { return {"openApp", banner}; }
inline AppTransferAnalyticsEvent OpenStoreEvent(const BannerInfo& banner) { return {"openStore", banner}; }
inline AppTransferAnalyticsEvent ComeBackAppEvent(const BannerInfo& banner) { return {"comeBackApp", banner}; }
inline AppTransferAnalyticsEvent ComeBackStoreEvent(const BannerInfo& banner) { return {"comeBackStore", banner}; }

// For a platform that shows store pages inside the app.
inline AppTransferAnalyticsEvent OpenIosStorePageEvent(const BannerInfo& banner) { return {"openStorePage", banner}; }
inline AppTransferAnalyticsEvent ComeBackIosStorePageEvent(const BannerInfo& banner) {
    return {"comeBackStorePage", banner};
}

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
