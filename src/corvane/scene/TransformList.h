#pragma once
#include <cstddef>
#include <vector>

namespace Corvane {

class Transform;

/// The children of a transform, or the roots of a scene, in their order. However many there are, one leaves at once:
/// the gaps are closed when somebody looks.
class TransformList {
public:
    /// It holds until one comes or goes.
    const std::vector<Transform*>& All() const {
        if (gaps > 0) CloseGaps();
        return items;
    }
    auto begin() const { return All().begin(); }
    auto end() const { return All().end(); }
    bool IsEmpty() const { return items.size() == gaps; }

private:
    friend class Transform;
    friend class World;
    void Add(Transform& transform);
    void Remove(Transform& transform);
    void Move(Transform& transform, std::size_t index);
    void CloseGaps() const;

    mutable std::vector<Transform*> items; // null where one has left
    mutable std::size_t gaps = 0;
};

} // namespace Corvane
