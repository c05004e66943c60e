#pragma once
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/RateAppPreferences.h"

namespace Orvel::ToolKit::StandardMenus {

/// The rating itself: an iPhone is asked for its own review form the first few times, and else the store opens.
class SystemRateApp {
public:
    enum class Opened { None, Native, Store };

    explicit SystemRateApp(IRateAppEngine& rateAppEngine) : rateAppEngine(rateAppEngine) {}

    bool CanShowSystemRateUs() const;
    /// Opens one of the two, takes the app for rated and reports it.
    Opened OpenSystemRateOrStore();

    // Its two ways. The first is counted, and not reported.
    void RequestReview();
    void OpenStore();

    ReviewCounter SystemRateUsShowedCount{"RateAppShowsCount"};

private:
    IRateAppEngine& rateAppEngine;
};

} // namespace Orvel::ToolKit::StandardMenus
