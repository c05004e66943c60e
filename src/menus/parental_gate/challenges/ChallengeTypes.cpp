/*
 * Registers the sum, numbers and age challenges and the number pad with Corvane, each as a pair of
 * a plain class and its CanvasUI counterpart, so both the mesh and the canvas form of a challenge
 * are covered.
 */
#include "menus/MenusTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/parental_gate/challenges/ParentalGateAgeUIView.h"
#include "menus/parental_gate/challenges/ParentalGateNumbersUIView.h"
#include "menus/parental_gate/challenges/ParentalGateSumUIView.h"
#include "services/app_state/AppState.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit {

using namespace Corvane;
using namespace StandardMenus;

void RegisterChallengeTypes() {
    Register<ParentalGateSumUIView, ParentalGateSumUIViewCanvasUI>();
    Register<ParentalGateNumberPad, ParentalGateNumberPadCanvasUI>();
    Register<ParentalGateNumbersUIView, ParentalGateNumbersUIViewCanvasUI>();
    Register<ParentalGateAgeUIView, ParentalGateAgeUIViewCanvasUI>();
}

} // namespace Orvel::ToolKit
