#include "menus/parental_gate/ParentalGateEvents.h"

#include "corvane/system/Format.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

std::string ParentalGateEventArgs::ToString() const {
    return Format("Source: {0}\nLogic: {1}\nDesign: {2}\nCloseAction: {3}\nNumberOfAttempts: {4}\nAnswer: {5}\n",
                  Source, EnumText(Logic), Design, EnumText(CloseAction), NumberOfAttempts,
                  Answer ? std::to_string(*Answer) : "");
}

} // namespace Orvel::ToolKit::StandardMenus
