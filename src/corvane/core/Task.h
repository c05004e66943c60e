#pragma once
#include "corvane/core/Coroutine.h"
#include "corvane/core/MainThread.h"
#include "corvane/core/detail/FramePool.h"
#include "corvane/core/detail/Shared.h"

#include <coroutine>
#include <memory>
#include <optional>
#include <vector>

namespace Corvane {

enum class TaskStatus : std::uint8_t { Running, Done, Failed, Cancelled };

/// How a task stands, without its result.
class TaskState : public FramePool {
public:
    struct Waiter {
        std::coroutine_handle<> frame;
        Waiter* next = nullptr;
    };

    TaskState() = default;
    TaskState(const TaskState&) = delete;
    virtual ~TaskState();
    /// Its last reference has gone. Whichever thread dropped that, it is deleted on the main one, with its result.
    void Free();

    bool IsRunning() const { return status == TaskStatus::Running; }
    void Wait(Waiter& waiter);
    /// Resumes all who wait, inside this call and in the order in which they came.
    void Finish(TaskStatus result, std::exception_ptr failure = nullptr);
    /// The same from any thread: from another one it happens in the main thread's next update.
    void FinishOnMainThread(TaskStatus result, std::exception_ptr failure);
    /// The same unless somebody has claimed it; tells whether this call did.
    bool TryEnd(TaskStatus result, std::exception_ptr failure);
    /// It is cancelled when this object ends, unless somebody has claimed it by then. Any thread may call it.
    void EndWith(Ref<Object> owner);
    /// Throws the failure, or Cancelled.
    void ThrowUnlessDone();

    std::atomic<int> references = 0;
    std::atomic<bool> claimed = false; // somebody has completed it, perhaps on another thread
    TaskStatus status = TaskStatus::Running;
    bool observed = false;
    std::exception_ptr error;

private:
    struct Tie;
    Waiter *first = nullptr, *last = nullptr;
    Tie* tie = nullptr;               // to its owner, while it runs
    std::unique_ptr<std::string> who; // in whose function it has failed
};

template<class T> struct TaskResult final : TaskState {
    std::optional<T> value;
};
template<> struct TaskResult<void> final : TaskState {};

/// Work that may take several frames. It runs at once up to its first wait; copies share it; it may be awaited several
/// times and from several places. A failure that nobody awaits is logged when the last copy goes, on whatever thread.
///
/// It belongs to the first scene object or service that its function takes by reference, so a method's to its own. When
/// that has ended, the present wait goes on, since code may have to finish something; a further one is cancelled.
/// Nothing can hold an object whose constructor throws, so a constructor starts its tasks last.
template<class T = void> class [[nodiscard]] Task {
public:
    Task() = default;
    explicit Task(Shared<TaskResult<T>> result) : result(std::move(result)) {}

    TaskStatus Status() const { return result ? result->status : TaskStatus::Done; }
    bool IsRunning() const { return Status() == TaskStatus::Running; }
    const Shared<TaskResult<T>>& State() const { return result; }
    /// Says that nobody will wait.
    void Forget() const {}

    /// co_await gives the result, or throws the failure, or Cancelled.
    auto operator co_await() const {
        struct Awaiter : Waiting {
            T await_resume() {
                if (this->result) this->result->ThrowUnlessDone();
                if constexpr (!std::is_void_v<T>) return *this->result->value;
            }
        };
        return Awaiter{{{}, result}};
    }
    /// co_await gives how it ended and never throws: for steps that must follow in every case, even after the owner's
    /// end. So a loop around it has to look for that end itself, or it would spin.
    auto Settled() const {
        struct Awaiter : Waiting {
            TaskStatus await_resume() {
                if (!this->result) return TaskStatus::Done;
                this->result->observed = true;
                return this->result->status;
            }
        };
        return Awaiter{{{}, result}};
    }

private:
    struct Waiting : TaskState::Waiter {
        Shared<TaskResult<T>> result;
        bool await_ready() const { return !result || !result->IsRunning(); }
        void await_suspend(std::coroutine_handle<> waiting) {
            this->frame = waiting;
            result->Wait(*this);
        }
    };
    Shared<TaskResult<T>> result;
};

/// Completes a task by hand; the first attempt wins, from whatever thread, but who waits goes on on the main thread.
/// It is cancelled when it goes, on any thread, and as a member of a scene object or service when that ends.
template<class T = void> class TaskSource final : EndsWithOwner {
public:
    TaskSource() = default;
    /// For one that is no member: it ends with this scene object or service. Any other owner is refused.
    template<class Owner> explicit TaskSource(Owner* endsWith) : owner(HomeOf(endsWith)) {
        if (owner.IsAbsent()) Detail::ThrowUnknownOwner(NameOf<Owner>());
        result->EndWith(owner);
    }
    ~TaskSource() override { TryCancel(); }

    Task<T> Get() const { return Task<T>(result); }
    bool HasEnded() const { return result->claimed; }

    /// Whether this call completed it.
    template<class... Value> bool TrySet(Value&&... value) {
        if (result->claimed.exchange(true)) return false;
        if constexpr (!std::is_void_v<T>) result->value.emplace(std::forward<Value>(value)...);
        result->FinishOnMainThread(TaskStatus::Done, nullptr);
        return true;
    }
    bool TryFail(std::exception_ptr error) { return result->TryEnd(TaskStatus::Failed, std::move(error)); }
    bool TryCancel() { return result->TryEnd(TaskStatus::Cancelled, nullptr); }

    /// Cancels the present wait and is ready for a new one. Who awaited it may begin another inside this call; that one
    /// is cancelled, too. Main thread only.
    void Reset() {
        while (TryCancel()) {
        }
        result = Shared(new TaskResult<T>);
        if (ownerEnded) TryCancel();
        if (!owner.IsAbsent()) result->EndWith(owner);
    }

private:
    void OnOwnerEnded() override {
        ownerEnded = true;
        while (TryCancel()) {
        }
    }
    bool ownerEnded = false; // nobody can complete it any more
    Ref<Object> owner;       // of one that is no member
    Shared<TaskResult<T>> result{new TaskResult<T>};
};

/// What a function that returns a Task is compiled into.
template<class T> struct TaskReturn {
    Shared<TaskResult<T>> result{new TaskResult<T>};
    template<class Value> void return_value(Value&& value) { result->value.emplace(std::forward<Value>(value)); }
};
template<> struct TaskReturn<void> {
    Shared<TaskResult<void>> result{new TaskResult<void>};
    void return_void() {}
};
struct TaskPromiseBase : FramePool {
    std::suspend_never initial_suspend() noexcept { return {}; }
    void unhandled_exception();

