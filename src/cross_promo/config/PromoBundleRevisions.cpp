/*
 * Decides which bundle revisions this app can show: 1 without condition, 2 when the player's
 * script language version is 1, others not.
 */
#include "cross_promo/config/PromoBundleRevisions.h"

#include "scenario/player/ScenarioPlayer.h"

namespace Orvel::ToolKit::CrossPromotion {

bool PromoBundleRevisions::IsRevisionSupported(int revision) {
    constexpr int scriptsOfRevision2 = 1; // the version of their language
    return revision == 1 || (revision == 2 && Scenario::ScenarioPlayer::Version == scriptsOfRevision2);
}

} // namespace Orvel::ToolKit::CrossPromotion
