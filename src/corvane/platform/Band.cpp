/*
 * Brings some rows of a picture up to date with as few shape draws as it can. Add fills two
 * parallel lists, the outlines and the shape numbers, and Finish compares the outlines with those
 * shown last. If they differ, it draws on top or has Redraw start from a covering shape, the kept
 * copy or the bare colour. The lists are then emptied for the next round, while the shown
 * outlines, the copy and the cover stay.
 */
#include "corvane/platform/Band.h"

#include <algorithm>
#include <cstring>

namespace Corvane {

namespace {

/// A cheap first look: most shapes are too small or let the light through.
bool MayHide(const Outline& outline, PixelRect area) {
    Vector2 min{1e9f, 1e9f}, max{-1e9f, -1e9f};
    for (const Vertex& corner : outline.corners) {
        if (corner.color.a < 255) return false;
        min = {std::min(min.x, corner.position.x), std::min(min.y, corner.position.y)};
        max = {std::max(max.x, corner.position.x), std::max(max.y, corner.position.y)};
    }
    // A bounding box with a pixel of slack: at width 100 it must begin before x = 1 and end after
    // 99. Even a triangle can pass, so DrawsOpaque has the last word.
    return min.x < 1 && max.x > float(area.width - 1) && min.y < float(area.y + 1) &&
           max.y > float(area.y + area.height - 1);
}

} // namespace

bool Outline::operator==(const Outline& other) const {
    return look == other.look && clip == other.clip && std::memcmp(&corners, &other.corners, sizeof corners) == 0;
}

void Band::Begin(Texel color) {
    asked.clear = color;
    LeaveOutBelow(shapes.size());
}

void Band::Add(std::size_t shape, const Outline& outline) {
    // Equal outlines give equal pixels, so this one hides all that was added before it. Finish
    // stored its list without those too, so an unchanged picture compares equal.
    if (outline == cover) LeaveOutBelow(shapes.size());
    asked.outlines.push_back(outline);
    shapes.push_back(shape);
}

bool Band::IsUpToDate() const { return asked.clear ? asked == shown : shapes.empty(); }

void Band::Finish(std::span<Texel> picture, const DrawRows& draw) {
    if (!IsUpToDate()) {
        const auto width = std::size_t(area.width);
        if (asked.clear)
            Redraw(picture.subspan(std::size_t(area.y) * width, std::size_t(area.height) * width), draw);
        else
            for (std::size_t shape : shapes) draw(shape, area.y, area.y + area.height);
        shown = asked;
    }
    asked.clear.reset();
    LeaveOutBelow(shapes.size());
}

void Band::Redraw(std::span<Texel> pixels, const DrawRows& draw) {
    const std::size_t unchanged = CountUnchanged();
    // A copy of five shapes is useless once the third has changed (unchanged = 2).
    if (unchanged < keptCount) keptCount = 0;

    std::size_t done = keptCount, toKeep = 0;
    if (StartFromCover(pixels, draw)) {
        done = 1;
        keptCount = 0;
    } else {
        toKeep = CountToKeep(unchanged);
        // StartFromCover may have scribbled on these rows in vain, so every pixel is set anew.
        if (keptCount > 0)
            std::ranges::copy(kept, pixels.begin());
        else
            std::ranges::fill(pixels, *asked.clear);
    }
    while (done < shapes.size()) {
        draw(shapes[done++], area.y, area.y + area.height);
        if (done != toKeep) continue;
        kept.assign(pixels.begin(), pixels.end());
        keptCount = done;
    }
}

std::size_t Band::CountUnchanged() const {
    if (asked.clear != shown.clear) return 0;
    return std::size_t(std::ranges::mismatch(asked.outlines, shown.outlines).in1 - asked.outlines.begin());
}

/// A change inside the copy means drawing from the ground up, so it only grows by what has lasted a while.
std::size_t Band::CountToKeep(std::size_t unchanged) {
    constexpr int aWhile = 8;
    if (keptCount == 0 || unchanged == keptCount) {
        steadyFor = 0;
        return unchanged;
    }
    // Here more is unchanged than kept. With 2 kept and counts of 6, 5, then six times 7, the
    // eighth call returns 5, the least of them.
    steadyCount = steadyFor == 0 ? unchanged : std::min(steadyCount, unchanged);
    if (++steadyFor < aWhile) return keptCount;
    steadyFor = 0;
    return steadyCount;
}

/// Looks above the kept shapes for one that hides all below it. That one is then the first, and has been drawn.
bool Band::StartFromCover(std::span<Texel> pixels, const DrawRows& draw) {
    // With five shapes and two kept, this tries 4, 3 and 2. Shape 0 has nothing below it to leave
    // out.
    for (std::size_t layer = shapes.size(); layer-- > std::max(keptCount, std::size_t(1));) {
        if (!MayHide(asked.outlines[layer], area) || !DrawsOpaque(layer, pixels, draw)) continue;
        cover = asked.outlines[layer];
        LeaveOutBelow(layer);
        return true;
    }
    return false;
}

/// Draws a shape on nothing, and gives up at the first row that something would shine through.
bool Band::DrawsOpaque(std::size_t layer, std::span<Texel> pixels, const DrawRows& draw) const {
    for (int y = 0; y < area.height; ++y) {
        const std::span<Texel> row = pixels.subspan(std::size_t(y) * std::size_t(area.width), std::size_t(area.width));
        std::ranges::fill(row, 0);
        draw(shapes[layer], area.y + y, area.y + y + 1);
        // The AND keeps a top byte of 255 only if each pixel has it: 255 and 254 give 254.
        Texel common = ~Texel(0);
        for (Texel pixel : row) common &= pixel;
        if (common >> 24 != 255) return false;
    }
    return true;
}

void Band::LeaveOutBelow(std::size_t layer) {
    asked.outlines.erase(asked.outlines.begin(), asked.outlines.begin() + std::ptrdiff_t(layer));
    shapes.erase(shapes.begin(), shapes.begin() + std::ptrdiff_t(layer));
}

} // namespace Corvane