    /// Each wait passes here before it begins.
    template<class Awaited> Awaited&& await_transform(Awaited&& awaited) {
        const Object* owner = pins.Owner();
        if constexpr (requires { awaited.BeginFor(owner); })
            awaited.BeginFor(owner);
        else if constexpr (requires { awaited.IsRunning(); })
            if (owner && !owner->IsAlive() && awaited.IsRunning()) throw Cancelled();
        return std::forward<Awaited>(awaited);
    }

protected:
    Pins pins;
    std::exception_ptr error;
    TaskStatus status = TaskStatus::Done;
};
template<class T, class... Args> struct TaskPromise : TaskReturn<T>, TaskPromiseBase {
    explicit TaskPromise(std::remove_reference_t<Args>&... args) { pins.Hold<Args...>(args...); }
    Task<T> get_return_object() { return Task<T>(this->result); }

    /// First the frame goes with all it holds, then those run who wait for it.
    struct End {
        bool await_ready() noexcept { return false; }
        void await_suspend(std::coroutine_handle<TaskPromise> frame) noexcept {
            TaskPromise& promise = frame.promise();
            Shared<TaskResult<T>> result = std::move(promise.result);
            std::exception_ptr failure = std::move(promise.error);
            TaskStatus outcome = promise.status;
            frame.destroy();
            result->claimed = true;
            result->Finish(outcome, std::move(failure));
        }
        void await_resume() noexcept {}
    };
    End final_suspend() noexcept { return {}; }
};

} // namespace Corvane

template<class T, class... Args> struct std::coroutine_traits<Corvane::Task<T>, Args...> {
    static_assert(Corvane::CanAllBeKept<Args...>,
                  "a task outlives its caller's arguments: take them by value, and make no lambda a task");
    using promise_type = Corvane::TaskPromise<T, Args...>;
};

namespace Corvane {

/// Which of two ended first, 0 or 1, however it ended; the first one when both have.
Task<int> FirstOf(Task<> a, Task<> b);
/// Ends when all are done, or at the first failure, while the others run on.
Task<> All(std::vector<Task<>> tasks);
/// Ends when all have ended, and then fails with the first failure.
Task<> AllSettled(std::vector<Task<>> tasks);

/// The same task without its result.
template<class T> Task<> WithoutResult(Task<T> task) { co_await task; }

/// Runs a plain function on another thread; whoever awaits the result goes on on the main thread. The function may use
/// only what it holds itself.
template<class Function> auto OnWorkerThread(Function work) -> Task<std::invoke_result_t<Function>> {
    using Result = std::invoke_result_t<Function>;
    struct Job {
        Function work;
        Shared<TaskResult<Result>> result{new TaskResult<Result>};
        std::exception_ptr error{};
        void Run() {
            try {
                if constexpr (std::is_void_v<Result>)
                    work();
                else
                    result->value.emplace(work());
            } catch (...) {
                error = std::current_exception();
            }
        }
    };
    auto* job = new Job{std::move(work)}; // handed from thread to thread, and freed on the main one
    Task<Result> task(job->result);
    WorkerThreads::Run([job] {
        job->Run();
        MainThread::Post([job] {
            std::unique_ptr<Job> owned(job);
            owned->result->Finish(owned->error ? TaskStatus::Failed : TaskStatus::Done, owned->error);
        });
    });
    return task;
}

} // namespace Corvane
