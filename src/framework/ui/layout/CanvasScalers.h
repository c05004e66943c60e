#pragma once
#include "corvane/ui/Canvas.h"

namespace Orvel::Template::Vizu {

// A canvas is its own scaler. The one that these two find on their parents is the outermost, since its size counts.

/// Chooses once, when it wakes: Expand if the main camera is wider than the reference size, and Shrink otherwise.
class CanvasScalerModeUpdater final : public Corvane::Component {
    FIELDS(CanvasScalerModeUpdater, findCanvasScalerOnParents, canvasScaler)
public:
    bool findCanvasScalerOnParents = false;
    Corvane::Ref<Corvane::Canvas> canvasScaler;

protected:
    void Wake() override;
};

/// Gives a canvas other values as long as it is enabled.
class CanvasScalerSetter final : public Corvane::Component {
    FIELDS(CanvasScalerSetter, findCanvasScalerOnParents, canvasScaler, scaleMode, referenceResolution, screenMatchMode,
           referencePixelsPerUnit)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"referenceResolution", 1, 100'000},
                                                          {"referencePixelsPerUnit", 0.001, 100'000}};

    bool findCanvasScalerOnParents = false;
    Corvane::Ref<Corvane::Canvas> canvasScaler;
    Corvane::ScaleMode scaleMode = Corvane::ScaleMode::ScaleWithScreenSize;
    Corvane::Vector2 referenceResolution{1280, 720};
    Corvane::ScreenMatch screenMatchMode = Corvane::ScreenMatch::Expand;
    float referencePixelsPerUnit = 1;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    std::tuple<Corvane::ScaleMode, Corvane::Vector2, Corvane::ScreenMatch, float> saved;
};

} // namespace Orvel::Template::Vizu
