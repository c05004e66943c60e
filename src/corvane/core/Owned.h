#pragma once
#include "corvane/core/detail/ServiceMemory.h"

namespace Corvane {

namespace Detail {
/// What Owned is for all types.
class OwnedMemory final : EndsWithOwner {
public:
    OwnedMemory() = default;
    explicit OwnedMemory(const void* service);
    OwnedMemory(OwnedMemory&& other) noexcept : memory(std::exchange(other.memory, nullptr)) {}
    OwnedMemory& operator=(OwnedMemory&& other) noexcept;
    ~OwnedMemory() override;
    bool IsEmpty() const { return !memory; }

private:
    void OnOwnerEnded() override;
    ServiceMemory* memory = nullptr;
    bool ownerEnded = false;
};
} // namespace Detail

/// An object of one's own that a container has built: by Container::Make, or because it is bound "per use". Its
/// subscriptions and waits end when this lets go of it, with the component or service that this is a member of, or
/// with the container, whichever comes first. Its memory stays until its last coroutine has ended. The services that
/// it was given go with the container, so don't keep it beyond that.
template<class T> class Owned {
public:
    Owned() = default;
    Owned(std::nullptr_t) {}
    template<std::derived_from<T> Derived> Owned(Owned<Derived>&& other)
        : target(other.target),
          memory(std::move(other.memory)) {}

    explicit operator bool() const { return !memory.IsEmpty(); }
    /// The object, or null.
    T* Get() const { return *this ? target : nullptr; }
    T* operator->() const {
        if (!*this) Detail::ThrowNullReference(NameOf<T>(), false);
        return target;
    }
    T& operator*() const { return *operator->(); }

private:
    template<class> friend class Owned;
    template<class> friend struct Argument;
    friend class Container;
    struct Adopted {};
    Owned(Adopted, T* made) : target(made), memory(made) {}

    T* target = nullptr;
    Detail::OwnedMemory memory;
};

} // namespace Corvane
