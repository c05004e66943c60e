#include "framework/FrameworkTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "framework/help_hand/HelpHand.h"
#include "framework/ui/CanvasStorage.h"
#include "framework/ui/UIButton.h"
#include "framework/vizu_services/LinkData.h"

namespace Orvel::Template::Vizu {

void RegisterFrameworkTypes() { Corvane::Register<CanvasStorage, ClickEffect, HelpHand, LinkData, UIButton>(); }

} // namespace Orvel::Template::Vizu
