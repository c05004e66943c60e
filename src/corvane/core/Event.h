#pragma once
#include "corvane/core/Guarded.h"
#include "corvane/core/Object.h"
#include "corvane/core/detail/ServiceMemory.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

namespace Corvane {

/// Calls its subscribers in the order in which they subscribed. A subscription ends with its owner: a scene object, a
/// service or what PerWorld keeps. Add throws for any other owner, since nobody would learn of its end.
/// Adding and removing is safe from any thread and from inside a handler: who is removed meanwhile is skipped,
/// who is added waits for the next raise, and even the event itself may go. A raise allocates nothing.
template<class... Args> class Event {
public:
    template<class Owner, class Class> void Add(Owner* owner, void (Class::*method)(Args...)) {
        static_assert(sizeof method <= sizeof(Method));
        auto handler = HandlerOf(owner);
        handler->self = static_cast<Class*>(owner);
        std::memcpy(handler->method.data(), &method, sizeof method);
        handler->call = [](const Handler& h, Args... args) {
            void (Class::*target)(Args...);
            std::memcpy(&target, h.method.data(), sizeof target);
            (static_cast<Class*>(h.self)->*target)(args...);
        };
        Append(std::move(handler));
    }
    /// For a function without a name. It can't be removed, so it stays as long as its owner.
    template<class Owner> void Add(Owner* owner, std::function<void(Args...)> function) {
        auto handler = HandlerOf(owner);
        handler->function = std::move(function);
        handler->call = [](const Handler& h, Args... args) { h.function(args...); };
        Append(std::move(handler));
    }
    /// Takes off the last equal subscription, or nothing.
    template<class Owner, class Class> void Remove(Owner* owner, void (Class::*method)(Args...)) {
        Method bytes{};
        std::memcpy(bytes.data(), &method, sizeof method);
        void* self = static_cast<Class*>(owner);
        std::lock_guard hold(lock);
        if (!handlers) return;
        auto list = std::make_shared<List>(*handlers);
        auto last = std::find_if(list->rbegin(), list->rend(),
                                 [&](const auto& h) { return h->self == self && h->method == bytes; });
        if (last == list->rend()) return;
        (*last)->removed = true;
        list->erase(std::next(last).base());
        handlers = std::move(list);
    }
    void Clear() {
        std::lock_guard hold(lock);
        if (handlers)
            for (const auto& handler : *handlers) handler->removed = true;
        handlers = nullptr;
    }

    /// Calls all subscribers. One that throws is logged, and the rest are called.
    void operator()(Args... args) const {
        std::shared_ptr<const List> list = Present();
        if (!list) return;
        for (const auto& handler : *list)
            if (handler->Counts()) Guarded(handler->owner, "event", [&] { handler->call(*handler, args...); });
    }
    /// The same, but the first subscriber that throws ends the raise, and the caller gets the error.
    void RaiseUnguarded(Args... args) const {
        std::shared_ptr<const List> list = Present();
        if (!list) return;
        for (const auto& handler : *list)
            if (handler->Counts()) handler->call(*handler, args...);
    }

    /// For news that is told later: a call for each who is subscribed now, in their order. It reaches also who has
    /// been removed meanwhile, and does nothing once its owner has ended.
    std::vector<std::function<void(Args...)>> TakeAlong() const {
        std::vector<std::function<void(Args...)>> calls;
        std::shared_ptr<const List> list = Present();
        if (!list) return calls;
        for (const auto& handler : *list)
            if (handler->Counts())
                calls.push_back([handler](Args... args) {
                    if (handler->HasOwner()) handler->call(*handler, args...);
                });
        return calls;
    }

    bool HasSubscribers() const {
        std::shared_ptr<const List> list = Present();
        return list && std::ranges::any_of(*list, [](const auto& handler) { return handler->Counts(); });
    }

private:
    using Method = std::array<char, 2 * sizeof(void*)>;
    struct Handler {
        OwnerLife owner;
        void* self = nullptr;
        Method method{};
        void (*call)(const Handler&, Args...) = nullptr;
        std::function<void(Args...)> function;
        std::atomic<bool> removed = false;
        std::atomic<bool> ended = false; // an owner that has gone before its home

        bool HasOwner() const { return !ended.load(std::memory_order_relaxed) && owner.GoesOn(); }
        bool Counts() const { return !removed.load(std::memory_order_relaxed) && HasOwner(); }
    };
    using List = std::vector<std::shared_ptr<Handler>>;

    template<class Owner> static std::shared_ptr<Handler> HandlerOf(Owner* owner) {
        auto handler = std::make_shared<Handler>();
        handler->owner = LifeOf(owner);
        if (!AsObject(owner)) Residence::SetAtEnd(owner, std::shared_ptr<std::atomic<bool>>(handler, &handler->ended));
        return handler;
    }
    std::shared_ptr<const List> Present() const {
        std::lock_guard hold(lock);
        return handlers;
    }
    /// A new list each time, so that a running raise keeps the old one. Those whose owners have gone leave here.
    void Append(std::shared_ptr<Handler> handler) {
        std::lock_guard hold(lock);
        auto list = std::make_shared<List>();
        if (handlers)
            std::ranges::copy_if(*handlers, std::back_inserter(*list), [](const auto& h) { return h->Counts(); });
        list->push_back(std::move(handler));
        handlers = std::move(list);
    }

    mutable std::mutex lock;
    std::shared_ptr<const List> handlers;
};

} // namespace Corvane
