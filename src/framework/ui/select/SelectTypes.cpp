/*
 * Registers the button, group and tab components of this folder with the engine, the general ones
 * first and those for tabs after them.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "framework/ui/select/ButtonData.h"
#include "framework/ui/select/ButtonStatus.h"
#include "framework/ui/select/TabGroup.h"

namespace Orvel::Template::Vizu {

void RegisterSelectTypes() {
    Corvane::Register<SelectButton, SelectButtonGroup, ButtonData, ButtonStatus>();
    Corvane::Register<TabButton, TabGroup, PreviousTabButton, DefaultTab>();
}

} // namespace Orvel::Template::Vizu
