#include "scenario/ScenarioTypes.h"

#include "corvane/core/Register.h"
#include "scenario/player/ScenarioPlayer.h"
#include "scenario/text/TextWithFieldsOld.h"
#include "scenario/tree/GameObjectGroup.h"
#include "scenario/tree/Scenario.h"

namespace Orvel::ToolKit {

void RegisterScenarioTypes() {
    Corvane::Register<Scenario::GameObjectGroup, Scenario::Scenario, Scenario::ScenarioPlayer,
                      Scenario::TextWithFieldsAsset, Scenario::TextWithFieldsOld>();
}

} // namespace Orvel::ToolKit
