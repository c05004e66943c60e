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
        // Each is -1 or 0, so it drifts to the left, down or both, and now and then back to its place.
        Vector3 direction(float(Random::Range(-1, 1)), float(Random::Range(-1, 1)));
        nextPoint = defaultPosition + Normalized(direction) * amplitude;
        time = 0;
    }
    time += Time().delta * moveSpeedMultiplier;
    GetTransform().SetLocalPosition(place + (nextPoint - place) * Clamp01(time));
}

} // namespace Orvel::Yumbalo
