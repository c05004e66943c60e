/*
 * Collects the calls of a picture and sends them to an SDL renderer only when the result is
 * needed. Draw appends to `waiting`; TakeChange, Picture and Present call DrawWaiting, which
 * compares `waiting` with `shown`, the calls sent last, and sends them only if they differ.
 * Textures upload a level when a triangle first needs it. Since waiting calls point to textures,
 * these are drawn before Update changes a texture or it is destroyed. Each change gives the
 * texture a new look from the painter's counter, so that calls with old content don't compare
 * equal to those with new.
 */
#include "corvane/platform/SdlPainter.h"
#include "corvane/platform/Texels.h"

#include <SDL.h>
#include <bit>
#include <cstring>
#include <stdexcept>

namespace Corvane {

namespace {

/// Colours come multiplied by their opacity.
SDL_BlendMode Over() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

SDL_Vertex ToSdl(const Vertex& vertex) {
    Texel color = ToTexel(vertex.color);
    auto byte = [&](int shift) { return Uint8(color >> shift); };
    // One coordinate outside 0 to 1, be it by a rounding error, and the renderer would refuse the whole call.
    return {{vertex.position.x, vertex.position.y},
            {byte(16), byte(8), byte(0), byte(24)},
            {std::clamp(vertex.uv.x, 0.0f, 1.0f), std::clamp(vertex.uv.y, 0.0f, 1.0f)}};
}

void ClipTo(SDL_Renderer* renderer, std::optional<PixelRect> clip) {
    SDL_Rect area{};
    if (clip) area = {clip->x, clip->y, clip->width, clip->height};
    SDL_RenderSetClipRect(renderer, clip ? &area : nullptr);
}

} // namespace

/// One texture on the card for each level that has been needed.
class SdlPainter::LevelledTexture final : public Texture {
public:
    LevelledTexture(SdlPainter& painter, TexelLevels&& made)
        : Texture(made.Width(), made.Height()),
          levels(std::move(made)),
          painter(painter),
          look(++painter.looks) {}
    ~LevelledTexture() override {
        // Waiting calls hold a pointer to this texture. Those in `shown` do too, but there it is
        // only compared, and the look tells a new texture at the same address apart.
        painter.DrawWaiting();
        Forget(0);
    }

    void Update(int x, int y, const Image& part) override {
        painter.DrawWaiting();
        Fill(x, y, part);
    }
    void Fill(int x, int y, const Image& part) override {
        levels.Write(x, y, part);
        look = ++painter.looks;
        // Smaller levels show the change as well, so they are uploaded anew when needed; level 0
        // gets only the part replaced.
        Forget(1);
        if (uploaded.empty()) return;
        const Texels& texels = levels.Level(0);
        SDL_Rect area{x, y, part.width, part.height};
        // Each row has one more texel at its left, which the 1 skips. The stride is in texels, but
        // SDL wants bytes.
        SDL_UpdateTexture(uploaded[0], &area, texels.Row(y) + 1 + x, texels.Stride() * int(sizeof(Texel)));
    }

    std::uint64_t Look() const { return look; }
    int LevelFor(const Vertex& a, const Vertex& b, const Vertex& c) const { return levels.LevelFor(a, b, c); }

    SDL_Texture* Level(int level) const {
        // The index in `uploaded` is the level, so the ones before it are uploaded too.
        while (int(uploaded.size()) <= level) {
            const Texels& texels = levels.Level(int(uploaded.size()));
            SDL_Texture* texture = SDL_CreateTexture(painter.renderer, SDL_PIXELFORMAT_ARGB8888,
                                                     SDL_TEXTUREACCESS_STATIC, texels.Width(), texels.Height());
            SDL_UpdateTexture(texture, nullptr, texels.Row(0) + 1, texels.Stride() * int(sizeof(Texel)));
            SDL_SetTextureBlendMode(texture, Over());
            SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
            uploaded.push_back(texture);
        }
        return uploaded[std::size_t(level)];
    }

private:
    void Forget(std::size_t from) {
        for (; uploaded.size() > from; uploaded.pop_back()) SDL_DestroyTexture(uploaded.back());
    }

    mutable TexelLevels levels;
    mutable std::vector<SDL_Texture*> uploaded;
    SdlPainter& painter;
    std::uint64_t look;
};

bool SdlPainter::Calls::operator==(const Calls& other) const {
    // Byte for byte, a vertex with NaN equals itself, while 0 and -0 differ, which costs no more
    // than a drawing.
    auto isSame = [](const Vertex& a, const Vertex& b) { return std::memcmp(&a, &b, sizeof a) == 0; };
    return clear == other.clear && calls == other.calls && indices == other.indices &&
           std::ranges::equal(vertices, other.vertices, isSame);
}

void SdlPainter::Calls::Reset() {
    clear.reset();
    calls.clear();
    vertices.clear();
    indices.clear();
}

SdlPainter::SdlPainter(SDL_Renderer* renderer) : renderer(renderer) {
    // Triangles without a texture blend in the renderer's mode, so it is set once here. Not every
    // renderer supports a custom mode.
    if (SDL_SetRenderDrawBlendMode(renderer, Over()) != 0 || !SDL_RenderTargetSupported(renderer))
        throw std::runtime_error("The graphics card can't draw the game's pictures");
}

SdlPainter::~SdlPainter() { SDL_DestroyTexture(picture); }

std::unique_ptr<Texture> SdlPainter::AdoptTexture(TexelLevels&& levels) {
    return std::make_unique<LevelledTexture>(*this, std::move(levels));
}

void SdlPainter::Begin(int newWidth, int newHeight, Color32 clear) {
    if (newWidth != width || newHeight != height) {
        width = newWidth;
        height = newHeight;
        MakeRoom();
        // `shown` was drawn at the old size, so it must not count as up to date.
        ForgetPicture();
    }
    waiting.Reset(); // nobody will see them any more
    waiting.clear = clear;
    SetClip({});
}

/// SDL keeps the memory of a texture that it has drawn into, until it draws into another one of the same size. So it
/// gets few sizes to see.
void SdlPainter::MakeRoom() {
    // Sides are rounded up to powers of two and never shrink: 1280 by 720 makes 2048 by 1024, and
    // 720 by 1280 after it 2048 by 2048.
    auto enough = [](int length, int before) { return std::max(before, int(std::bit_ceil(unsigned(length)))); };
    const Vector2Int larger{enough(width, room.x), enough(height, room.y)};
    if (larger == room) return;
    room = larger;
    SDL_DestroyTexture(picture);
    picture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, room.x, room.y);
    SDL_SetTextureBlendMode(picture, SDL_BLENDMODE_NONE);
}

