#pragma once
#include "corvane/platform/Painter.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Vertex;

namespace Corvane {

/// Draws with the graphics card, through an SDL renderer that must outlive it.
class SdlPainter final : public Painter {
public:
    explicit SdlPainter(SDL_Renderer* renderer);
    ~SdlPainter() override;

    std::unique_ptr<Texture> AdoptTexture(TexelLevels&& levels) override;
    void Begin(int width, int height, Color32 clear) override;
    void SetClip(std::optional<PixelRect> clip) override;
    void Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) override;
    Image Picture() override;

    /// Shows the picture in the renderer's window, moved by whole pixels.
    void Present(int moveRight, int moveDown);

private:
    class LevelledTexture;

    SDL_Renderer* renderer;
    SDL_Texture* picture = nullptr; // kept apart from the window, so that it can be moved and read
    int width = 0, height = 0;
    std::vector<SDL_Vertex> converted; // keeps its memory
};

} // namespace Corvane
