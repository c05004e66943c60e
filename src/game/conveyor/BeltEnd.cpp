/*
 * Keeps a belt's end just outside the camera's view, measuring outwards on either side. FitPicture
 * goes there both ways, Update only outwards.
 */
#include "game/conveyor/BeltEnd.h"

#include "corvane/graphics/Camera.h"
#include "corvane/scene/Transform.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void BeltEnd::FitPicture() { MoveOut(WayOut()); }

void BeltEnd::Update() {
    if (const float way = WayOut(); way > 0) MoveOut(way);
}

float BeltEnd::Side() const { return GetTransform().LocalPosition().x < 0 ? -1 : 1; }

float BeltEnd::WayOut() const {
    const Camera* camera = Camera::Main();
    if (!camera) return 0;
    const Bounds picture = camera->View();
    const float gone = (GetTransform().Position().x - picture.center.x) * Side();
    // With a half width of 10, room 1 and scale 1, an end at 9 or -9 gets 10 + 1 - 9 = 2.
    return picture.extents.x + room * GetTransform().LossyScale().x - gone;
}

void BeltEnd::MoveOut(float way) { GetTransform().SetPosition(GetTransform().Position() + Vector3(way * Side(), 0)); }

} // namespace Orvel::Yumbalo
