#pragma once
#include "corvane/core/ServiceMemory.h"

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

private:
    static constexpr std::size_t Most = 4;
    template<class Arg> void HoldOne(std::remove_reference_t<Arg>& argument) {
        if constexpr (std::is_reference_v<Arg>) {
            Object* home = HomeOf(&argument);
            if (!home) return;
            home->Pin();
            held[count++] = home;
        }
    }
    std::array<Object*, Most> held{};
    std::size_t count = 0;
};

/// A coroutine outlives its caller's arguments, so it takes them by value, or as a reference to something that can be
/// held in memory: a scene object or a service. This refuses the rest while compiling.
template<class Argument> constexpr bool CanBeKept = [] {
    using Type = std::remove_reference_t<Argument>;
    if constexpr (!std::is_reference_v<Argument>)
        return true;
    else if constexpr (!requires { sizeof(Type); })
        return false; // a lambda's captures die before its coroutine
    else if constexpr (std::derived_from<std::remove_cv_t<Type>, Object>)
        return true;
    else
        return !std::is_rvalue_reference_v<Argument> && std::is_class_v<Type> && !std::is_const_v<Type>;
}();

} // namespace Corvane
