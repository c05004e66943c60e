/*
 * Takes the colour from the slider's own value, so both agree: 5 of 20 gives 0.25.
 */
#include "game/customers/PatienceBar.h"

namespace Orvel::Yumbalo {

void PatienceBar::Show(float patience, float maxPatience) const {
    patienceSlider->SetValue(patience / maxPatience);
    sliderFillBar->color = progressBarGradient.Evaluate(patienceSlider->Value());
}

} // namespace Orvel::Yumbalo
