#pragma once
#include "framework/ui/UIButton.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/IReviewSettings.h"

namespace Orvel::Yumbalo {

/// Opens the game's page in the store: for whoever passes the parental gate, unless the server has taken that away.
class RateAppButton final : public Template::Vizu::UIButton {
    FIELDS(RateAppButton)
public:
    void Construct(ToolKit::StandardMenus::IReviewSettings& settings, ToolKit::StandardMenus::IRateAppEngine& engine,
                   ToolKit::StandardMenus::IParentalGateMenu& gate) {
        reviewSettings = &settings;
        rateAppEngine = &engine;
        parentalGate = &gate;
    }

protected:
    void Start() override;
    void OnClick() override;

private:
    Corvane::Injected<ToolKit::StandardMenus::IReviewSettings> reviewSettings;
    Corvane::Injected<ToolKit::StandardMenus::IRateAppEngine> rateAppEngine;
    Corvane::Injected<ToolKit::StandardMenus::IParentalGateMenu> parentalGate;
};

} // namespace Orvel::Yumbalo
