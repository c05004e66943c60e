/*
 * Registers the parental gate's settings model, view base, escape button and legacy controllers
 * with Corvane, and names the scene layer that the gate uses by default.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/scene/Layers.h"
#include "menus/MenusTypes.h"
#include "menus/parental_gate/IParentalGate.h"
#include "menus/parental_gate/ParentalGateEscapeButton.h"
#include "menus/parental_gate/ParentalGateRemoteSettingsModel.h"
#include "menus/parental_gate/ParentalGateUIView.h"
#include "menus/parental_gate/legacy/ParentalGateController.h"
#include "menus/parental_gate/legacy/ParentalGateControllerUni.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit {

void RegisterParentalGateTypes() {
    using namespace StandardMenus;
    constexpr int ParentalGateLayer = 9;
    // The loader looks layers up by name and moves a gate only to one that it finds, so the
    // default name needs an index here.
    Corvane::Layers::names[ParentalGateLayer] = ParentalGateShowArgs::DefaultLayer;
    Corvane::Register<ParentalGateRemoteSettingsModel, ParentalGateUIView, ParentalGateEscapeButton>();
    Corvane::Register<ParentalGateController, ParentalGateControllerUni, ParentalGateSelectAnswer>();
}

} // namespace Orvel::ToolKit
