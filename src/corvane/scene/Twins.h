#pragma once
#include "corvane/core/Object.h"

namespace Corvane {

/// While a tree is being copied, each of its objects knows its copy. So references inside the tree find their way to
/// the same place in the copy, without a table.
class TwinMap {
public:
    static void Set(Object& source, Object* copy) { source.twin = copy; }
    static Object* Of(const Object& source) { return source.twin; }

    /// The same reference seen from the copy: outside references stay.
    template<class T> static Ref<T> Follow(const Ref<T>& from) {
        if (!from.IsAlive()) return from;
        Object* source = Object::slots[from.slot].object;
        if (!source->twin) return from;
        Ref<T> to;
        auto inside = reinterpret_cast<const char*>(from.target) - reinterpret_cast<const char*>(source);
        to.target = reinterpret_cast<T*>(reinterpret_cast<char*>(source->twin) +
                                         inside); // of the same class, so at the same place
        to.slot = source->twin->slot;
        to.generation = source->twin->generation;
        return to;
    }
};

} // namespace Corvane
