/*
 * Compares the sides of the safe area and keeps the first result for later callers.
 */
#include "game/ScreenSizeUtility.h"

#include "corvane/core/PerWorld.h"
#include "corvane/system/Device.h"

namespace Orvel::Yumbalo {

namespace {
struct FirstAnswer {
    const bool isSlim = ScreenSizeUtility::CalculateIfSlimScreen();
};
} // namespace

bool ScreenSizeUtility::IsSlimScreen() { return Corvane::PerWorld<FirstAnswer>().isSlim; }

bool ScreenSizeUtility::CalculateIfSlimScreen() {
    const Corvane::Rect& area = Corvane::ThisDevice().safeArea;
    // 4:3 gives 1.33 and counts as slim; 16:9 gives 1.78 and doesn't.
    return area.width / area.height < 1.35f;
}

} // namespace Orvel::Yumbalo
