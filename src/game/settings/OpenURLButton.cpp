/*
 * Opens the page from the gate's success callback.
 */
#include "game/settings/OpenURLButton.h"

#include "services/app_config/UriUtilities.h"

namespace Orvel::Yumbalo {

using namespace ToolKit::StandardMenus;

void OpenURLButton::OnClick() {
    // URL is read when the gate succeeds, not at the tap, and only if the button still exists.
    auto open = [self = Corvane::Ref(this)](const ParentalGateEventArgs&) {
        if (self) ToolKit::App::UriUtilities::OpenUriWithAudit(self, self->URL);
    };
    parentalGateMenu->Show(ParentalGateConfig(ParentalGateSource::Site), {.Succeed = open});
}

} // namespace Orvel::Yumbalo
