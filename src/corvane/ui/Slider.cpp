/*
 * Turns a touch into a share of the element's width, that into a value, and the value into anchors
 * of handle and fill. Touches and code both go through SetValue, which keeps to the range.
 */
#include "corvane/ui/Slider.h"

#include <algorithm>

namespace Corvane {

float Slider::Nearest(float wanted) const {
    if (wholeNumbers) wanted = std::round(wanted);
    // If the limits are the wrong way round, the minimum wins; std::clamp would be undefined
    // there.
    return std::max(minValue, std::min(wanted, maxValue));
}

void Slider::Wake() {
    // Brings the value from the scene's data into the range without raising the event.
    value = Nearest(value);
    Show();
}

void Slider::SetValue(float newValue) {
    newValue = Nearest(newValue);
    if (newValue == value) return;
    value = newValue;
    // Comes before the event, so that listeners find the slider already moved.
    Show();
    onValueChanged(value);
}

void Slider::Follow(const PointerEvent& event) {
    auto* rect = dynamic_cast<ElementRect*>(&GetTransform());
    if (!rect || rect->Size().x <= 0 || !IsOpen()) return;
    float share = (rect->InverseTransformPoint(event.WorldPosition()).x - rect->GetRect().x) / rect->Size().x;
    SetValue(minValue + (maxValue - minValue) * std::clamp(share, 0.0f, 1.0f));
}

/// Ties the handle and the end of the filled part to that place between the slider's own edges.
void Slider::Show() {
    // With equal limits this avoids a division by zero.
    float share = maxValue > minValue ? (value - minValue) / (maxValue - minValue) : 0;
    if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
    if (fill) fill->SetAnchors({0, fill->AnchorMin().y}, {share, fill->AnchorMax().y});
}

} // namespace Corvane
