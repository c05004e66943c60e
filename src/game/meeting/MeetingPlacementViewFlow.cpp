/*
 * Decides whether the meeting shows anything and which units, reading the configuration and
 * session number afresh on each call.
 */
#include "game/meeting/MeetingPlacementViewFlow.h"

namespace Orvel::Yumbalo {

bool MeetingPlacementViewFlow::IsActive() {
    const MeetingFlowConfig& now = config.Value();
    if (now.ContainsCustomConfigForSession(sessionProvider.SessionNumber())) return true;
    if (now.DefaultUnits.MaxShows == MeetingFlowDefault::Unlimited) return true;
    // With both counters at 0, a Step of 1 or more, or a MaxShows of 0, keeps the default units
    // off.
    return progress.SkippedShown() >= now.DefaultUnits.Step && progress.ShowsCount() < now.DefaultUnits.MaxShows;
}

std::vector<Template::Vizu::ShowUnit> MeetingPlacementViewFlow::GetUnits() {
    return config.Value().GetUnitsForCurrentSession(sessionProvider.SessionNumber());
}

} // namespace Orvel::Yumbalo
