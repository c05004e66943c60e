/*
 * Reads a content file without holding up the frames. A routine hands the reading to a worker
 * thread, looks once a frame whether it is done, and then passes text or error on to the task.
 */
#include "foundation/io/StreamingAssetsTasks.h"

#include "corvane/assets/AssetSource.h"
#include "corvane/core/Log.h"

using namespace Corvane;

namespace Orvel::ToolKit {

namespace {

/// Shared with the worker, which goes on when the task is given up.
struct Answer {
    std::string text;
    std::exception_ptr error;
};

/// The task owns both this routine and the result.
Routine Read(std::string name, YieldTask* task, YieldTaskResult<std::string>* result) {
    auto answer = std::make_shared<Answer>();
    // The answer and the name are captured by value, as the routine's own variables may be gone
    // before the worker ends.
    Task<> reading = OnWorkerThread([answer, name] {
        try {
            answer->text = ContentSource()->Read(name);
        } catch (...) {
            answer->error = std::current_exception();
        }
    });
    while (reading.IsRunning()) co_yield OneFrame();

    // After a failed read the text is still empty, and that is the result.
    result->SetResult(std::move(answer->text));
    if (!answer->error) co_return;
    Log(LogLevel::Info, Describe(answer->error));
    task->AddException({answer->error});
    task->status = InstructionStatus::Faulted;
}

// The routine gets pointers into this object, so a Load must stay at its address.
struct Load {
    explicit Load(std::string name)
        : task([this, name = std::move(name)](auto& result) { return Read(name, &task, &result); }) {}
    ValueYieldTask<std::string> task;
};

} // namespace

std::shared_ptr<ValueYieldTask<std::string>> StreamingAssetsTasks::LoadJson(std::string relativePath) {
    auto load = std::make_shared<Load>(std::move(relativePath));
    // Points to the task but shares ownership of the whole Load.
    return {load, &load->task};
}

} // namespace Orvel::ToolKit
