#pragma once
#include <string>

namespace Orvel::ToolKit::StandardMenus {

/// How old somebody is or gets in this year, and whether a grown-up can be that old.
struct ParentalGateUserAge {
    static constexpr int MinAge = 16, MaxAge = 120;

    explicit ParentalGateUserAge(int birthYear) : BirthYear(birthYear) {}
    /// By universal time.
    static int GetCurrentYear();

    const int BirthYear;
    const int CurrentYear = GetCurrentYear();
    const int Age = CurrentYear - BirthYear;
    const bool AgeIsValid = MinAge <= Age && Age <= MaxAge;

    /// A line for each member.
    std::string ToString() const;
};

} // namespace Orvel::ToolKit::StandardMenus
