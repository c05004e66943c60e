#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/ElementLayout.h"
#include "framework/ui/select/ISelectEffect.h"

namespace Orvel::Yumbalo {

// How a tab's page comes and goes. Both work the CanvasGroup of their own object.

/// It fades.
class TabCanvasGroupTransitionEffect final : public Corvane::Component, public Template::Vizu::ISelectEffect {
    FIELDS(TabCanvasGroupTransitionEffect, WaitEndOfEffect)
public:
    bool WaitEndOfEffect = false; // before the page opens or closes to touches, and the change goes on

    Corvane::Task<> Select() override { return Transit(true); }
    Corvane::Task<> UnSelect() override { return Transit(false); }

private:
    Corvane::Task<> Transit(bool interactable);
};

struct AdditionalTabTouchParameters {
    FIELDS(AdditionalTabTouchParameters, TimeInSeconds, TouchEase, EnableObjects, DisableObjects, LeftLayoutGroup,
           LeftPaddingLayoutGroup, WaitEndOfEffect)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"TimeInSeconds", 0, 10},
                                                          {"TouchEase", 0, int(Corvane::Ease::InOutCubic)},
                                                          {"LeftPaddingLayoutGroup", -100'000, 100'000}};

    float TimeInSeconds = 0.3f;
    Corvane::Ease TouchEase = Corvane::Ease::Linear;
    std::vector<Corvane::Ref<Corvane::SceneObject>> EnableObjects, DisableObjects; // at the end
    Corvane::Ref<Corvane::ElementLayout> LeftLayoutGroup;
    float LeftPaddingLayoutGroup = 0; // where that group's left padding goes
    bool WaitEndOfEffect = false;     // otherwise the change goes on at the tweens' next update
};

/// It fades while a layout slides aside; then objects are switched off and on.
class AdditionalTabCanvasGroupTransitionEffect final : public Corvane::Component, public Template::Vizu::ISelectEffect {
    FIELDS(AdditionalTabCanvasGroupTransitionEffect, SelectParameters, UnselectParameters)
public:
    AdditionalTabTouchParameters SelectParameters, UnselectParameters;

    Corvane::Task<> Select() override { return Transit(SelectParameters, true); }
    Corvane::Task<> UnSelect() override { return Transit(UnselectParameters, false); }

private:
    Corvane::Task<> Transit(const AdditionalTabTouchParameters& parameters, bool interactable);

    Corvane::TweenSequence slide;
    Corvane::Tween fade;
};

} // namespace Orvel::Yumbalo
