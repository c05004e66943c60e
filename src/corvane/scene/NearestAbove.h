#pragma once
#include "corvane/scene/SceneObject.h"

namespace Corvane {

/// Remembers the nearest component of a class on an object or above it, and looks again only when a tree has changed.
template<class T> class NearestAbove {
public:
    T* Of(const Transform& from) const {
        if (std::exchange(version, Transform::TreeVersion()) != version) found = from.Owner().GetInParents<T>();
        return found;
    }

private:
    mutable std::uint32_t version = 0;
    mutable T* found = nullptr;
};

} // namespace Corvane
