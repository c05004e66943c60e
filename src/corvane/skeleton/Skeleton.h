#pragma once
#include "corvane/graphics/Renderer.h"
#include "corvane/skeleton/SkeletonPlayer.h"

namespace Corvane {

/// An animated figure in the world.
class Skeleton final : public Renderer, public SkeletonPlayer {
    FIELDS(Skeleton, data, baseSkin, skin, animation, timeScale)
public:
    Bounds WorldBounds() const override { return BoundsAt(GetTransform().ToWorld()); }
    void Draw(DrawList& list) const override { DrawAt(GetTransform().ToWorld(), FinalColor(), list); }

protected:
    void Wake() override { StartAnimation(); }
    void Update() override { Step(Time().delta); }
};

} // namespace Corvane
