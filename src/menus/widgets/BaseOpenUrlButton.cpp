/*
 * Turns a touch into an opened link: it asks for the address, passes the gate, opens the address
 * and then fires UrlOpened.
 */
#include "menus/widgets/BaseOpenUrlButton.h"

#include "menus/kit/WarnDiResolve.h"
#include "menus/widgets/PassGate.h"
#include "services/app_config/UriUtilities.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void BaseOpenUrlButton::DoAwake() { WarnDiResolve::For(*this, ParentalGate); }

bool BaseOpenUrlButton::DoBreakTouch() {
    return (!ignoreLockWidget && App::AppState::instance().lockWidgets) || ButtonWidget::DoBreakTouch();
}

void BaseOpenUrlButton::DoTouch() {
    const std::string uri = GetUri();
    if (uri.empty()) return;
    const ParentalGateConfig config(ParentalGateSource::Site, useMainCamera ? Ref(Camera::Main()) : camera);
    // The address is captured by value, so what opens is the one asked for at the touch, even if
    // GetUri would answer differently by then.
    PassGate(*this, *ParentalGate, config, [this, uri] { OpenUrl(uri); });
}

void BaseOpenUrlButton::OpenUrl(const std::string& uri) {
    App::UriUtilities::OpenUriWithAudit(this, uri);
    FireUrlOpened();
}

} // namespace Orvel::ToolKit::StandardMenus
