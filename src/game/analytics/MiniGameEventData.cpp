#include "game/analytics/MiniGameEventData.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

int SecondsSince(DateTime start) {
    if (start == DateTime()) return 0;
    return std::max(int(DateTime::UtcNow().SecondsSince(start)), 0); // somebody may have set the clock back
}

void MiniGameCount::CountLevel() {
    ++miniGameNumber;
    Preferences::Set("miniGameNumberAll", ++miniGameNumberAll);
}

} // namespace Orvel::Yumbalo
