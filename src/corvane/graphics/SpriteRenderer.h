#pragma once
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/SpriteShapes.h"

namespace Corvane {

/// Shows a sprite in the world, around the object's position.
class SpriteRenderer final : public Renderer {
    FIELDS(SpriteRenderer, sprite, flipX, flipY, drawMode, size, spriteHints)
public:
    Ref<Sprite> sprite;
    bool flipX = false, flipY = false; // about its pivot
    DrawMode drawMode = DrawMode::Simple;
    Vector2 size{1, 1}; // in units, unless it is Simple
    std::optional<SpriteHints> spriteHints;

    /// A texture offset of its materials moves the picture inside its rectangle; what leaves on one side comes in on
    /// the other.
    Vector2 TextureOffset() const;

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;

private:
    Rect Area(const Sprite& sprite) const;
    Matrix Place() const;
};

} // namespace Corvane
