/*
 * Counts sessions in the local preferences. Wake begins one at launch, OnPause perhaps another on
 * return, and both go through SetSession.
 */
#include "services/analytics/usage/SessionNumber.h"

#include "services/prefs/CountedUp.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;
using Prefs::LocalPrefs;

int SessionNumber::Session() const { return LocalPrefs().GetInt(SessionNumberKey, 0); }

void SessionNumber::SetSession(int session) {
    LocalPrefs().SetInt(SessionNumberKey, session);
    LocalPrefs().Save();
    // Raised last, so a subscriber that reads Session gets the new number.
    Updated(*this, session);
}

void SessionNumber::BeginNext() { SetSession(Prefs::CountedUp(Session())); }

void SessionNumber::Wake() {
    lastSessionStart = DateTime::UtcNow();
    BeginNext();
}

void SessionNumber::OnPause(bool paused) {
    constexpr double longestBreak = 30 * 60;
    // Back after 31 minutes, 1860 seconds, a session begins; after exactly 30 it doesn't.
    if (!paused && DateTime::UtcNow().SecondsSince(lastSessionStart) > longestBreak) BeginNext();
    lastSessionStart = DateTime::UtcNow();
}

} // namespace Orvel::ToolKit::Analytics
