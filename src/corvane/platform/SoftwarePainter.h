#pragma once
#include "corvane/platform/Painter.h"

#include <cstdint>

namespace Corvane {

class Workers;

/// Draws without a graphics card, on several processor cores. Triangles are collected and drawn when somebody looks at
/// the picture, which is the same to the last bit whatever the number of threads.
class SoftwarePainter final : public Painter {
public:
    /// 0 threads: as many as pay.
    explicit SoftwarePainter(int threads = 0);
    ~SoftwarePainter() override;

    std::unique_ptr<Texture> AdoptTexture(TexelLevels&& levels) override;
    void Begin(int width, int height, Color32 clear) override;
    void SetClip(std::optional<PixelRect> clip) override;
    void Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) override;
    Image Picture() override;

    /// `Begin` and `Picture` for one that needn't be opaque. The paler a pixel, the less exact is its colour.
    void BeginTransparent(int width, int height, Color32 clear);
    Image TransparentPicture();

    /// The picture itself, without a copy: 0xAARRGGBB, rows from the top. It holds until the next call of anything
    /// here.
    std::span<const std::uint32_t> Pixels();
    int Width() const { return width; }
    int Height() const { return height; }

private:
    class LevelledTexture;
    struct Shape;

    void DrawWaiting();

    std::unique_ptr<Workers> workers;
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
    std::optional<std::uint32_t> clear; // not done yet
    PixelRect clip;
    std::vector<Shape> waiting;
};

} // namespace Corvane
