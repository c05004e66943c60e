#pragma once
#include "corvane/core/Fields.h"
#include "corvane/math/Color.h"
#include "foundation/enums/ZomaAppUIView.h"

namespace Orvel::ToolKit::App {

/// How the screen fades.
struct FadingParams {
    FIELDS(FadingParams, duration, mode, color, isAutoSetUIViewMode)

    float duration = 0.5f; // seconds
    ZomaAppFadingMode mode = ZomaAppFadingMode::OutContinued;
    Corvane::Color color{1, 1, 1, 1};
    bool isAutoSetUIViewMode = true; // whether it counts as an open view meanwhile

    /// All but the colour.
    void SetDefaultValues() { *this = {.color = color}; }
    FadingParams ShallowCopy() const { return *this; }
};

/// What dims the screen behind a view.
struct BackScreenParams {
    FIELDS(BackScreenParams, color)

    Corvane::Color color{0, 0, 0, 0.67f};

    void SetDefaultValues() { *this = {}; }
};

} // namespace Orvel::ToolKit::App
