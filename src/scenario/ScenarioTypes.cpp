/*
 * Registers the scenario types with the engine and allows one of them, ScenarioPlayer, in bundles.
 */
#include "scenario/ScenarioTypes.h"

#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/Register.h"
#include "scenario/player/ScenarioPlayer.h"
#include "scenario/text/TextWithFieldsOld.h"
#include "scenario/tree/GameObjectGroup.h"
#include "scenario/tree/Scenario.h"

namespace Orvel::ToolKit {

void RegisterScenarioTypes() {
    Corvane::Register<Scenario::GameObjectGroup, Scenario::Scenario, Scenario::ScenarioPlayer,
                      Scenario::TextWithFieldsAsset, Scenario::TextWithFieldsOld>();
    // No check function is given here, unlike for ButtonWidget in WidgetTypes.cpp.
    Corvane::AllowInBundles<Scenario::ScenarioPlayer>();
}

} // namespace Orvel::ToolKit
