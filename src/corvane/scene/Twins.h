#pragma once
#include "corvane/core/Object.h"

#include <vector>

namespace Corvane {

/// The objects of a tree that is being copied. As long as this lives, each of them knows its copy, so references inside
/// the tree find their way to the same place in the copy, without a table.
class Twins {
public:
    Twins() { sources.reserve(64); }
    Twins(const Twins&) = delete;
    ~Twins() {
        for (Object* source : sources) source->twin = nullptr;
    }

    void Add(Object& source, Object& copy) {
        source.twin = &copy;
        sources.push_back(&source);
    }
    /// Copies the authored fields of all.
    void CopyFields() const;

    /// The same reference seen from the copy: outside references stay.
    template<class T> static Ref<T> Follow(const Ref<T>& from) {
        if (!from.IsAlive()) return from;
        Object* source = Object::slots[from.slot].object;
        if (!source->twin) return from;
        Ref<T> to;
        // Both are of the same class, so an interface is at the same place in both.
        auto inside = reinterpret_cast<const char*>(from.target) - reinterpret_cast<const char*>(source);
        to.target = reinterpret_cast<T*>(reinterpret_cast<char*>(source->twin) + inside);
        to.slot = source->twin->slot;
        to.generation = source->twin->generation;
        return to;
    }

private:
    std::vector<Object*> sources;
};

} // namespace Corvane
