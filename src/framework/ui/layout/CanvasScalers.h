#pragma once
#include "corvane/ui/Canvas.h"

namespace Orvel::Template::Vizu {

// A canvas is its own scaler. The one that these two find on their parents is the outermost, since its size counts.

/// Chooses once, when it wakes: Expand if the main camera is wider than the reference size, and Shrink otherwise.
class CanvasScalerModeUpdater final : public Corvane::Component {
    FIELDS(CanvasScalerModeUpdater, FindCanvasScalerOnParents, CanvasScaler)
public:
    bool FindCanvasScalerOnParents = false;
    Corvane::Ref<Corvane::Canvas> CanvasScaler;

protected:
    void Wake() override;
};

/// Gives a canvas other values as long as it is enabled.
class CanvasScalerSetter final : public Corvane::Component {
    FIELDS(CanvasScalerSetter, FindCanvasScalerOnParents, CanvasScaler, ScaleMode, ReferenceResolution, ScreenMatchMode,
           ReferencePixelsPerUnit)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"ReferenceResolution", 1, 100'000},
                                                          {"ReferencePixelsPerUnit", 0.001, 100'000}};

    bool FindCanvasScalerOnParents = false;
    Corvane::Ref<Corvane::Canvas> CanvasScaler;
    Corvane::ScaleMode ScaleMode = Corvane::ScaleMode::ScaleWithScreenSize;
    Corvane::Vector2 ReferenceResolution{1280, 720};
    Corvane::ScreenMatch ScreenMatchMode = Corvane::ScreenMatch::Expand;
    float ReferencePixelsPerUnit = 1;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    std::tuple<Corvane::ScaleMode, Corvane::Vector2, Corvane::ScreenMatch, float> saved;
};

} // namespace Orvel::Template::Vizu
