/*
 * Writes three lines of names from the model into a text, to be refreshed by hand.
 */
#include "game/conveyor/ConveyorMonitor.h"

#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

// "Wanted:" with the names a and b gives "Wanted: a b"; without names only the title stays.
static std::string Line(std::string line, const std::vector<std::string>& names) {
    for (const std::string& name : names) line += " " + name;
    return line + "\n";
}

void ConveyorMonitor::ShowState() {
    text->SetText(Line("Customers:", gameplayModel->CurrentCustomerTypes()) +
                  Line("Wanted:", gameplayModel->CurrentlyExpectedFood()) +
                  Line("Available:", gameplayModel->CurrentlyAvailableFood()));
}

} // namespace Orvel::Yumbalo
