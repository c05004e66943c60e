#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/math/Rect.h"
#include "corvane/platform/Painter.h"

#include <array>
#include <vector>

namespace Corvane {

class Sprite;

/// The nearest whole pixels to a rectangle that counts from the lower left of a picture of this height.
PixelRect WholePixels(Rect area, int pictureHeight);

/// Collects what is to be drawn and hands it to the painter in as few calls as the textures allow. What lies outside
/// the picture is left out.
class DrawList {
public:
    explicit DrawList(Painter& painter) : painter(painter) {}
    DrawList(const DrawList&) = delete;
    ~DrawList() { Flush(); }

    /// For those who make textures of their own. Changing one that is in use needs a `Flush` before.
    Painter& GetPainter() const { return painter; }

    /// Starts a new picture.
    void Begin(int width, int height, Color32 clear);

    /// From the space of what follows into pixels of the picture, and the part of the picture that it is drawn on.
    void SetView(const Matrix& toPixels, PixelRect part);
    const Matrix& View() const { return view; }
    /// Draws only inside `clip`, too; without one, on the whole part again.
    void SetClip(std::optional<PixelRect> clip);

    /// Triangles; positions are in the space of `place`, indices count from the first of these vertices. Texture
    /// coordinates count from the top left of the texture and mustn't leave 0 to 1. No texture: plain colours.
    struct Corner {
        Vector3 position;
        Vector2 uv;
        Color32 color;
    };
    void Add(const Texture* texture, const Matrix& place, std::span<const Corner> corners,
             std::span<const int> indices);
    /// The same with texture coordinates inside a sprite: from its lower left (0, 0) to its upper right (1, 1).
    void Add(const Sprite& sprite, const Matrix& place, std::span<const Corner> corners, std::span<const int> indices);
    /// A sprite stretched over a rectangle in the space of `place`.
    void AddSprite(const Sprite& sprite, const Matrix& place, Rect area, Color32 color);
    /// A part of a sprite, given like texture coordinates.
    void AddSprite(const Sprite& sprite, Rect part, const Matrix& place, Rect area, Color32 color);
    void AddRect(const Matrix& place, Rect area, Color32 color);

    /// The corners of a rectangle, clockwise from its lower left.
    static std::array<Corner, 4> CornersOf(Rect area, Rect uv, Color32 color);

    void Flush();

private:
    template<class ToTexture> void Add(const Texture* texture, const Matrix& place, std::span<const Corner> corners,
                                       std::span<const int> indices, ToTexture toTexture);
    bool IsInside(const Matrix& toPixels, std::span<const Corner> corners) const;

    Painter& painter;
    Matrix view;
    PixelRect part, clip;
    const Texture* texture = nullptr;
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

} // namespace Corvane
