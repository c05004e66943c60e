/*
 * Registers the components of the spinner and the loading screen, and the loading screen's two
 * settings assets, in a single call.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Register.h"
#include "framework/ui/LoadingScreenService.h"
#include "framework/ui/SpinnerView.h"

namespace Orvel::Template::Vizu {

void RegisterWaitingTypes() {
    Corvane::Register<SpinnerView, SpinnerRotationElement>();
    Corvane::Register<LoadingScreen, ProgressingComponent, LoadingScreenFactorySettings,
                      LoadingScreenServiceSettings>();
}

} // namespace Orvel::Template::Vizu
