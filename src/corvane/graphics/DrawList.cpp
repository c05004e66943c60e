/*
 * Gathers triangles in pixels of the picture and passes them to the painter in batches. The public
 * ways to add shapes end in the private Add, which charges a PaintAllowance if one is set, drops
 * what misses the clip, and appends the rest. A batch shares one texture and one clip, so a change
 * of either flushes what waits. The view may change freely, as it is applied when vertices are
 * added.
 */
#include "corvane/graphics/DrawList.h"

#include "corvane/graphics/PaintAllowance.h"
#include "corvane/graphics/QuadIndices.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/scene/TimeAllowance.h"

namespace Corvane {

PixelRect WholePixels(Rect area, int pictureHeight) {
    static constexpr float farOutside = 1e8f; // sums of these still fit into an int
    // The order of the arguments matters: NaN passes through min as it is, then loses to
    // -farOutside in max, so lround gets a number that fits.
    auto round = [](float value) { return int(std::lround(std::max(-farOutside, std::min(value, farOutside)))); };
    int left = round(area.x), right = round(area.XMax());
    // Turns y over: from 10 to 30 in a picture 100 high becomes 70 to 90. Rounding the edges and
    // not the size lets neighbours with a common edge meet without a gap.
    int top = pictureHeight - round(area.YMax()), bottom = pictureHeight - round(area.y);
    return {left, top, right - left, bottom - top};
}

static PixelRect Intersection(PixelRect a, PixelRect b) {
    // The right edge is held at or beyond the left one, so rectangles that don't meet give a width
    // of 0 and not a negative one.
    int left = std::max(a.x, b.x), right = std::max(left, std::min(a.x + a.width, b.x + b.width));
    int top = std::max(a.y, b.y), bottom = std::max(top, std::min(a.y + a.height, b.y + b.height));
    return {left, top, right - left, bottom - top};
}

void DrawList::Begin(int width, int height, Color32 clear) {
    painter.Begin(width, height, clear);
    part = clip = {0, 0, width, height};
}

void DrawList::SetView(const Matrix& toPixels, PixelRect newPart) {
    view = toPixels;
    part = newPart;
    SetClip({});
}

void DrawList::SetClip(std::optional<PixelRect> wanted) {
    PixelRect newClip = wanted ? Intersection(part, *wanted) : part;
    // An unchanged clip keeps the batch going, which makes it cheap to set one before each piece.
    if (newClip == clip) return;
    // What waits was added under the old clip and must reach the painter before the new one does.
    Flush();
    clip = newClip;
    painter.SetClip(clip);
}

/// False also for positions that aren't numbers.
bool DrawList::IsInside(const Matrix& toPixels, std::span<const Corner> corners) const {
    if (clip.width == 0 || clip.height == 0) return false; // a graphics card may take an empty clip for none
    Vector2 min{1e9f, 1e9f}, max{-1e9f, -1e9f};
    for (const Corner& corner : corners) {
        Vector3 at = toPixels.Point(corner.position);
        min = {std::min(min.x, at.x), std::min(min.y, at.y)};
        max = {std::max(max.x, at.x), std::max(max.y, at.y)};
    }
    // This tests the box around the corners. A slanted shape can pass though it misses the clip,
    // while one that merely touches an edge is left out.
    return max.x > float(clip.x) && min.x < float(clip.x + clip.width) && max.y > float(clip.y) &&
           min.y < float(clip.y + clip.height);
}

/// As many of the triangles as there is something left for.
static std::span<const int> Paid(PaintAllowance& allowance, const Matrix& toPixels,
                                 std::span<const DrawList::Corner> corners, std::span<const int> indices) {
    // Charges triangle by triangle and stops between two, so the result holds whole ones. Edges of
    // 20 and 10 pixels at a right angle cost 100 pixels.
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        if (allowance.LeavesOut()) return indices.first(i);
        auto corner = [&](std::size_t at) { return toPixels.Vector(corners[std::size_t(indices[at])].position); };
        const Vector3 from = corner(i), a = corner(i + 1) - from, b = corner(i + 2) - from;
        const float pixels = std::abs(a.x * b.y - a.y * b.x) / 2;
        // Written so that an area of NaN fails the comparison and costs the most, instead of
        // spoiling the sum.
        allowance.pixels -= pixels < allowance.most ? pixels : allowance.most;
        --allowance.triangles;
    }
    return indices;
}