/// What follows draws into the picture or reads from it. It looks the same whatever room there is.
void SdlPainter::TurnToPicture() {
    const SDL_Rect used{0, 0, width, height};
    // In this order, since changing the target resets the viewport.
    SDL_SetRenderTarget(renderer, picture);
    SDL_RenderSetViewport(renderer, &used);
}

void SdlPainter::SetClip(std::optional<PixelRect> wanted) { clip = wanted; }

void SdlPainter::Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) {
    auto levelled = static_cast<const LevelledTexture*>(texture);
    // The clip and the look are those of this moment; the indices still count from this call's
    // first vertex.
    waiting.calls.push_back({levelled, levelled ? levelled->Look() : 0, clip, vertices.size(), indices.size()});
    waiting.vertices.insert(waiting.vertices.end(), vertices.begin(), vertices.end());
    waiting.indices.insert(waiting.indices.end(), indices.begin(), indices.end());
}

void SdlPainter::DrawWaiting() {
    // Calls without a clear colour go on top of the picture, so they are drawn whenever there are
    // some. They then become `shown`, which equals no full picture, so the next full one is drawn
    // as well.
    const bool isUpToDate = waiting.clear ? waiting == shown : waiting.calls.empty();
    if (!isUpToDate) {
        Send(waiting);
        std::swap(waiting, shown);
        hasChanged = true;
    }
    waiting.Reset();
}

void SdlPainter::Send(const Calls& all) {
    TurnToPicture();
    if (all.clear) {
        ClipTo(renderer, {});
        SDL_SetRenderDrawColor(renderer, all.clear->r, all.clear->g, all.clear->b, 255);
        SDL_RenderClear(renderer);
    }
    std::span<const Vertex> vertices = all.vertices;
    std::span<const int> indices = all.indices;
    for (const Call& call : all.calls) {
        ClipTo(renderer, call.clip);
        // Each call gets only its own vertices, from which its indices count.
        Send(vertices.first(call.vertexCount), indices.first(call.indexCount), call.texture);
        vertices = vertices.subspan(call.vertexCount);
        indices = indices.subspan(call.indexCount);
    }
}

void SdlPainter::Send(std::span<const Vertex> vertices, std::span<const int> indices, const LevelledTexture* texture) {
    converted.resize(vertices.size());
    std::ranges::transform(vertices, converted.begin(), ToSdl);
    auto draw = [&](std::span<const int> some, SDL_Texture* level) {
        SDL_RenderGeometry(renderer, level, converted.data(), int(converted.size()), some.data(), int(some.size()));
    };
    if (!texture) return draw(indices, nullptr);

    auto levelAt = [&](std::size_t i) {
        auto corner = [&](std::size_t j) -> const Vertex& { return vertices[std::size_t(indices[i + j])]; };
        return texture->LevelFor(corner(0), corner(1), corner(2));
    };
    while (indices.size() >= 3) {
        // Neighbouring triangles of one level share a call: levels 0, 0, 1 make one with six
        // indices and one with three. Sorting by level would change what covers what.
        int level = levelAt(0);
        std::size_t count = 3;
        while (count + 3 <= indices.size() && levelAt(count) == level) count += 3;
        draw(indices.first(count), texture->Level(level));
        indices = indices.subspan(count);
    }
}

bool SdlPainter::TakeChange() {
    DrawWaiting();
    return std::exchange(hasChanged, false);
}

Image SdlPainter::Picture() {
    DrawWaiting();
    // Reading without a rectangle takes the viewport, which is now the used part of the texture.
    TurnToPicture();
    Image image(width, height);
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), width * int(sizeof(Color32)));
    for (Color32& pixel : image.pixels) pixel.a = 255;
    return image;
}

void SdlPainter::Present(int left, int top, int moveRight, int moveDown) {
    // First, as it may turn the renderer to the picture and change its draw colour.
    DrawWaiting();
    SDL_SetRenderTarget(renderer, nullptr);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    const SDL_Rect used{0, 0, width, height};
    SDL_Rect place{left, top, width, height};
    SDL_RenderCopy(renderer, picture, &used, &place); // shows at the edge that the moved picture leaves free
    place.x += moveRight;
    place.y += moveDown;
    if (moveRight || moveDown) SDL_RenderCopy(renderer, picture, &used, &place);
    SDL_RenderPresent(renderer);
}

} // namespace Corvane
