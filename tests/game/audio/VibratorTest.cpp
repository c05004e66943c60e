/*
 * Checks on four devices whether the two forms of AndroidVibrate reach the system, with the
 * engine's Vibrator as the counter. The game's class has the same name, so the engine's is written
 * with its namespace.
 */
#include "game/audio/Vibrator.h"

#include "corvane/EngineFixture.h"
#include "corvane/app/Vibrator.h"
#include "corvane/system/Device.h"

namespace Orvel::Yumbalo::ImpulseVibrations {
namespace {

using Corvane::Platform;
using Corvane::ThisDevice;

using VibratorTest = EngineTest;

TEST_F(VibratorTest, ADeviceDoesOnlyWhatItCan) {
    // Level 26 vibrates and 25 doesn't, but feedback works on both. A television does neither in
    // spite of its level 34.
    const struct {
        const char* name;
        Platform platform;
        int apiLevel;
        bool isTelevision, vibrates, givesFeedback;
    } cases[] = {{"the first with amplitudes", Platform::Android, 26, false, true, true},
                 {"an older one", Platform::Android, 25, false, false, true},
                 {"a television", Platform::Android, 34, true, false, false},
                 {"another system", Platform::IPhone, 34, false, false, false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        ThisDevice().platform = each.platform;
        ThisDevice().apiLevel = each.apiLevel;
        ThisDevice().isTelevision = each.isTelevision;
        // Off Android the answer is -1, even though the device's apiLevel says 34.
        EXPECT_EQ(Vibrator::GetAndroidSDKLevel(), each.platform == Platform::Android ? each.apiLevel : -1);

        Corvane::Vibrator::Reset();
        Vibrator::AndroidVibrate(30, 96);
        EXPECT_EQ(Corvane::Vibrator::Count(), int(each.vibrates));

        Corvane::Vibrator::Reset();
        using enum HapticFeedbackConstants;
        EXPECT_EQ(Vibrator::AndroidVibrate(CONFIRM, FLAG_IGNORE_VIEW_SETTING), each.givesFeedback);
        EXPECT_EQ(Corvane::Vibrator::Count(), int(each.givesFeedback));
    }
}

} // namespace
} // namespace Orvel::Yumbalo::ImpulseVibrations
