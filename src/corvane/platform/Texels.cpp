#include "corvane/platform/Texels.h"

#include <stdexcept>

namespace Corvane {

Texels::Texels(int width, int height)
    : width(width),
      height(height),
      data(std::size_t(width + 2) * std::size_t(height + 2)) {}

Texels::Texels(const Image& image) : Texels(image.width, image.height) {
    if (width <= 0 || height <= 0) throw std::runtime_error("A texture needs at least one pixel");
    Write(0, 0, image);
}

void Texels::Write(int x, int y, const Image& part) {
    if (x < 0 || y < 0 || x + part.width > width || y + part.height > height)
        throw std::out_of_range("The part reaches beyond the texture");
    for (int row = 0; row < part.height; ++row) {
        const Color32* from = part.pixels.data() + std::size_t(row) * std::size_t(part.width);
        std::transform(from, from + part.width, Row(y + row) + 1 + x, ToTexel);
    }
    RepeatEdges();
}

void Texels::RepeatEdges() {
    for (int y = 0; y < height; ++y) {
        Texel* row = Row(y);
        row[0] = row[1];
        row[width + 1] = row[width];
    }
    std::copy_n(Row(0), Stride(), Row(-1));
    std::copy_n(Row(height - 1), Stride(), Row(height));
}

namespace {

/// Which pixels, and how much of each, lie under pixel `i` of a row half as long; an odd length needs three.
struct Taps {
    int first;
    unsigned weights[3]; // their sum is 256
};

Taps TapsFor(int i, int size) {
    if (size == 1) return {0, {256, 0, 0}};
    if (size % 2 == 0) return {2 * i, {128, 128, 0}};
    unsigned before = unsigned(256 * (size / 2 - i) / size), after = unsigned(256 * (i + 1) / size);
    return {2 * i, {before, 256 - before - after, after}};
}

} // namespace

Texels Texels::Halved() const {
    Texels half(std::max(width / 2, 1), std::max(height / 2, 1));
    std::vector<Taps> columns;
    for (int x = 0; x < half.width; ++x) columns.push_back(TapsFor(x, width));
    for (int y = 0; y < half.height; ++y) {
        Taps rows = TapsFor(y, height);
        for (int x = 0; x < half.width; ++x) {
            unsigned a = 1 << 15, r = a, g = a, b = a; // rounds
            for (int i = 0; i < 3; ++i) {
                if (rows.weights[i] == 0) continue;
                const Texel* from = Row(rows.first + i) + 1 + columns[std::size_t(x)].first;
                for (int j = 0; j < 3; ++j) {
                    unsigned weight = rows.weights[i] * columns[std::size_t(x)].weights[j];
                    if (weight == 0) continue;
                    a += weight * (from[j] >> 24);
                    r += weight * (from[j] >> 16 & 255);
                    g += weight * (from[j] >> 8 & 255);
                    b += weight * (from[j] & 255);
                }
            }
            half.Row(y)[x + 1] = a >> 16 << 24 | r >> 16 << 16 | g >> 16 << 8 | b >> 16;
        }
    }
    half.RepeatEdges();
    return half;
}

void TexelLevels::Write(int x, int y, const Image& part) {
    levels.erase(levels.begin() + 1, levels.end());
    levels.front().Write(x, y, part);
}

const Texels& TexelLevels::Level(int level) {
    while (int(levels.size()) <= level) levels.push_back(levels.back().Halved());
    return levels[std::size_t(level)];
}

int TexelLevels::LevelFor(const Vertex& a, const Vertex& b, const Vertex& c) const {
    auto area = [](Vector2 u, Vector2 v) { return std::abs(u.x * v.y - u.y * v.x); };
    Vector2 size{float(levels.front().Width()), float(levels.front().Height())};
    float texels = area((b.uv - a.uv) * size, (c.uv - a.uv) * size);
    float pixels = area(b.position - a.position, c.position - a.position);
    int last = int(std::log2(std::max(size.x, size.y)));
    // Each level has a quarter of the pixels; a little too sharp looks better than a little too soft.
    int level = 0;
    for (; level < last && texels > 2.4f * pixels; ++level) texels /= 4;
    return level;
}

} // namespace Corvane
