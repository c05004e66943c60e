/*
 * Ends each task once and resumes who waits for it. A result may come from another thread: TryEnd
 * lets the first one through, FinishOnMainThread posts it if needed, and Finish stores it and
 * resumes the waiters in the order they came. ThrowUnlessDone passes a failure on, with the name
 * of the first task that had one; a failure that nobody took is logged when the state goes.
 * FirstOf, All and AllSettled combine tasks on top of this.
 */
#include "corvane/core/Task.h"

#include <memory>

namespace Corvane {

namespace {
/// The failure that is being handed from task to task, and the first it has passed who has a name.
struct {
    std::exception_ptr error;
    std::string who;
} latestFailure;
} // namespace

void TaskPromiseBase::unhandled_exception() {
    try {
        throw;
    } catch (const Cancelled&) {
        status = TaskStatus::Cancelled;
    } catch (...) {
        status = TaskStatus::Failed;
        error = std::current_exception();
        // An error that came in from an awaited task keeps that task's name: if B awaits A and A
        // fails, B's failure is reported under A's.
        if (latestFailure.error != error || latestFailure.who.empty()) latestFailure = {error, pins.Who()};
    }
}

/// Apart from the source, which may end on any thread, while the owner's list of members is the main thread's.
struct TaskState::Tie final : EndsWithOwner, FramePool {
    Tie(Object& owner, TaskState& task) : EndsWithOwner(&owner), task(task) {}
    // Finish may delete this tie during the call, so nothing here may use it after TryEnd.
    void OnOwnerEnded() override { task.TryEnd(TaskStatus::Cancelled, nullptr); }
    TaskState& task;
};

TaskState::~TaskState() {
    delete tie;
    if (status != TaskStatus::Failed || observed) return;
    Log(LogLevel::Error, (who ? *who + ": " : "") + "a task that nobody awaited failed: " + Describe(error));
}

void TaskState::Free() {
    if (MainThread::IsCurrent()) return delete this;
    // The function does nothing; it owns the task, which is deleted along with it.
    MainThread::Post([last = std::shared_ptr<TaskState>(this)] {});
}

void TaskState::EndWith(Ref<Object> owner) {
    if (!MainThread::IsCurrent()) return MainThread::Post([kept = Shared(this), owner] { kept->EndWith(owner); });
    if (!owner)
        TryEnd(TaskStatus::Cancelled, nullptr);
    else if (IsRunning())
        tie = new Tie(*owner, *this);
}

void TaskState::Wait(Waiter& waiter) {
    (first ? last->next : first) = &waiter;
    last = &waiter;
}

void TaskState::Finish(TaskStatus result, std::exception_ptr failure) {
    status = result;
    error = std::move(failure);
    if (error && error == latestFailure.error && !latestFailure.who.empty())
        who = std::make_unique<std::string>(latestFailure.who);
    delete std::exchange(tie, nullptr);
    while (Waiter* waiter = first) {
        first = waiter->next; // read before the waiter's memory goes with its frame
        waiter->frame.resume();
    }
}

void TaskState::FinishOnMainThread(TaskStatus result, std::exception_ptr failure) {
    Shared kept(this); // the one who waits may destroy its source
    if (MainThread::IsCurrent()) return Finish(result, std::move(failure));
    MainThread::Post([kept, result, failure = std::move(failure)] { kept->Finish(result, failure); });
}

bool TaskState::TryEnd(TaskStatus result, std::exception_ptr failure) {
    // Decided here for all threads, though the status may change only later, when the main thread
    // runs Finish.
    if (claimed.exchange(true)) return false;
    FinishOnMainThread(result, std::move(failure));
    return true;
}

void TaskState::ThrowUnlessDone() {
    observed = true;
    if (who) latestFailure = {error, *who};
    if (status == TaskStatus::Failed) std::rethrow_exception(error);
    if (status == TaskStatus::Cancelled) throw Cancelled();
}

namespace {
Task<> ReportEnd(Task<> task, std::shared_ptr<TaskSource<int>> winner, int index) {
    co_await task.Settled();
    winner->TrySet(index);
}

struct Countdown {
    std::size_t left;
    TaskSource<> end;
};
Task<> CountDown(Task<> task, std::shared_ptr<Countdown> all) {
    // One that fails or is cancelled never counts down, so of three tasks `left` then stays at 1
    // or more and TrySet isn't reached.
    if (co_await task.Settled() != TaskStatus::Done) {
        auto error = task.State()->error;
        if (!error)
            all->end.TryCancel();
        else if (!all->end.TryFail(error))
            task.State()->observed = false; // it comes too late to reach anybody, so the log shall have it
    } else if (--all->left == 0)
        all->end.TrySet();
}
} // namespace

Task<int> FirstOf(Task<> a, Task<> b) {
    auto winner = std::make_shared<TaskSource<int>>();
    ReportEnd(a, winner, 0).Forget();
    ReportEnd(b, winner, 1).Forget();
    return winner->Get();
}

Task<> All(std::vector<Task<>> tasks) {
    // With no task, nothing would ever count down to end it.
    if (tasks.empty()) return {};
    auto all = std::make_shared<Countdown>(tasks.size());
    for (const Task<>& task : tasks) CountDown(task, all).Forget();
    return all->end.Get();
}

Task<> AllSettled(std::vector<Task<>> tasks) {
    for (const Task<>& task : tasks) co_await task.Settled();
    // Only after all have ended, so the failure that comes out is the first in the list, not the
    // first in time.
    for (const Task<>& task : tasks) co_await task;
}

} // namespace Corvane
