#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/settings/SettingsPopupView.h"

namespace Orvel::Yumbalo {

void RegisterSettingsTypes() {
    Corvane::Register<SettingsToggleButton, SettingsPopupView, SettingsView>();
    Template::Vizu::DeclareViewTypes({SettingsPopupViewType::SettingsPopup});
}

} // namespace Orvel::Yumbalo
