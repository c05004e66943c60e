/*
 * Reads the calling thread's processor clock, joining seconds and nanoseconds in one number.
 */
#include "corvane/platform/ThreadTime.h"

#include <ctime>

namespace Corvane {

double ThreadTime() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

} // namespace Corvane
