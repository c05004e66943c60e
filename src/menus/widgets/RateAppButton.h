#pragma once
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/widgets/BaseOpenUrlButton.h"

namespace Orvel::ToolKit::StandardMenus {

/// Its name in data, where "RateAppButton" is left to an app's own.
using StandardRateAppButton = class RateAppButton;

/// Shows the rate menu behind the gate, whatever the counters say. UrlOpened tells that the menu has come.
class RateAppButton : public BaseOpenUrlButton {
    FIELDS(StandardRateAppButton)
protected:
    void Construct(IRateAppEngine& engine) { rateAppEngine = &engine; }
    void DoTouch() override;

private:
    void Request();

    Corvane::Injected<IRateAppEngine> rateAppEngine;
};

/// The same by another name.
class ReviewButton : public RateAppButton {
    FIELDS(ReviewButton)
};

} // namespace Orvel::ToolKit::StandardMenus
