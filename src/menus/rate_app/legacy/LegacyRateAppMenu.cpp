/*
 * Connects a rate view to the rest: its pauses go to the rating logic, its closing and rating to
 * the caller's callbacks, and then it gets its design.
 */
#include "menus/rate_app/legacy/LegacyRateAppMenu.h"

#include "menus/rate_app/IRateAppLogic.h"
#include "menus/rate_app/RateAppServiceLocator.h"

namespace Orvel::ToolKit::StandardMenus {

void LegacyRateAppMenu::Initialize(const std::string& design, Callback success, Callback closed) {
    View->Paused.Add(&RateAppServiceLocator::RateApplicationLogic(), &IRateAppLogic::ApplicationPaused);
    Forward(View->Closed, std::move(closed));
    Forward(View->Rated, std::move(success));
    View->SetDesignType(design);
}

} // namespace Orvel::ToolKit::StandardMenus
