#pragma once
#include "corvane/core/Error.h"
#include "corvane/core/TypeName.h"
#include "corvane/core/detail/Lifetime.h"

#include <atomic>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <string>
#include <type_traits>

namespace Corvane {

struct TypeInfo;

/// What a reference can point to: scene objects, components and assets. Each has a numbered slot whose generation
/// changes when it is destroyed; that is how references know.
class Object : public Lifetime {
public:
    Object();
    ~Object() override;

    std::string name;
    std::uint32_t flags = 0;
    /// Those of what the program made for itself: hidden from people, or never saved.
    static constexpr std::uint32_t InternalFlags = 61;

    /// The description of the class that was made, or null for what no authored data can make.
    const TypeInfo* Type() const { return type; }
    bool IsAlive() const { return alive; }
    /// How error lines call it: "Customer on Room/Bear(Clone)", "Room/Bear(Clone)", or just its name.
    virtual std::string Title() const;

    /// What injected this object stays in memory as long as the object's own code may run.
    void KeepInMemory(Lifetime* services);

    /// How many objects there are, and how many of them are dead but still held by a running coroutine. The second
    /// number goes back to 0 by itself; if it doesn't, something waits for ever.
    struct Census {
        std::size_t living = 0, held = 0;
    };
    static Census Count() { return census; }

    /// From here on every reference to it is a destroyed one. Only who owns it calls this; others ask World::Destroy.
    void Kill();

private:
    template<class> friend class Ref;
    friend class Assets;
    friend class ObjectTree;
    friend class SceneObject;
    friend class Twins;

    struct Slot { // without initial values, so that the table costs nothing when the program starts
        std::uint32_t generation;
        Object* object;

        std::atomic_ref<std::uint32_t> Generation() { return std::atomic_ref(generation); }
    };
    static constexpr std::uint32_t SlotLimit = 1 << 20;
    static Slot slots[SlotLimit];
    static Census census;

    const std::uint32_t slot, generation;
    const TypeInfo* type = nullptr;
    Object* twin = nullptr; // its copy, while the tree that it is in is being copied
    Lifetime* services = nullptr;
    bool alive = true;
};

namespace Detail {
[[noreturn]] void ThrowNullReference(std::string_view type, bool destroyed);
}

/// What a field uses for any object: absent, alive, or destroyed but still referenced. A destroyed object equals an
/// absent one, and using either throws NullReference. It owns nothing, so references in a circle can't leak.
template<class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : target(object) {
        if (!object) return;
        const Object& identity = AsObject(*object);
        slot = identity.slot;
        generation = identity.generation;
    }
    template<class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : target(other.target),
                               slot(other.slot),
                               generation(other.generation) {}

    bool IsAlive() const {
        return target && Object::slots[slot].Generation().load(std::memory_order_relaxed) == generation;
    }
    explicit operator bool() const { return IsAlive(); }
    /// True only for what was never set: a destroyed object is no longer there, but not absent.
    bool IsAbsent() const { return !target; }

    /// The object, or null when there is none any more.
    T* Get() const { return IsAlive() ? target : nullptr; }
    T* operator->() const {
        if (!IsAlive()) Detail::ThrowNullReference(NameOf<T>(), target);
        return target;
    }
    T& operator*() const { return *operator->(); }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }

private:
    template<class> friend class Ref;
    friend class Twins;
    static const Object& AsObject(const T& object) {
        if constexpr (std::derived_from<T, Object>)
            return object;
        else
            return dynamic_cast<const Object&>(object); // an interface that a component implements
    }
    T* target = nullptr;
    std::uint32_t slot = 0, generation = 0;
};

} // namespace Corvane
