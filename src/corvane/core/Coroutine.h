#pragma once
#include "corvane/core/Guarded.h"

#include <array>
#include <type_traits>

namespace Corvane {

/// Holds the objects and services whose functions a coroutine runs, until it ends.
class Pins {
public:
    Pins() = default;
    Pins(const Pins&) = delete;
    ~Pins() { Release(); }
    void Release() {
        while (count > 0) held[--count]->Unpin();
    }
    /// Gets all arguments of a coroutine, and holds those that it takes as references.
    template<class... Args> void Hold(std::remove_reference_t<Args>&... args) {
        static_assert((std::is_reference_v<Args> + ... + 0) <= Most, "a coroutine can't hold so many references");
        (HoldOne<Args>(args), ...);
    }

    /// Whose coroutine it is: the first that is held, so for a method its own object or service. Null for nobody's.
    const Object* Owner() const { return count > 0 ? held[0] : nullptr; }
    /// The same for error lines.
    std::string Who() const { return WhoIs(Owner(), firstClass); }

private:
    static constexpr std::size_t Most = 4;
    template<class Arg> void HoldOne(std::remove_reference_t<Arg>& argument) {
        if constexpr (std::is_reference_v<Arg>) {
            if (!firstClass) firstClass = &typeid(argument);
            Object* home = HomeOf(&argument);
            if (!home) return;
            home->Pin();
            held[count++] = home;
        }
    }
    std::array<Object*, Most> held{};
    std::size_t count = 0;
    const std::type_info* firstClass = nullptr;
};

/// Whether a coroutine may take such an argument. The first one may be the object whose method it is.
template<class Argument, bool IsFirst> constexpr bool CanBeKept = [] {
    using Type = std::remove_reference_t<Argument>;
    if constexpr (!std::is_reference_v<Argument>)
        return true;
    else if constexpr (!requires { sizeof(Type); })
        return false; // a lambda's captures die before its coroutine
    else if constexpr (std::derived_from<std::remove_cv_t<Type>, Object>)
        return true;
    else if constexpr (std::is_rvalue_reference_v<Argument> || !std::is_class_v<Type> || std::is_const_v<Type>)
        return false;
    else if constexpr (FullNameOf<Type>().starts_with("std::") || requires(Type& value) { value == value; })
        return false;
    else
        return IsFirst || std::is_polymorphic_v<Type> || !std::is_copy_assignable_v<Type>;
}();

/// A coroutine outlives its caller's arguments, so it takes them by value, or as a reference to something that can be
/// held in memory: a scene object or a service. A reference to what looks like a value doesn't compile: to a number, to
/// anything constant, of the standard library or comparable, and, behind the first argument, to plain data.
template<class... Args> constexpr bool CanAllBeKept = true;
template<class First, class... Rest> constexpr bool CanAllBeKept<First, Rest...> =
    CanBeKept<First, true> && (CanBeKept<Rest, false> && ...);

} // namespace Corvane
