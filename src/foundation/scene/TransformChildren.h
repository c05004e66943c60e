#pragma once
#include "corvane/scene/Transform.h"

namespace Orvel::ToolKit {

/// The direct children of a transform, inactive ones included. A walk over them sees those that were there when it
/// began, even if more are added meanwhile; none may be taken away.
class TransformChildren {
public:
    explicit TransformChildren(const Corvane::Transform& transform) : transform(&transform) {}

    std::size_t Count() const { return transform->Children().size(); }
    Corvane::Transform& operator[](std::size_t index) const { return *transform->Children().at(index); }

    class Enumerator {
    public:
        Corvane::Transform& operator*() const { return TransformChildren(*transform)[index]; }
        Enumerator& operator++() { return ++index, *this; }
        bool operator==(const Enumerator& other) const { return index == other.index; }

    private:
        friend TransformChildren;
        Enumerator(const Corvane::Transform* transform, std::size_t index) : transform(transform), index(index) {}
        const Corvane::Transform* transform;
        std::size_t index;
    };
    Enumerator begin() const { return {transform, 0}; }
    Enumerator end() const { return {transform, Count()}; }

private:
    const Corvane::Transform* transform;
};

} // namespace Orvel::ToolKit
