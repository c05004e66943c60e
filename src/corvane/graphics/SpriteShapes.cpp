/*
 * Cuts a rectangle into pieces for a DrawList: nine cells that keep the borders' size, repeated
 * tiles, or a fan of triangles around the middle. Each piece pairs a place in the rectangle with a
 * part of the sprite, counted from 0 to 1.
 */
#include "corvane/graphics/SpriteShapes.h"

#include "corvane/math/Interpolate.h"
#include "corvane/math/Intersection.h"

#include <array>

namespace Corvane {

constexpr int MostTiles = 10'000;

/// Where the two borders lie along one side: in the area and in the sprite, from 0 to 1.
struct Cuts {
    std::array<float, 4> area, part;

    Cuts(float start, float length, float lower, float upper, float wholeSprite, float unit) {
        float wanted = (lower + upper) * unit;
        // Two borders of 20 pixels at 0.01 units want 0.4. In a length of 0.2 the scale falls to
        // 0.005, both get 0.1, and the middle has no room left.
        float scale = wanted > length ? length / wanted * unit : unit; // no room: the borders shrink, too
        area = {start, start + lower * scale, start + length - upper * scale, start + length};
        part = {0, lower / wholeSprite, 1 - upper / wholeSprite, 1};
    }
};

void AddSliced(DrawList& list, const Sprite* sprite, const Matrix& place, Rect area, Color32 color, float borderScale) {
    if (!sprite) return list.AddRect(place, area, color);
    Vector4 borders = sprite->borders;
    Rect pixels = sprite->pixels;
    float unit = borderScale / sprite->pixelsPerUnit;
    Cuts x(area.x, area.width, borders.x, borders.z, pixels.width, unit);
    Cuts y(area.y, area.height, borders.y, borders.w, pixels.height, unit);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column) {
            // `side` points to a member of Cuts, so the same row and column give the target as
            // well as the part of the sprite.
            auto cell = [&](auto side) {
                return Rect::Between({(x.*side)[column], (y.*side)[row]}, {(x.*side)[column + 1], (y.*side)[row + 1]});
            };
            Rect target = cell(&Cuts::area);
            if (target.width > 0 && target.height > 0) list.AddSprite(*sprite, cell(&Cuts::part), place, target, color);
        }
}

void AddTiled(DrawList& list, const Sprite* sprite, const Matrix& place, Rect area, Vector2 tile, Vector2 offset,
              Rect visible, Color32 color) {
    // Put this way round, the test also stops NaN. A size of zero would keep the loops below from
    // advancing.
    if (!(tile.x > 0 && tile.y > 0)) return;
    // Only the fraction of the offset counts: 1.25 acts like 0.25, and -0.25 like 0.75. The first
    // tile thus begins less than one tile before the area.
    Vector2 start = area.Min() - Vector2(offset.x - std::floor(offset.x), offset.y - std::floor(offset.y)) * tile;
    Rect window = Intersection(area, visible);
    int tilesLeft = MostTiles;
    // The test of `start.x` ends the rows at once when no column would fit, as the limit only
    // counts inside the inner loop.
    for (float y = start.y; y < area.YMax() && start.x < area.XMax(); y += tile.y)
        for (float x = start.x; x < area.XMax(); x += tile.x) {
            // Tiles outside `visible` count, too.
            if (--tilesLeft < 0) throw OutOfRange("more than " + std::to_string(MostTiles) + " tiles");
            Rect shown = Intersection({x, y, tile.x, tile.y}, window);
            if (shown.width <= 0 || shown.height <= 0) continue;
            Rect part{(shown.x - x) / tile.x, (shown.y - y) / tile.y, shown.width / tile.x, shown.height / tile.y};
            if (sprite)
                list.AddSprite(*sprite, part, place, shown, color);
            else
                list.AddRect(place, shown, color);
        }
}

void AddRadial(DrawList& list, const Sprite* sprite, const Matrix& place, Rect area, float amount, bool clockwise,
               Color32 color) {
    const float end = Clamp01(amount) * 360;
    if (end <= 0) return;
    // At most the middle, the start, four corners of the rectangle and the end: 7 points, which
    // make 5 triangles with 15 indices.
    std::array<DrawList::Corner, 7> corners;
    std::array<int, 15> indices;
    int count = 0;
    auto add = [&](Vector2 at) { corners[std::size_t(count++)] = {area.Min() + at * area.Size(), at, color}; };
    auto addOnEdge = [&](float degrees) { // of the rectangle, seen as a square
        Vector2 way{std::sin(degrees * DegreesToRadians), std::cos(degrees * DegreesToRadians)};
        // Brings the larger part to 0.5, which is the edge: at 45 degrees both become 0.5, a
        // corner.
        way = way / (2 * std::max(std::abs(way.x), std::abs(way.y)));
        add({0.5f + (clockwise ? way.x : -way.x), 0.5f + way.y});
    };
    add({0.5f, 0.5f});
    addOnEdge(0);
    // An amount of 0.5 ends at 180 degrees and passes the corners at 45 and 135.
    for (float corner = 45; corner < end; corner += 90) addOnEdge(corner);
    addOnEdge(end);
    // The fan begins each triangle in the middle: 0, 1, 2, then 0, 2, 3.
    for (int i = 0; i < count - 2; ++i)
        for (int k = 0; k < 3; ++k) indices[std::size_t(3 * i + k)] = k ? i + k : 0;

    auto used = std::span(corners).first(std::size_t(count));
    auto triangles = std::span(indices).first(std::size_t(3 * (count - 2)));
    if (sprite)
        list.Add(*sprite, place, used, triangles);
    else
        list.Add(nullptr, place, used, triangles);
}

} // namespace Corvane
