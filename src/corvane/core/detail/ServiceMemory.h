#pragma once
#include "corvane/core/Object.h"
#include "corvane/core/detail/Lodging.h"

#include <memory>
#include <typeinfo>
#include <vector>

namespace Corvane {

/// The memory of all services of one container, or of one that was built "per use". They share one lifetime, which
/// their running coroutines, and those of every component that was injected from the container, prolong.
class ServiceMemory final : public Object, EndsWithOwner {
public:
    /// Its services may use those of `parent`, and end with them at the latest.
    explicit ServiceMemory(ServiceMemory* parent);

    /// Builds a service here; `make` gets the place and returns what it constructed there.
    template<class T, class Make> T* Hold(Make&& make) {
        auto lodging = std::make_unique<Lodging>(Lodging::Shape::Of<T>(), this);
        T* made = lodging->Build(*this, make);
        services.push_back(std::move(lodging));
        return made;
    }
    /// The subscriptions and waits of its services end; they themselves stay.
    void Stop();
    /// The one who made it lets go: it stops, and the memory goes with the last running coroutine.
    void Close();

private:
    void OnOwnerEnded() override { Stop(); }
    void Free() override;
    std::vector<std::unique_ptr<Lodging>> services;
    ServiceMemory* parent;
    bool isClosed = false;
};

/// Whether the owner of a subscription or of a waiting function still counts. Without an owner it does always.
class OwnerLife {
public:
    OwnerLife() = default;
    explicit OwnerLife(Object* object, const std::type_info* type = nullptr) : object(object), type(type) {}
    bool GoesOn() const { return object.IsAbsent() || object.IsAlive(); }

    // For error lines; either may be null.
    const Object* Home() const { return object.Get(); }
    const std::type_info* Class() const { return type; }

private:
    Ref<Object> object;
    const std::type_info* type = nullptr;
};

/// The object that something is, also when it is known by an interface only; or null.
template<class T> Object* AsObject(T* something) {
    if constexpr (std::derived_from<T, Object>)
        return const_cast<std::remove_const_t<T>*>(something);
    else if constexpr (std::is_polymorphic_v<T>)
        return const_cast<Object*>(dynamic_cast<const Object*>(something));
    else
        return nullptr;
}

/// What a pointer to an owner lives in: itself, when it is an object, else the memory of its container or world, or
/// null.
template<class Owner> Object* HomeOf(Owner* owner) {
    Object* itself = AsObject(owner);
    return itself ? itself : Residence::HomeAt(owner);
}

namespace Detail {
[[noreturn]] void ThrowUnknownOwner(std::string_view type);
}

/// The life of a scene object, an asset, a service or what PerWorld keeps. Throws for any other owner, since nobody
/// would learn of its end.
template<class Owner> OwnerLife LifeOf(Owner* owner) {
    Object* home = HomeOf(owner);
    if (!home) Detail::ThrowUnknownOwner(NameOf<Owner>());
    return OwnerLife(home, &typeid(*owner));
}

} // namespace Corvane
