/*
 * Ends a wait as cancelled once its time limit has passed.
 */
#include "foundation/threading/YieldTask.h"

namespace Orvel::ToolKit {

bool LoadingTask::KeepWaiting() {
    float now = Corvane::Time().RealTime();
    if (waitUntilTime < 0) waitUntilTime = now + waitTime;
    if (!YieldTask::KeepWaiting()) return false;
    // With waitTime 5 and a first call at 100, calls up to 105 still wait and the next one
    // cancels.
    if (waitTime <= 0 || now <= waitUntilTime) return true;
    Cancel();
    return false;
}

void LoadingTask::Cancel() {
    InstructionStatus undefined = InstructionStatus::Undefine;
    status.compare_exchange_strong(undefined, InstructionStatus::Canceled);
}

} // namespace Orvel::ToolKit
