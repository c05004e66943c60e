#include "game/analytics/MiniGameEventData.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

int SecondsSince(DateTime start) { return start == DateTime() ? 0 : int(DateTime::Now().SecondsSince(start)); }

void MiniGameCount::CountLevel() {
    ++miniGameNumber;
    Preferences::Set("miniGameNumberAll", ++miniGameNumberAll);
}

} // namespace Orvel::Yumbalo
