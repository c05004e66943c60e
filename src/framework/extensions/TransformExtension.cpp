/*
 * Changes single coordinates of a transform and walks its children. Each setter hands a small
 * change to ChangeWorld or ChangeLocal, which read the position, apply the change and write all of
 * it back, so the other coordinates keep their values in that space.
 */
#include "framework/extensions/TransformExtension.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static void ChangeWorld(Transform& transform, auto change) {
    Vector3 position = transform.Position();
    change(position);
    transform.SetPosition(position);
}
// The same below the parent. With an unturned, unscaled parent at x = 10, SetLocalX with 12 puts
// the child at 22 in the world, SetWorldX with 12 at 12.
static void ChangeLocal(Transform& transform, auto change) {
    Vector3 position = transform.LocalPosition();
    change(position);
    transform.SetLocalPosition(position);
}

void SetWorldX(Transform& transform, float x) {
    ChangeWorld(transform, [x](Vector3& position) { position.x = x; });
}
void SetWorldY(Transform& transform, float y) {
    ChangeWorld(transform, [y](Vector3& position) { position.y = y; });
}
void SetWorldZ(Transform& transform, float z) {
    ChangeWorld(transform, [z](Vector3& position) { position.z = z; });
}
void SetWorldXY(Transform& transform, Vector2 xy) {
    ChangeWorld(transform, [xy](Vector3& position) { position = {xy.x, xy.y, position.z}; });
}
void SetLocalX(Transform& transform, float x) {
    ChangeLocal(transform, [x](Vector3& position) { position.x = x; });
}
void SetLocalY(Transform& transform, float y) {
    ChangeLocal(transform, [y](Vector3& position) { position.y = y; });
}
void SetLocalZ(Transform& transform, float z) {
    ChangeLocal(transform, [z](Vector3& position) { position.z = z; });
}
void SetLocalXY(Transform& transform, Vector2 xy) {
    ChangeLocal(transform, [xy](Vector3& position) { position = {xy.x, xy.y, position.z}; });
}

Sequence<Ref<Transform>> GetChildren(const Transform& transform) {
    return Sequence<Ref<Transform>>([parent = Ref(&transform)]() -> Walk<Ref<Transform>> {
        // The parent is held by a Ref and checked at each step, so the walk ends if it is
        // destroyed meanwhile. The size is read again, too, so children added at the end are still
        // reached.
        for (std::size_t i = 0; parent && i < parent->Children().size(); ++i) co_yield parent->Children()[i];
    });
}

} // namespace Orvel::Template::Vizu
