#pragma once
#include "corvane/scene/Component.h"
#include "foundation/threading/IApplicationLifetimeEvents.h"
#include "foundation/threading/ICoroutineRunner.h"

#include <functional>
#include <span>

namespace Orvel::ToolKit {

/// Gets work done on the main thread for code that runs on any other. It stays when scenes change. What still waits
/// when the program ends is dropped: only a line for the log and the like, which mustn't be, goes to MainThread::Post.
class CorvaneDispatcher final : public Corvane::Component, public ICoroutineRunner, public IApplicationLifetimeEvents {
    FIELDS(CorvaneDispatcher)
public:
    using Action = std::function<void()>;

    /// Calls an action in the dispatcher's next update, after those that came before it. What an action itself
    /// dispatches waits for the frame after. Any thread may call this, also before there is a dispatcher. An empty
    /// action is ignored.
    static void Dispatch(Action action);
    /// The same for several; another thread's actions may come in between.
    static void Dispatch(std::span<const Action> actions);

    Corvane::RoutineHandle StartCoroutine(Corvane::Routine routine) override { return Run(std::move(routine)); }
    void StopCoroutine(Corvane::RoutineHandle handle) override { handle.Stop(); }
    void StopCoroutine(const Corvane::Routine& routine) override { Corvane::RoutineList::Stop(routine); }

protected:
    void Wake() override;
    void Update() override;
    void OnPause(bool paused) override { ApplicationPauseChanged.RaiseUnguarded(paused); }
    void OnDestroy() override;
};

/// Calls an event handler on the main thread.
template<class Handler, class Sender, class T> void InvokeOnMainThread(Handler eventHandler, Sender sender, T e) {
    CorvaneDispatcher::Dispatch([=] { eventHandler(sender, e); });
}

/// A handler for any event and thread: it dispatches the method, which runs unless its owner has gone by then.
template<class Owner> auto Dispatched(Owner* owner, void (Owner::*method)()) {
    return [=, life = Corvane::LifeOf(owner)](const auto&...) {
        CorvaneDispatcher::Dispatch([=] {
            if (life.GoesOn()) (owner->*method)();
        });
    };
}

/// Binds the dispatcher and both of its contracts; ask for it as Ref<...>.
void BindCorvaneDispatcher(Corvane::Container& container);

} // namespace Orvel::ToolKit
