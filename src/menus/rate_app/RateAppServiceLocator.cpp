/*
 * Holds one record of menus, logic and share link for each world, and hands out its parts through
 * static getters. Configure has to run first: every getter goes through AllFor, which throws as
 * long as there is no record. As the record is written in one go, either all parts are there or
 * none.
 */
#include "menus/rate_app/RateAppServiceLocator.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

namespace {
struct Located {
    IContactUsMenu& contactUsMenu;
    IShareMenu& sharingLinkMenu;
    IParentalGateMenu& parentalMenu;
    IRateAppMenu& rateApplicationMenu;
    IRateAppLogic& rateApplicationLogic;
    std::string shareAppLink;
};
} // namespace

// The name in wanted serves only the error text. PerWorld is asked for the same type as in
// Configure, which makes it the same slot.
static const Located& AllFor(const std::string& wanted) {
    const auto& all = PerWorld<std::optional<Located>>();
    if (all) return *all;
    throw InvalidOperation(
        wanted + " for RateApp not configured, please call 'RateAppServiceLocator.Configure' before use RateApp");
}

void RateAppServiceLocator::Configure(IContactUsMenu& contactUsMenuDesign, IShareMenu& sharingLinkMenuDesign,
                                      IParentalGateMenu& parentalGateMenu, IRateAppMenu& rateAppMenuDesign,
                                      IRateAppLogic& rateLogic, std::string shareAppText) {
    // Uses emplace because the reference members leave Located without an assignment operator. A
    // second call destroys the old record, so a reference from ShareAppLink must not be kept
    // across it.
    PerWorld<std::optional<Located>>().emplace(Located{contactUsMenuDesign, sharingLinkMenuDesign, parentalGateMenu,
                                                       rateAppMenuDesign, rateLogic, std::move(shareAppText)});
}

IParentalGateMenu& RateAppServiceLocator::ParentalMenu() { return AllFor("parentalMenu").parentalMenu; }
IContactUsMenu& RateAppServiceLocator::ContactUsMenu() { return AllFor("contactUsMenu").contactUsMenu; }
IShareMenu& RateAppServiceLocator::SharingLinkMenu() { return AllFor("sharingLinkMenu").sharingLinkMenu; }
IRateAppMenu& RateAppServiceLocator::RateAppMenu() { return AllFor("rateAppMenus").rateApplicationMenu; }
IRateAppLogic& RateAppServiceLocator::RateApplicationLogic() {
    return AllFor("rateApplicationLogic").rateApplicationLogic;
}
const std::string& RateAppServiceLocator::ShareAppLink() { return AllFor("shareAppLink").shareAppLink; }

} // namespace Orvel::ToolKit::StandardMenus
