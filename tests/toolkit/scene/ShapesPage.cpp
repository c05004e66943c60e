/*
 * Makes one shape swell and shrink until it is told to rest. The buttons only switch `isPulsing`;
 * Update does the scaling from the time gathered in `seconds`.
 */
#include "corvane/scene/Transform.h"
#include "toolkit/scene/Toolkit.h"

#include <numbers>

namespace {

using namespace Corvane;

class ShapesPage final : public Component {
    FIELDS(ShapesPage, pulsing)
public:
    Ref<Transform> pulsing;

protected:
    void Start() override {
        Toolkit::AddAction("Grow, shrink", [this] { SetPulsing(true); });
        Toolkit::AddAction("Rest", [this] { SetPulsing(false); });
    }
    void Update() override {
        // Resting stops the time too, so the shape keeps its size and later goes on from there.
        if (!isPulsing) return;
        seconds += Time().delta;
        // One cycle takes 4 seconds: the scale is 1 at 0, 1.6 at 1, 1 at 2 and 0.4 at 3.
        pulsing->SetLocalScale(Vector3::One * (1 + 0.6f * std::sin(seconds * std::numbers::pi_v<float> / 2)));
    }

private:
    void SetPulsing(bool on) {
        isPulsing = on;
        Toolkit::Tell(on ? "It grows and shrinks" : "It rests");
    }
    bool isPulsing = false;
    float seconds = 0;
};

Toolkit::PageTypes<ShapesPage> types;

} // namespace
