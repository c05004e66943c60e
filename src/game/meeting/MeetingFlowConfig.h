#pragma once
#include "framework/campaign/ShowUnit.h"

#include <map>

namespace Orvel::Yumbalo {

/// The units of all sessions that have none of their own.
struct MeetingFlowDefault {
    FIELDS(MeetingFlowDefault, MaxShows, Step, Units)
    static constexpr int Unlimited = -1;

    int MaxShows = 0; // or Unlimited, which lifts the Step, too
    int Step = 0;     // meetings to skip between two shows
    std::vector<Template::Vizu::ShowUnit> Units{};
};

/// What a launch shows before the play button: the server's value "app_pu_Onboarding". What that leaves out is 0 or
/// empty.
struct MeetingFlowConfig {
    FIELDS(MeetingFlowConfig, UnitsBySession, DefaultUnits)
    std::map<int, std::vector<Template::Vizu::ShowUnit>> UnitsBySession{};
    MeetingFlowDefault DefaultUnits;

    bool ContainsCustomConfigForSession(int sessionNumber) const { return UnitsBySession.contains(sessionNumber); }
    const std::vector<Template::Vizu::ShowUnit>& GetUnitsForCurrentSession(int sessionNumber) const {
        return ContainsCustomConfigForSession(sessionNumber) ? UnitsBySession.at(sessionNumber) : DefaultUnits.Units;
    }
};

/// Without a word from the server nothing is shown.
struct MeetingFlowDefaultProvider {
    static MeetingFlowConfig Value() { return {.DefaultUnits = {.MaxShows = 9999}}; }
};

} // namespace Orvel::Yumbalo
