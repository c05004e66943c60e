#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Waits.h"

#include <functional>
#include <mutex>
#include <ranges>
#include <type_traits>
#include <vector>

namespace Corvane {
class Container;
}

namespace Orvel::ToolKit {

/// How the start of a service went.
enum class ServiceStatus { Undefine, Initialized, Broken };
ENUM_NAMES(ServiceStatus, Undefine, Initialized, Broken)

/// The published state of a service that takes a while to start. Any thread may use it.
template<class T> class IServiceStateChangeToken {
public:
    using State = T;
    virtual ~IServiceStateChangeToken() = default;

    virtual T ServiceState() const = 0;
    /// The identifier under which it is bound.
    virtual const std::string& ID() const = 0;

    /// Calls `method(id, state)` at each change until the service is initialized, for the last time then; at once, and
    /// only once, if it already is. It runs on the thread that changes the state. A subscription ends with its owner.
    template<class Owner, class Method> void Subscribe(Owner* owner, Method method) {
        if constexpr (std::is_member_function_pointer_v<Method>)
            Add({Corvane::LifeOf(owner), std::bind_front(method, owner)});
        else
            Add({Corvane::LifeOf(owner), std::move(method)});
    }

    /// Ends when the service is initialized, however long that takes; who reads it first starts the watch.
    virtual Corvane::Task<> InitializationTask() = 0;
    Corvane::Task<> WaitInitialization() { return InitializationTask(); }

protected:
    struct Subscriber {
        Corvane::OwnerLife owner;
        std::function<void(const std::string& id, const T& state)> call;
    };
    virtual void Add(Subscriber subscriber) = 0;
};

/// What a service writes its state into. A token of its own says when that counts as initialized.
template<class T> class ServiceStateChangeToken : public IServiceStateChangeToken<T> {
public:
    T ServiceState() const override {
        std::lock_guard hold(lock);
        return serviceState;
    }
    const std::string& ID() const override { return id; }

    Corvane::Task<> InitializationTask() override {
        if (!isWatched.exchange(true)) {
            if (Corvane::MainThread::IsCurrent())
                Watch().Forget();
            else
                Corvane::MainThread::Post([this, life = Corvane::LifeOf(this)] {
                    if (life.GoesOn()) Watch().Forget();
                });
        }
        return initialization.Get();
    }

protected:
    virtual bool IsInitialized(const T& state) const = 0;

    void SetServiceState(T state) {
        {
            std::lock_guard hold(lock);
            serviceState = std::move(state);
        }
        CallSubscribers();
    }

private:
    using typename IServiceStateChangeToken<T>::Subscriber;
    template<class Token> friend Token& BindServiceStateChangeToken(Corvane::Container&, std::string);

    void Add(Subscriber subscriber) override {
        bool isInitialized;
        {
            std::lock_guard hold(lock);
            subscribers.push_back(std::move(subscriber));
            isInitialized = IsInitialized(serviceState);
        }
        if (isInitialized) CallSubscribers();
    }

    /// The newest first, and never under the lock, so that they may do anything.
    void CallSubscribers() {
        if (IsInitialized(ServiceState())) {
            while (auto newest = TakeNewest()) Call(*newest);
            return;
        }
        std::unique_lock hold(lock);
        std::vector<Subscriber> present = subscribers;
        hold.unlock();
        for (const Subscriber& subscriber : present | std::views::reverse) Call(subscriber);
    }
    std::optional<Subscriber> TakeNewest() {
        std::lock_guard hold(lock);
        if (subscribers.empty()) return std::nullopt;
        Subscriber newest = std::move(subscribers.back());
        subscribers.pop_back();
        return newest;
    }
    void Call(const Subscriber& subscriber) {
        if (subscriber.owner.GoesOn())
            Corvane::Guarded(subscriber.owner, "service state", [&] { subscriber.call(id, ServiceState()); });
    }

    Corvane::Task<> Watch() {
        constexpr double maxDelay = 30; // seconds; those in the background don't count
        const double startTime = Corvane::Time().unscaled;
        bool isThrottled = false;
        co_await Corvane::WaitUntil([&] {
            if (IsInitialized(ServiceState())) return true;
            if (!isThrottled && Corvane::Time().unscaled - startTime > maxDelay) {
                isThrottled = true;
                Corvane::Log(Corvane::LogLevel::Error, "Service throttled");
            }
            return false;
        });
        initialization.TrySet();
    }

    mutable std::mutex lock; // for the state and the subscribers
    T serviceState{};
    std::vector<Subscriber> subscribers;
    std::string id;
    std::atomic<bool> isWatched = false;
    Corvane::TaskSource<> initialization;
};

} // namespace Orvel::ToolKit
