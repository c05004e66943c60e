#include "corvane/core/Task.h"

#include <memory>

namespace Corvane {

TaskState::~TaskState() {
    if (status == TaskStatus::Failed && !observed)
        Log(LogLevel::Error, "a task that nobody awaited failed: " + Describe(error));
}

void TaskState::Wait(Waiter& waiter) {
    (first ? last->next : first) = &waiter;
    last = &waiter;
}

void TaskState::Finish(TaskStatus result, std::exception_ptr failure) {
    status = result;
    error = std::move(failure);
    while (Waiter* waiter = first) {
        first = waiter->next; // read before the waiter's memory goes with its frame
        waiter->frame.resume();
    }
}

void TaskState::ThrowUnlessDone() {
    observed = true;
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
    if (co_await task.Settled() != TaskStatus::Done) {
        auto error = task.State()->error;
        error ? all->end.TryFail(error) : all->end.TryCancel();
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
    if (tasks.empty()) return {};
    auto all = std::make_shared<Countdown>(tasks.size());
    for (const Task<>& task : tasks) CountDown(task, all).Forget();
    return all->end.Get();
}

Task<> AllSettled(std::vector<Task<>> tasks) {
    for (const Task<>& task : tasks) co_await task.Settled();
    for (const Task<>& task : tasks) co_await task;
}

} // namespace Corvane
