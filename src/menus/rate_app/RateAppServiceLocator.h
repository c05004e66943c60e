#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/side_menus/IContactUsMenu.h"
#include "menus/side_menus/IShareMenu.h"

namespace Orvel::ToolKit::StandardMenus {

/// The menus of a rating, for code that no container builds. Before Configure each of them throws.
struct RateAppServiceLocator {
    /// They live as long as the world.
    static void Configure(IContactUsMenu& contactUsMenuDesign, IShareMenu& sharingLinkMenuDesign,
                          IParentalGateMenu& parentalGateMenu, IRateAppMenu& rateAppMenuDesign,
                          IRateAppLogic& rateLogic, std::string shareAppText);

    static IParentalGateMenu& ParentalMenu();
    static IContactUsMenu& ContactUsMenu();
    static IShareMenu& SharingLinkMenu();
    static IRateAppMenu& RateAppMenu();
    static IRateAppLogic& RateApplicationLogic();
    static const std::string& ShareAppLink();
};

} // namespace Orvel::ToolKit::StandardMenus
