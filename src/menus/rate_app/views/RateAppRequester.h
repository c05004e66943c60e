#pragma once
#include "corvane/core/Event.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/rate_app/IReviewSettings.h"
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::ToolKit::StandardMenus {

struct RateAppRequestedEventArgs {
    bool IsRateAppMenuRequested = false; // the store has been opened
};

/// Opens the store, behind the gate unless the server does without. The app doesn't count as rated for that. Let a
/// container make it; one that goes while its gate is open opens and reports nothing.
class RateAppRequester {
public:
    RateAppRequester(IParentalGateMenu& parentalGate, IReviewSettings& reviewSettings,
                     Analytics::IAnalyticsService& analyticsService)
        : parentalGate(parentalGate),
          reviewSettings(reviewSettings),
          analyticsService(analyticsService) {}

    /// Its result goes to the analytics and to the event: at the gate's end, or at once if no gate comes.
    void RequestRateApp();
    Corvane::Event<RateAppRequester&, const RateAppRequestedEventArgs&> OnRateAppRequested;

    bool UseParentalGate() const { return reviewSettings.IsParentalGateEnabled(); }

private:
    bool ShowGate();
    void RateApp(bool hadGate);
    void Report(bool isSuccessful, bool hadGate);

    IParentalGateMenu& parentalGate;
    IReviewSettings& reviewSettings;
    Analytics::IAnalyticsService& analyticsService;
    int parentalGateAttempts = 0; // of all its requests
};

} // namespace Orvel::ToolKit::StandardMenus
