#include "corvane/platform/Texels.h"

#include <array>
#include <bit>
#include <stdexcept>

namespace Corvane {

Texels::Texels(int width, int height) : width(width), height(height) {
    if (width <= 0 || height <= 0) throw std::runtime_error("A texture needs at least one pixel");
    // Unlike a vector, this leaves fresh memory untouched.
    data.reset(static_cast<Texel*>(std::calloc(std::size_t(width + 2) * std::size_t(height + 2), sizeof(Texel))));
    if (!data) throw std::bad_alloc();
}

Texels::Texels(PixelRows image) : Texels(image.width, image.height) { Write(0, 0, image); }

void Texels::Write(int x, int y, PixelRows part) {
    if (x < 0 || y < 0 || x + part.width > width || y + part.height > height)
        throw std::out_of_range("The part reaches beyond the texture");
    for (int row = 0; row < part.height; ++row) std::ranges::transform(part.Row(row), Row(y + row) + 1 + x, ToTexel);
    FinishRows(y, y + part.height);
}

/// Repeats the edges of the rows that have just been written.
void Texels::FinishRows(int top, int bottom) {
    writtenRows = std::max(writtenRows, bottom);
    for (int y = top; y < bottom; ++y) {
        Texel* row = Row(y);
        row[0] = row[1];
        row[width + 1] = row[width];
    }
    if (top == 0) std::copy_n(Row(0), Stride(), Row(-1));
    if (bottom == height) std::copy_n(Row(height - 1), Stride(), Row(height));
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

/// Adds each byte of a row, times `weight`, to a sum of its own.
void AddBytes(std::uint16_t* sums, const Texel* row, int count, unsigned weight) {
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(row);
    for (int i = 0; i < count * 4; ++i) sums[i] = std::uint16_t(sums[i] + bytes[i] * weight);
}

/// One texel from the sums of a row that begins with its border.
Texel Gather(const std::uint16_t* sums, const Taps& taps) {
    const std::uint16_t* from = sums + (taps.first + 1) * 4;
    const auto [left, middle, right] = taps.weights;
    std::array<std::uint8_t, 4> bytes{};
    for (std::size_t i = 0; i < 4; ++i)
        bytes[i] = std::uint8_t((from[i] * left + from[i + 4] * middle + from[i + 8] * right + (1 << 15)) >> 16);
    return std::bit_cast<Texel>(bytes);
}

} // namespace

Texels Texels::Halved() const {
    Texels half(std::max(width / 2, 1), std::max(height / 2, 1));
    std::vector<Taps> columns;
    for (int x = 0; x < half.width; ++x) columns.push_back(TapsFor(x, width));
    std::vector<std::uint16_t> mixed(std::size_t(Stride() + 1) * sizeof(Texel)); // a tap without weight may lie beyond
    const int bottom = std::min(half.height, (writtenRows + 1) / 2);
    for (int y = 0; y < bottom; ++y) {
        const Taps rows = TapsFor(y, height);
        std::ranges::fill(mixed, 0);
        for (int i = 0; i < 3; ++i)
            if (rows.weights[i] > 0) AddBytes(mixed.data(), Row(rows.first + i), Stride(), rows.weights[i]);
        std::ranges::transform(columns, half.Row(y) + 1, [&](const Taps& taps) { return Gather(mixed.data(), taps); });
    }
    half.FinishRows(0, bottom);
    return half;
}

std::list<Texels> TexelLevels::Write(int x, int y, const Image& part) {
    std::list<Texels> outdated;
    outdated.splice(outdated.end(), levels, std::next(levels.begin()), levels.end());
    levels.front().Write(x, y, part);
    return outdated;
}

const Texels& TexelLevels::Level(int level) {
    while (int(levels.size()) <= level) levels.push_back(levels.back().Halved());
    return *std::next(levels.begin(), level);
}

int TexelLevels::LastLevel() const { return int(std::bit_width(unsigned(std::max(Width(), Height())))) - 1; }

int TexelLevels::LevelFor(const Vertex& a, const Vertex& b, const Vertex& c) const {
    auto area = [](Vector2 u, Vector2 v) { return std::abs(u.x * v.y - u.y * v.x); };
    Vector2 size{float(Width()), float(Height())};
    float texels = area((b.uv - a.uv) * size, (c.uv - a.uv) * size);
    float pixels = area(b.position - a.position, c.position - a.position);
    int last = LastLevel();
    // Each level has a quarter of the pixels; a little too sharp looks better than a little too soft.
    int level = 0;
    for (; level < last && texels > 2.4f * pixels; ++level) texels /= 4;
    return level;
}

} // namespace Corvane
