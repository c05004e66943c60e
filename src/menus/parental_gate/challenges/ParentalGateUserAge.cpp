/*
 * Reads the year that ages are counted from, and writes an age with its inputs and limits as text
 * for a log.
 */
#include "menus/parental_gate/challenges/ParentalGateUserAge.h"

#include "corvane/system/Format.h"
#include "menus/parental_gate/ParentalGateLogExtensions.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

int ParentalGateUserAge::GetCurrentYear() { return DateTime::UtcNow().Parts().year; }

std::string ParentalGateUserAge::ToString() const {
    std::string text;
    AddHeading(text, "Input values");
    text += Format("BirthYear: {0}\n", BirthYear);
    AddHeading(text, "Generated values", true);
    text += Format("CurrentYear: {0}\nAge: {1}\nAgeIsValid: {2}\n", CurrentYear, Age, AgeIsValid);
    AddHeading(text, "Value limits", true);
    // Each age limit is also given as a year of birth: if the current year is 2000, 16 gives 1984
    // and 120 gives 1880. Both limits still count as valid.
    for (auto [name, limit] : {std::pair{"MinAge", MinAge}, {"MaxAge", MaxAge}})
        text += Format("{0}: {1} (year of birth is {2})\n", name, limit, CurrentYear - limit);
    return text;
}

} // namespace Orvel::ToolKit::StandardMenus
