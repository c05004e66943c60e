#pragma once
#include "corvane/platform/Painter.h"

#include <cstdint>

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Vertex;

namespace Corvane {

/// Draws with the graphics card, through an SDL renderer that must outlive it. Triangles are collected and drawn when
/// somebody looks at the picture, unless they are the same as the last time.
class SdlPainter final : public Painter {
public:
    explicit SdlPainter(SDL_Renderer* renderer);
    ~SdlPainter() override;

    std::unique_ptr<Texture> AdoptTexture(TexelLevels&& levels) override;
    void Begin(int width, int height, Color32 clear) override;
    void SetClip(std::optional<PixelRect> clip) override;
    void Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) override;
    Image Picture() override;

    /// Whether the picture has been drawn anew since the last call.
    bool TakeChange();
    /// For when the card has lost the picture: the next one is drawn even if it is the same.
    void ForgetPicture() { shown.clear.reset(); }

    /// Shows the picture in the renderer's window, with its top left corner there and black around it; then once more
    /// over that, moved by whole pixels.
    void Present(int left, int top, int moveRight, int moveDown);

private:
    class LevelledTexture;

    /// One `Draw`.
    struct Call {
        const LevelledTexture* texture;
        std::uint64_t look; // another number for each texture and after each change of it
        std::optional<PixelRect> clip;
        std::size_t vertexCount, indexCount;

        bool operator==(const Call&) const = default;
    };
    struct Calls {
        std::optional<Color32> clear; // none: they go on top of what is there
        std::vector<Call> calls;
        std::vector<Vertex> vertices;
        std::vector<int> indices;

        bool operator==(const Calls& other) const;
        void Reset();
    };

    void MakeRoom();
    void TurnToPicture();
    void DrawWaiting();
    void Send(const Calls& all);
    void Send(std::span<const Vertex> vertices, std::span<const int> indices, const LevelledTexture* texture);

    SDL_Renderer* renderer;
    SDL_Texture* picture = nullptr; // kept apart from the window, so that it can be moved and read
    Vector2Int room;                // the texture's size
    int width = 0, height = 0;      // the picture's, at its top left
    std::optional<PixelRect> clip;
    Calls waiting, shown;
    bool hasChanged = false;
    std::uint64_t looks = 0;           // that textures have had so far
    std::vector<SDL_Vertex> converted; // keeps its memory
};

} // namespace Corvane
