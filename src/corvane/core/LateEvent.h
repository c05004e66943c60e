#pragma once
#include "corvane/core/Event.h"

namespace Corvane {

/// An Event for news that may be told later than it happened: it can take its list of subscribers along. Owners and
/// threads are as there. But who is on the list is called also after a removal; only who has ended is
/// skipped.
template<class... Args> class LateEvent {
public:
    /// One Event for each subscription, in their order.
    using Audience = std::vector<std::shared_ptr<const Event<Args...>>>;

    template<class Owner, class Class> void Add(Owner* owner, void (Class::*method)(Args...)) {
        Append(owner, method, KeyOf(owner, method));
    }
    /// For a function without a name. It can't be removed, so it stays as long as its owner.
    template<class Owner> void Add(Owner* owner, std::function<void(Args...)> function) {
        Append(owner, std::move(function), {});
    }
    /// Takes off the last equal subscription, or nothing.
    template<class Owner, class Class> void Remove(Owner* owner, void (Class::*method)(Args...)) {
        std::lock_guard hold(lock);
        auto last = std::ranges::find(list.rbegin(), list.rend(), KeyOf(owner, method), &Subscription::key);
        if (last != list.rend()) list.erase(std::next(last).base());
    }

    /// Those who are subscribed now.
    Audience TakeAlong() const {
        Audience audience;
        std::lock_guard hold(lock);
        for (const Subscription& each : list)
            if (each.call->HasSubscribers()) audience.push_back(each.call);
        return audience;
    }
    bool HasSubscribers() const { return !TakeAlong().empty(); }

    /// Calls them at once. The first that throws ends the raise, and the caller gets the error.
    void RaiseUnguarded(Args... args) const {
        for (const auto& subscriber : TakeAlong()) subscriber->RaiseUnguarded(args...);
    }

private:
    using Key = std::pair<void*, std::array<char, 2 * sizeof(void*)>>;
    struct Subscription {
        Key key;
        std::shared_ptr<const Event<Args...>> call;
    };

    template<class Owner, class Class> static Key KeyOf(Owner* owner, void (Class::*method)(Args...)) {
        Key key{static_cast<Class*>(owner), {}};
        std::memcpy(key.second.data(), &method, sizeof method);
        return key;
    }
    template<class Owner, class Handler> void Append(Owner* owner, Handler handler, Key key) {
        auto call = std::make_shared<Event<Args...>>();
        call->Add(owner, std::move(handler));
        std::lock_guard hold(lock);
        std::erase_if(list, [](const Subscription& each) { return !each.call->HasSubscribers(); });
        list.push_back({key, std::move(call)});
    }

    mutable std::mutex lock;
    std::vector<Subscription> list;
};

} // namespace Corvane
