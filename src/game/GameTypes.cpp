#include "game/GameTypes.h"

#include "corvane/core/Register.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "game/levels/LevelRecords.h"
#include "services/ServicesTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    Template::Vizu::RegisterFrameworkTypes();
    Corvane::Register<FoodSet, LevelSettings, LevelContainer>();
}

} // namespace Orvel::Yumbalo
