#pragma once
#include "corvane/math/Vector.h"
#include "corvane/math/VectorInt.h"
#include "corvane/platform/Image.h"

#include <memory>
#include <optional>
#include <span>

namespace Corvane {

class TexelLevels;

/// A rectangle of whole pixels, counted from the top left.
using PixelRect = RectInt;

struct Vertex {
    Vector2 position; // in pixels from the top left
    Vector2 uv;       // in the texture, from 0 to 1 from its top left
    Color32 color;    // tints the texture
};

/// A picture held ready for drawing. It belongs to the painter that made it and must go before that one does.
class Texture {
public:
    virtual ~Texture() = default;

    /// Replaces the part of it whose top left corner is at `x`, `y`. What was drawn before keeps the old look.
    virtual void Update(int x, int y, const Image& part) = 0;
    /// The same for a part that nothing drawn so far shows. It costs less, since none of that has to be finished first.
    virtual void Fill(int x, int y, const Image& part) { Update(x, y, part); }

    int Width() const { return width; }
    int Height() const { return height; }

protected:
    Texture(int width, int height) : width(width), height(height) {}

private:
    int width, height;
};

/// Draws triangles into a picture. Pictures stay smooth when turned, enlarged or shrunk; where several pictures share
/// one texture, leave a few empty pixels between them.
class Painter {
public:
    virtual ~Painter() = default;

    std::unique_ptr<Texture> CreateTexture(const Image& image);
    /// The same in no time, for a large picture that another thread has prepared.
    virtual std::unique_ptr<Texture> AdoptTexture(TexelLevels&& levels) = 0;

    /// Starts a new picture of one colour, without a clip rectangle.
    virtual void Begin(int width, int height, Color32 clear) = 0;

    /// From now on draws only inside `clip`; without one, everywhere.
    virtual void SetClip(std::optional<PixelRect> clip) = 0;

    /// Draws a triangle for every three indices, blended over what is there. Without a texture it draws plain colours.
    /// Triangles that share an edge leave no gap and don't overlap.
    virtual void Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) = 0;

    /// What has been drawn since `Begin`, opaque.
    virtual Image Picture() = 0;
};

} // namespace Corvane
