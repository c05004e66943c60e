#include "corvane/physics/Physics2D.h"

#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/scene/SceneObject.h"

#include <algorithm>
#include <limits>

namespace Corvane::Physics2D {

/// How many steps lead up from one to the other; -1 when none do.
static int Levels(const Transform* from, const Transform* to) {
    int levels = 0;
    for (; from != to; from = from->Parent(), ++levels)
        if (!from) return -1;
    return levels;
}

int HeightOf(const Collider2D& collider) {
    constexpr int above = 1000; // farther than anything below
    const Transform& own = collider.GetTransform();
    auto order = DrawOrder::Get();
    int height = -1, nearest = std::numeric_limits<int>::max();
    for (std::size_t i = 0; i < order.size(); ++i) {
        const Transform& other = order[i].component->GetTransform();
        int distance = Levels(&other, &own);
        if (distance < 0) distance = Levels(&own, &other) + above;
        if (distance < above || distance > above) {
            if (distance > nearest) continue;
            nearest = distance;
            height = int(i);
        }
    }
    return height;
}

} // namespace Corvane::Physics2D
