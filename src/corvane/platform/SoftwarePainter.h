#pragma once
#include "corvane/platform/Painter.h"

#include <cstdint>
#include <list>

namespace Corvane {

class Band;
class Texels;
class Workers;

/// Draws without a graphics card, on several processor cores. Triangles are collected and drawn when somebody looks at
/// the picture, which is the same to the last bit whatever the number of threads. Only what differs from the last
/// picture is drawn anew.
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
    /// The rows that have been drawn anew since the last call; none when the picture has stayed the same. It holds as
    /// long as `Pixels`.
    std::span<const PixelRect> TakeChanges();
    int Width() const { return width; }
    int Height() const { return height; }

private:
    class LevelledTexture;
    struct Shape;

    void Resize(int newWidth, int newHeight);
    void DrawWaiting();
    void DrawRows(std::size_t shape, int top, int bottom);

    std::unique_ptr<Workers> workers;
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
    PixelRect clip;
    std::vector<Shape> waiting;
    std::list<Texels> outdatedLevels; // of textures, which those may still show
    std::vector<Band> bands;
    std::vector<Band*> outdated;    // keeps its memory
    std::vector<bool> hasChanged;   // for each band
    std::vector<PixelRect> changes; // keeps its memory
    std::uint64_t looks = 0;        // that textures have had so far
};

} // namespace Corvane
