#include "game/analytics/MiniGameEventData.h"

using namespace Corvane;

namespace Orvel::Yumbalo {

int SecondsSince(DateTime start) { return start == DateTime() ? 0 : int(DateTime::Now().SecondsSince(start)); }

void MiniGameCount::CountLevel() {
    ++miniGameNumber;
    Preferences::Set("miniGameNumberAll", ++miniGameNumberAll);
}

} // namespace Orvel::Yumbalo
