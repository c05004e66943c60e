#pragma once
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/NearestAbove.h"
#include "corvane/ui/Control.h"

namespace Corvane {

/// A window on a taller element, which the player drags up and down. Outside the window no element below it is seen or
/// touched, also while it is disabled. Something in it has to catch touches.
class ScrollView final : public Control, public IDrag {
    FIELDS(ScrollView, content)
public:
    Ref<ElementRect> content; // a child

    /// 1 while the top of the content is shown, 0 at its end and when all of it fits.
    float VerticalNormalizedPosition() const;
    void ScrollToTop() { ScrollTo(0); }

    /// The upright rectangle of the world around its element, as far as scroll views above it show that.
    Rect Window() const;

    void OnDrag(const PointerEvent& event) override;

private:
    Rect OwnRect() const;
    /// How much of the content lies above the window, and how much could.
    float Scrolled() const;
    float Range() const;
    void ScrollTo(float scrolled);

    NearestAbove<ScrollView> outer;
};

} // namespace Corvane
