#pragma once
#include "corvane/input/PointerEvents.h"
#include "corvane/text/Label.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Picture.h"

namespace Orvel::ToolKit::StandardMenus {

/// A knob on a canvas that is dragged once around a circle, clockwise from the top. It hears the drags that begin on
/// the pictures at or below its object. Once a finger has moved the knob, no other counts until that one is lifted.
class ParentalGateShapeSwipeCanvasUI final : public Corvane::Component,
                                             public Corvane::IDrag,
                                             public Corvane::IEndDrag {
    FIELDS(ParentalGateShapeSwipeCanvasUI, CircleCenter, RadialFilledImage, Knob, ParentCanvas, MaxStep,
           KnobClampPrecision, ProgressText, SwipeEnabled)
public:
    static constexpr float ZeroPrecision = 0.1f; // degrees

    /// With the part of the circle that is done: when the knob arrives, and when it is let go and jumps back.
    Corvane::Event<float> SwipeFinished;

    Corvane::Ref<Corvane::Transform> CircleCenter;
    Corvane::Ref<Corvane::Picture> RadialFilledImage;
    Corvane::Ref<Corvane::ElementRect> Knob;    // straight above the origin of its parent, which is the centre
    Corvane::Ref<Corvane::Canvas> ParentCanvas; // with it, the finger has to stay on the circle
    std::uint32_t MaxStep = 90;                 // degrees; the knob follows no larger jump
    std::uint32_t KnobClampPrecision = 10;      // degrees from the start and the end within which it snaps there
    Corvane::Ref<Corvane::Label> ProgressText;  // shows the degrees, if there is one
    bool SwipeEnabled = true;

    /// In degrees, from 0 to 360.
    float Progress() const { return progress; }
    void SetProgress(float degrees);
    void InvokeFinished(float degrees) const { SwipeFinished(degrees / 360); }

    void OnDrag(const Corvane::PointerEvent& event) override;
    void OnEndDrag(const Corvane::PointerEvent& event) override;

protected:
    void Start() override;
    void OnDisable() override { finger.reset(); }

private:
    bool IsOnCircle(Corvane::Vector2 fromCenter) const;
    std::optional<float> AngleOf(Corvane::Vector2 fromCenter) const;

    float radius = 0, knobRadius = 0, progress = 0;
    std::optional<int> finger;
};

} // namespace Orvel::ToolKit::StandardMenus
