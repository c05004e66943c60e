#pragma once
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/IReviewSettings.h"
#include "menus/widgets/BaseOpenUrlButton.h"

namespace Orvel::ToolKit::StandardMenus {

/// Opens the app's page in the store, and the app counts as rated. Whether the gate comes first is up to the server,
/// whatever the button's own settings say.
class RateAppOpenButton final : public BaseOpenUrlButton {
    FIELDS(RateAppOpenButton)
protected:
    void Construct(IReviewSettings& settings, IRateAppEngine& engine);
    void DoAwake() override;
    void DoTouch() override;

private:
    Corvane::Injected<IReviewSettings> reviewSettings;
    Corvane::Injected<IRateAppEngine> rateAppEngine;
};

} // namespace Orvel::ToolKit::StandardMenus
