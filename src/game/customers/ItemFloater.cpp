#include "game/customers/ItemFloater.h"

#include "corvane/math/Interpolate.h"
#include "corvane/scene/Transform.h"
#include "corvane/system/Random.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void ItemFloater::Wake() { defaultPosition = nextPoint = GetTransform().LocalPosition(); }

void ItemFloater::Update() {
    Vector3 place = GetTransform().LocalPosition();
    if (Distance(place, nextPoint) < 0.01f) {
        // Each number is -1 or 0: it goes to the left, down, both, or back to where it was.
        Vector3 direction(float(Random::Range(-1, 1)), float(Random::Range(-1, 1)));
        nextPoint = defaultPosition + Normalized(direction) * amplitude;
        time = 0;
    }
    time += Time().delta * moveSpeedMultiplier;
    GetTransform().SetLocalPosition(place + (nextPoint - place) * Clamp01(time));
}

} // namespace Orvel::Yumbalo
