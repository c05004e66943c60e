/*
 * Keeps the timeout in the state that PerWorld gives out, and turns down any number but the two
 * named ones before it gets there.
 */
#include "corvane/system/ScreenSleep.h"

#include "corvane/core/Log.h"
#include "corvane/core/PerWorld.h"

namespace Corvane::ScreenSleep {

namespace {
struct State {
    int timeout = SystemSetting;
};
} // namespace

void SetTimeout(int timeout) {
    if (timeout != Never && timeout != SystemSetting)
        return Log(LogLevel::Warning, "the screen's sleep can't be set to " + std::to_string(timeout));
    PerWorld<State>().timeout = timeout;
}

int Timeout() { return PerWorld<State>().timeout; }

} // namespace Corvane::ScreenSleep
