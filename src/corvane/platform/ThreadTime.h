#pragma once

namespace Corvane {

/// The processor time that this thread has taken so far, in seconds. On some machines asking takes microseconds.
double ThreadTime();

} // namespace Corvane
