#pragma once
#include "corvane/core/detail/Lifetime.h"
#include "corvane/core/detail/Residence.h"

#include <optional>

namespace Corvane {

/// The place of one object that is no Object itself, and lives in one. The object goes with it.
class Lodging {
public:
    /// How to make room for a class and how to end it, for code that doesn't know the class.
    struct Shape {
        std::size_t size;
        void (*destroy)(void*);

        template<class T> static constexpr Shape Of() {
            static_assert(alignof(T) <= __STDCPP_DEFAULT_NEW_ALIGNMENT__);
            return {sizeof(T), [](void* made) { static_cast<T*>(made)->~T(); }};
        }
    };

    /// Without a home, nobody can learn of the object's end.
    Lodging(Shape shape, Object* home);
    Lodging(const Lodging&) = delete;
    ~Lodging();

    /// `make` constructs the object at the address that it gets; members such as a TaskSource end with `owner`.
    template<class Make> auto* Build(Lifetime& owner, Make&& make) {
        Construction scope(memory, shape.size, &owner);
        auto* made = make(memory);
        isBuilt = true;
        return made;
    }

private:
    Shape shape;
    void* memory;
    std::optional<Residence> residence; // from the start, since a constructor may subscribe to events already
    bool isBuilt = false;
};

} // namespace Corvane
