#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/scene/Transform.h"
#include "framework/ui/ClickEffect.h"

namespace Orvel::Yumbalo {

/// An object goes to another scale and back.
class BounceEffect : public Template::Vizu::ClickEffect {
    FIELDS(BounceEffect, BounceTimeInSeconds, TouchEase, StartScale, EndScale, BouncingObject)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"BounceTimeInSeconds", 0, 10},
                                                          {"TouchEase", 0, int(Corvane::Ease::InOutCubic)}};

    float BounceTimeInSeconds = 0.2f; // there and back
    Corvane::Ease TouchEase = Corvane::Ease::Linear;
    Corvane::Vector3 StartScale = Corvane::Vector3::One, EndScale = Corvane::Vector3::One * 0.88f;
    Corvane::Ref<Corvane::Transform> BouncingObject; // absent: its own

    Corvane::Task<> Execute() override { return Bounce().Completion(); }

protected:
    Corvane::Transform& Bouncing() const { return BouncingObject.IsAbsent() ? GetTransform() : *BouncingObject; }
    Corvane::TweenSequence Bounce();
};

/// After that, its picture or text takes another colour, and keeps it.
class ColorBounceEffect final : public BounceEffect {
    FIELDS(ColorBounceEffect, EndColor)
public:
    Corvane::Color EndColor;

    Corvane::Task<> Execute() override;
};

} // namespace Orvel::Yumbalo
