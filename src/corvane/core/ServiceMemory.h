#pragma once
#include "corvane/core/Object.h"

#include <functional>
#include <vector>

namespace Corvane {

/// The memory of all services of one container. They share one lifetime, which their running coroutines, and those of
/// every component that was injected from the container, prolong.
class ServiceMemory final : public Object {
public:
    /// `parent` outlives this.
    explicit ServiceMemory(ServiceMemory* parent);

    /// Which memory a service is in; null for what no container made.
    static ServiceMemory* Of(const void* service);

    /// Builds a service here; `make` gets the place and returns what it constructed there.
    template<class T, class Make> T* Hold(Make&& make) {
        return Build<T>(this, [&](void* at) {
            Reserve(at, sizeof(T)); // before, since a constructor may subscribe to events already
            try {
                T* made = make(at);
                services.push_back({at, [made] { delete made; }});
                return made;
            } catch (...) {
                Unreserve(at);
                throw;
            }
        });
    }
    /// The container lets go: subscriptions of its services end, and the memory goes with the last running coroutine.
    void Close();

private:
    struct Service {
        const void* begin;
        std::function<void()> destroy;
    };
    void Reserve(const void* begin, std::size_t size);
    static void Unreserve(const void* begin);
    void Free() override;
    std::vector<Service> services;
    ServiceMemory* parent;
};

/// Whether the owner of a subscription or of a waiting function still counts: a scene object, an asset or a service.
/// What is none of these counts always.
class OwnerLife {
public:
    OwnerLife() = default;
    explicit OwnerLife(Object* object) : object(object) {}
    bool GoesOn() const { return object.IsAbsent() || object.IsAlive(); }

private:
    Ref<Object> object;
};

/// What a pointer to an owner lives in: itself, when it is an object, else the memory of its container, or null.
template<class Owner> Object* HomeOf(Owner* owner) {
    if constexpr (std::derived_from<Owner, Object>) {
        return const_cast<std::remove_const_t<Owner>*>(owner);
    } else {
        if constexpr (std::is_polymorphic_v<Owner>)
            if (auto* object = dynamic_cast<const Object*>(owner)) return const_cast<Object*>(object);
        return ServiceMemory::Of(owner);
    }
}
template<class Owner> OwnerLife LifeOf(Owner* owner) { return OwnerLife(HomeOf(owner)); }

} // namespace Corvane
