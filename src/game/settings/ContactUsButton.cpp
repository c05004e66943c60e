/*
 * Puts the parental gate before the mail, which opens only from the gate's success callback.
 */
#include "game/settings/ContactUsButton.h"

#include "menus/kit/WarnDiResolve.h"
#include "services/app_config/UriUtilities.h"

namespace Orvel::Yumbalo {

using namespace ToolKit::StandardMenus;

void ContactUsButton::OnClick() {
    // The gate may answer after the button is gone, so the callback holds a Ref and checks it.
    auto open = [self = Corvane::Ref(this)](const ParentalGateEventArgs&) {
        if (self) self->OpenMail();
    };
    WarnDiResolve::For(*this, parentalGateMenu).Show(ParentalGateConfig(ParentalGateSource::Site), {.Succeed = open});
}

void ContactUsButton::OpenMail() {
    ToolKit::App::UriUtilities::OpenUriWithAudit(this, WarnDiResolve::For(*this, supportEngine).CreateSupportUri());
}

} // namespace Orvel::Yumbalo
