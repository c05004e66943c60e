#pragma once
#include "corvane/core/Event.h"
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/ui/Control.h"

namespace Corvane {

/// A value that the player drags from the left end of its element to the right one.
class Slider final : public Control, public IPointerDown, public IDrag {
    FIELDS(Slider, minValue, maxValue, wholeNumbers, value, handle, fill)
public:
    float minValue = 0, maxValue = 1;
    bool wholeNumbers = false;
    Ref<ElementRect> handle; // a child that is moved to where the value is, if any
    Ref<ElementRect> fill;   // a child that is stretched from the left end up to there, if any
    Event<float> onValueChanged;

    float Value() const { return value; }
    /// Takes the nearest value that the range allows. If that is another one than before, the event is raised.
    void SetValue(float newValue);

    void OnPointerDown(const PointerEvent& event) override { Follow(event); }
    void OnDrag(const PointerEvent& event) override { Follow(event); }

protected:
    void Wake() override;

private:
    float Nearest(float wanted) const;
    void Follow(const PointerEvent& event);
    void Show();

    float value = 0;
};

} // namespace Corvane
