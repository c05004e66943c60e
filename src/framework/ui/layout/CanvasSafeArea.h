#pragma once
#include "corvane/ui/Canvas.h"

namespace Orvel::Template::Vizu {

/// Ties an element that fills its canvas to the part that no cut-out of the screen hides. It follows the screen and the
/// canvas's camera at the fixed steps, so not while the game's time stands still.
class CanvasSafeArea final : public Corvane::Component {
    FIELDS(CanvasSafeArea, findCanvasOnParents, canvas, safeAreaRect, safeByHeight, safeByWidth)
public:
    bool findCanvasOnParents = false; // when it wakes, in place of `canvas`
    Corvane::Ref<Corvane::Canvas> canvas;
    Corvane::Ref<Corvane::ElementRect> safeAreaRect;
    bool safeByHeight = true, safeByWidth = true; // otherwise these anchors stay as they are

protected:
    void Wake() override;
    void Start() override { Apply(); }
    void FixedUpdate() override;

private:
    void Apply();

    Corvane::Rect lastSafeArea, lastCanvasArea;
};

} // namespace Orvel::Template::Vizu
