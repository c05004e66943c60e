/*
 * Judges the screen by its safe area and keeps the answer per world.
 */
#include "game/game_ui/ScreenSizeUtility.h"

#include "corvane/core/PerWorld.h"
#include "corvane/system/Device.h"

#include <optional>

namespace Orvel::Yumbalo {

bool ScreenSizeUtility::IsSlimScreen() {
    auto& known = Corvane::PerWorld<std::optional<bool>>();
    if (!known) known = CalculateIfSlimScreen();
    return *known;
}

bool ScreenSizeUtility::CalculateIfSlimScreen() {
    const Corvane::Rect& area = Corvane::ThisDevice().safeArea;
    // 4:3 gives about 1.33 and is slim; 3:2 gives 1.5 and isn't.
    return area.width / area.height < 1.35f;
}

} // namespace Orvel::Yumbalo
