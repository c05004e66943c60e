#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/ElementLayout.h"
#include "framework/ui/select/ISelectEffect.h"

namespace Orvel::Yumbalo {

// How a tab's page comes and goes. Both work the CanvasGroup of their own object.

/// It fades.
class TabCanvasGroupTransitionEffect final : public Corvane::Component, public Template::Vizu::ISelectEffect {
    FIELDS(TabCanvasGroupTransitionEffect, waitEndOfEffect)
public:
    bool waitEndOfEffect = false; // before the page opens or closes to touches, and the change goes on

    Corvane::Task<> Select() override { return Transit(true); }
    Corvane::Task<> UnSelect() override { return Transit(false); }

private:
    Corvane::Task<> Transit(bool interactable);
};

struct AdditionalTabTouchParameters {
    FIELDS(AdditionalTabTouchParameters, timeInSeconds, touchEase, enableObjects, disableObjects, leftLayoutGroup,
           leftPaddingLayoutGroup, waitEndOfEffect)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"timeInSeconds", 0, 10},
                                                          {"touchEase", 0, int(Corvane::Ease::InOutCubic)},
                                                          {"leftPaddingLayoutGroup", -100'000, 100'000}};

    float timeInSeconds = 0.3f;
    Corvane::Ease touchEase = Corvane::Ease::Linear;
    std::vector<Corvane::Ref<Corvane::SceneObject>> enableObjects, disableObjects; // at the end
    Corvane::Ref<Corvane::ElementLayout> leftLayoutGroup;
    float leftPaddingLayoutGroup = 0; // where that group's left padding goes
    bool waitEndOfEffect = false;     // otherwise the change goes on at once
};

/// It fades while a layout slides aside; then objects are switched off and on.
class AdditionalTabCanvasGroupTransitionEffect final : public Corvane::Component, public Template::Vizu::ISelectEffect {
    FIELDS(AdditionalTabCanvasGroupTransitionEffect, selectParameters, unselectParameters)
public:
    AdditionalTabTouchParameters selectParameters, unselectParameters;

    Corvane::Task<> Select() override { return Transit(selectParameters, true); }
    Corvane::Task<> UnSelect() override { return Transit(unselectParameters, false); }

private:
    Corvane::Task<> Transit(const AdditionalTabTouchParameters& parameters, bool interactable);

    Corvane::TweenSequence slide;
    Corvane::Tween fade;
};

} // namespace Orvel::Yumbalo
