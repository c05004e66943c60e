#pragma once
#include "corvane/graphics/Renderer.h"

namespace Corvane {

/// A flat picture that stands in for something far away.
class BillboardAsset final : public Asset {
    FIELDS(BillboardAsset, size)
public:
    Vector2 size{1, 1}; // in units
};

/// Holds a billboard. It has its place in the world, but isn't drawn.
class BillboardRenderer final : public Renderer {
    FIELDS(BillboardRenderer, billboard)
public:
    Ref<BillboardAsset> billboard;

    Bounds WorldBounds() const override {
        return BoundsOf(Bounds{{}, billboard ? billboard->size / 2 : Vector2()}, GetTransform().ToWorld());
    }
    void Draw(DrawList&) const override {}
};

} // namespace Corvane
