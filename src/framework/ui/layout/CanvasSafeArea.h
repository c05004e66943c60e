#pragma once
#include "corvane/ui/Canvas.h"

namespace Orvel::Template::Vizu {

/// Ties an element that fills its canvas to the part that no cut-out of the screen hides. It follows the screen and the
/// canvas's camera, also while the game's time stands still.
class CanvasSafeArea final : public Corvane::Component {
    FIELDS(CanvasSafeArea, FindCanvasOnParents, Canvas, SafeAreaRect, SafeByHeight, SafeByWidth)
public:
    bool FindCanvasOnParents = false; // when it wakes, in place of `Canvas`
    Corvane::Ref<Corvane::Canvas> Canvas;
    Corvane::Ref<Corvane::ElementRect> SafeAreaRect;
    bool SafeByHeight = true, SafeByWidth = true; // otherwise these anchors stay as they are

protected:
    void Wake() override;
    void Start() override { Apply(); }
    void LateUpdate() override;

private:
    void Apply();

    Corvane::Rect lastSafeArea, lastCanvasArea;
};

} // namespace Orvel::Template::Vizu
