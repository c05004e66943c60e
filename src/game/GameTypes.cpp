#include "game/GameTypes.h"

#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "services/ServicesTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    Template::Vizu::RegisterFrameworkTypes();
    RegisterChefTableTypes();
    RegisterConveyorTypes();
    RegisterCustomerTypes();
    RegisterGameUITypes();
    RegisterInstallerTypes();
    RegisterLevelTypes();
    RegisterSettingsTypes();
    RegisterTutorialTypes();
    RegisterViewTypes();
}

} // namespace Orvel::Yumbalo
