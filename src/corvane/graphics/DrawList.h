#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/platform/Painter.h"

#include <vector>

namespace Corvane {

class Sprite;

/// Collects what is to be drawn and hands it to the painter in as few calls as the textures allow.
class DrawList {
public:
    explicit DrawList(Painter& painter) : painter(painter) {}
    ~DrawList() { Flush(); }

    /// From the space of what follows into pixels of the picture.
    void SetView(const Matrix& toPixels) { view = toPixels; }
    const Matrix& View() const { return view; }
    void SetClip(std::optional<PixelRect> clip);

    /// Triangles; positions are in the space of `place`, indices count from the first of these vertices.
    struct Corner {
        Vector3 position;
        Vector2 uv;
        Color32 color;
    };
    void Add(const Texture* texture, const Matrix& place, std::span<const Corner> corners,
             std::span<const int> indices);
    /// A sprite stretched over a rectangle in the space of `place`.
    void AddSprite(const Sprite& sprite, const Matrix& place, Rect area, Color32 color);

    void Flush();

private:
    Painter& painter;
    Matrix view;
    const Texture* texture = nullptr;
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

} // namespace Corvane
