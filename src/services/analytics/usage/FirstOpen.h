#pragma once
#include "services/analytics/IAnalyticsService.h"
#include "services/analytics/usage/FirstOpenTime.h"
#include "services/analytics/usage/SessionNumber.h"
#include "services/prefs/ISharedPrefs.h"

namespace Orvel::ToolKit::Analytics {

struct FirstOpenEvent final : IAnalyticsEvent {
    FirstOpenEvent(bool isReinstall, Corvane::DateTime time) : isReinstall(isReinstall), firstOpenTime(time) {}
    AnalyticsKey Key() const override { return ZtkAnalyticsKey("an", "firstOpen"); }
    Parameters ToDictionary() const override {
        return {{"firstOpenTimestamp", Timestamp(firstOpenTime)}, {"isReinstallation", isReinstall ? 1 : 0}};
    }

    bool isReinstall;
    Corvane::DateTime firstOpenTime;
};

/// Reports the first session as the first opening. It leaves a mark in the shared preferences, by which a later
/// installation knows that it isn't the first.
class FirstOpen final : public Corvane::IInitializable {
public:
    FirstOpen(IAnalyticsService& analyticsService, Prefs::ISharedPrefs& sharedPrefs, IFirstOpenTime& firstOpen,
              Corvane::Ref<ISessionNumber> sessionNumber)
        : analyticsService(analyticsService),
          sharedPrefs(sharedPrefs),
          firstOpen(firstOpen),
          sessionNumber(sessionNumber) {}

    void Initialize() override;

private:
    bool IsReinstall();

    IAnalyticsService& analyticsService;
    Prefs::ISharedPrefs& sharedPrefs;
    IFirstOpenTime& firstOpen;
    Corvane::Ref<ISessionNumber> sessionNumber;
};

} // namespace Orvel::ToolKit::Analytics
