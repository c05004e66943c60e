#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Routine.h"

#include <atomic>
#include <functional>
#include <vector>

namespace Orvel::ToolKit {

enum class InstructionStatus { Undefine = 0, Canceled = 1, Completed = 2, Faulted = 4 };
ENUM_NAMES(InstructionStatus, Undefine, Canceled, Completed, Faulted)

/// What a routine waits for until somebody, on whatever thread, sets its status: `co_yield task`, a std::shared_ptr.
class YieldTask : public Corvane::IWaitInstruction {
public:
    std::atomic<InstructionStatus> status = InstructionStatus::Undefine;

    bool KeepWaiting() override { return status == InstructionStatus::Undefine; }

    void AddException(const std::vector<std::exception_ptr>& errors) {
        exceptions.insert(exceptions.end(), errors.begin(), errors.end());
    }
    /// All errors that were added, perhaps none.
    Corvane::AggregateError Exception() const { return Corvane::AggregateError(exceptions); }

private:
    std::vector<std::exception_ptr> exceptions;
};

/// One that may end by itself, as cancelled, after some seconds of real time.
class LoadingTask : public YieldTask {
public:
    /// The time counts from the first frame in which a routine waits for it; 0 is no limit.
    void CancelAfter(float expiredTimeInSeconds) { waitTime = expiredTimeInSeconds; }

    bool KeepWaiting() override;

protected:
    /// The time is over. A status that another thread has set in this moment stays.
    virtual void Cancel();

private:
    float waitUntilTime = -1, waitTime = 0;
};

/// Where a routine leaves its result.
template<class T> class YieldTaskResult {
public:
    void SetResult(T value) {
        if (isInstalled) throw Corvane::InvalidOperation("The result of the operation is already set");
        isInstalled = true;
        result = std::move(value);
    }
    const T& Result() const { return result; }

private:
    bool isInstalled = false;
    T result{};
};

/// Waits for a routine and gives its result. The routine takes one step a frame, whatever it yields. At its end the
/// task is Completed, unless it has been given another status. Without a routine it waits until somebody sets the
/// status.
template<class T> class ValueYieldTask final : public YieldTask {
public:
    using Function = std::function<Corvane::Routine(YieldTaskResult<T>&)>;

    ValueYieldTask() = default;
    explicit ValueYieldTask(Function func) : func(std::move(func)) {}

    T result{};

    bool KeepWaiting() override {
        if (!func) return YieldTask::KeepWaiting();
        if (!enumerator) enumerator = func(taskResult);
        if (enumerator->Advance()) return true;
        result = taskResult.Result();
        InstructionStatus undefined = InstructionStatus::Undefine;
        status.compare_exchange_strong(undefined, InstructionStatus::Completed);
        return false;
    }

private:
    Function func;
    YieldTaskResult<T> taskResult; // outlives the routine that writes it
    std::optional<Corvane::Routine> enumerator;
};

} // namespace Orvel::ToolKit
