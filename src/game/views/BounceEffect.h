#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/scene/Transform.h"
#include "framework/ui/ClickEffect.h"

namespace Orvel::Yumbalo {

/// An object goes to another scale and back.
class BounceEffect : public Template::Vizu::ClickEffect {
    FIELDS(BounceEffect, bounceTimeInSeconds, touchEase, startScale, endScale, bouncingObject)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"bounceTimeInSeconds", 0, 10},
                                                          {"touchEase", 0, int(Corvane::Ease::InOutCubic)}};

    float bounceTimeInSeconds = 0.2f; // there and back
    Corvane::Ease touchEase = Corvane::Ease::Linear;
    Corvane::Vector3 startScale = Corvane::Vector3::One, endScale = Corvane::Vector3::One * 0.88f;
    Corvane::Ref<Corvane::Transform> bouncingObject; // absent: its own

    Corvane::Task<> Execute() override { return Bounce().Completion(); }

protected:
    Corvane::Transform& Bouncing() const { return bouncingObject.IsAbsent() ? GetTransform() : *bouncingObject; }
    Corvane::TweenSequence Bounce();
};

/// After that, its picture or text takes another colour, and keeps it.
class ColorBounceEffect final : public BounceEffect {
    FIELDS(ColorBounceEffect, endColor)
public:
    Corvane::Color endColor;

    Corvane::Task<> Execute() override;
};

} // namespace Orvel::Yumbalo