template<class ToTexture> void DrawList::Add(const Texture* newTexture, const Matrix& place,
                                             std::span<const Corner> corners, std::span<const int> newIndices,
                                             ToTexture toTexture) {
    Matrix toPixels = view * place;
    if (PaintAllowance* allowance = PaintAllowance::current) {
        // Paid before the test against the clip, so shapes outside it use up the allowance as
        // well.
        newIndices = Paid(*allowance, toPixels, corners, newIndices);
        if (newIndices.empty()) return;
    }
    if (!IsInside(toPixels, corners)) return;
    // Comes after the test above, so that a shape nobody sees doesn't break up a batch.
    if (newTexture != texture) Flush();
    texture = newTexture;
    int first = int(vertices.size());
    for (const Corner& corner : corners)
        vertices.push_back({toPixels.Point(corner.position), toTexture(corner.uv), corner.color});
    // Callers count from 0 for each shape: with 4 vertices waiting, 0, 1, 2 become 4, 5, 6.
    for (int index : newIndices) indices.push_back(first + index);
}

void DrawList::Add(const Texture* newTexture, const Matrix& place, std::span<const Corner> corners,
                   std::span<const int> newIndices) {
    Add(newTexture, place, corners, newIndices, [](Vector2 uv) { return uv; });
}

void DrawList::Add(const Sprite& sprite, const Matrix& place, std::span<const Corner> corners,
                   std::span<const int> newIndices) {
    const Texture* page = sprite.source ? sprite.source->GetTexture(painter) : nullptr;
    // A sprite without a source goes on as plain colour; one whose source gives no texture is left
    // out.
    if (sprite.source && !page) return;
    Vector2 pixel = page ? Vector2(1 / float(page->Width()), 1 / float(page->Height())) : Vector2();
    // Sprite coordinates go up, those of the texture down. Pixels 16 to 48 on a page 64 high turn
    // v = 0 into 0.75 and v = 1 into 0.25.
    Vector2 lowerLeft = Vector2(sprite.pixels.x, sprite.pixels.YMax()) * pixel;
    Vector2 across = Vector2(sprite.pixels.width, -sprite.pixels.height) * pixel;
    Add(page, place, corners, newIndices, [=](Vector2 uv) { return lowerLeft + uv * across; });
}

std::array<DrawList::Corner, 4> DrawList::CornersOf(Rect area, Rect uv, Color32 color) {
    return {{{{area.x, area.y}, {uv.x, uv.y}, color},
             {{area.x, area.YMax()}, {uv.x, uv.YMax()}, color},
             {{area.XMax(), area.YMax()}, {uv.XMax(), uv.YMax()}, color},
             {{area.XMax(), area.y}, {uv.XMax(), uv.y}, color}}};
}

void DrawList::AddSprite(const Sprite& sprite, const Matrix& place, Rect area, Color32 color) {
    AddSprite(sprite, {0, 0, 1, 1}, place, area, color);
}
void DrawList::AddSprite(const Sprite& sprite, Rect uv, const Matrix& place, Rect area, Color32 color) {
    if (color.a > 0) Add(sprite, place, CornersOf(area, uv, color), QuadIndices);
}
void DrawList::AddRect(const Matrix& place, Rect area, Color32 color) {
    if (color.a > 0) Add(nullptr, place, CornersOf(area, {}, color), QuadIndices);
}

void DrawList::Flush() {
    if (!indices.empty()) {
        const TimeAllowance::Round round;
        TimeAllowance::Begin(nullptr); // painting has limits of its own, and may wait for what others have left to do
        painter.Draw(vertices, indices, texture);
    }
    // clear keeps the capacity, so later batches reuse the memory.
    vertices.clear();
    indices.clear();
}

} // namespace Corvane
