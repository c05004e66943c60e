#pragma once

/// When the screen goes dark while nobody touches it. Each world begins with what the system says.
namespace Corvane::ScreenSleep {

inline constexpr int Never = -1, SystemSetting = -2;

/// One of those two. No program can give the system a number of seconds: that is logged, and changes nothing.
void SetTimeout(int timeout);
int Timeout();

} // namespace Corvane::ScreenSleep
