#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/ui/Picture.h"
#include "corvane/ui/Slider.h"

namespace Orvel::Yumbalo {

/// Shows how much patience is left, by its length and its colour.
struct PatienceBar {
    FIELDS(PatienceBar, patienceSlider, sliderFillBar, progressBarGradient)
    Corvane::Ref<Corvane::Slider> patienceSlider; // from 0 to 1
    Corvane::Ref<Corvane::Picture> sliderFillBar;
    Corvane::Gradient progressBarGradient;

    void Show(float patience, float maxPatience) const;
};

} // namespace Orvel::Yumbalo
