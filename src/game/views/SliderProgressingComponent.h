#pragma once
#include "corvane/ui/Slider.h"
#include "framework/ui/LoadingScreen.h"

namespace Orvel::Yumbalo {

/// Shows a loading screen's progress as a bar.
class SliderProgressingComponent final : public Template::Vizu::ProgressingComponent {
    FIELDS(SliderProgressingComponent, Slider)
public:
    Corvane::Ref<Corvane::Slider> Slider;

    void UpdateProgress(float progress) override { Slider->SetValue(progress); }
};

} // namespace Orvel::Yumbalo
