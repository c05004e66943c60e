/*
 * Draws triangles with the processor, on several threads, and only where the picture has changed.
 * Draw turns triangles into Shapes in `waiting` and gives each Band of rows that a shape touches
 * its number and Outline. When somebody asks for pixels or changes, DrawWaiting finishes the
 * bands; their rows come from DrawRows and Shape::DrawRow, which finds the ends of a row, has Line
 * colour it and BlendOver lay it over the picture. Until then shapes point into the textures'
 * levels, so these must stay in place. Texels are multiplied by their opacity throughout.
 */
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/platform/Band.h"
#include "corvane/platform/Texels.h"
#include "corvane/platform/Workers.h"

#include <array>
#include <bit>
#include <cstring>

namespace Corvane {

namespace {

/// A value that changes evenly over the picture.
struct Slope {
    double origin = 0, perX = 0, perY = 0;

    double At(double x, double y) const { return origin + perX * x + perY * y; }
};

/// Finds the slopes on which a triangle's corners have given values.
class SlopeFinder {
public:
    SlopeFinder(Vector2 a, Vector2 b, Vector2 c)
        : a(a),
          abX(double(b.x) - a.x),
          abY(double(b.y) - a.y),
          acX(double(c.x) - a.x),
          acY(double(c.y) - a.y),
          area(abX * acY - abY * acX) {}

    /// False also for corners that aren't numbers.
    bool HasArea() const { return std::abs(area) > 1e-9 && std::abs(area) < 1e12; }

    // Solves for the plane through the three values; HasArea must hold, as it divides by `area`.
    // With corners (0, 0), (10, 0), (0, 10) and values 0, 5, 0 the area is 100, perX 0.5 and perY
    // 0.
    Slope Through(double atA, double atB, double atC) const {
        double ab = atB - atA, ac = atC - atA;
        double perX = (ab * acY - ac * abY) / area, perY = (ac * abX - ab * acX) / area;
        return {atA - perX * a.x - perY * a.y, perX, perY};
    }

private:
    Vector2 a;
    double abX, abY, acX, acY, area;
};

/// One side of a shape. Two shapes that share it find the same pixels on either side, as it always runs downwards.
struct Edge {
    float top = 0, bottom = 0;
    double x = 0, perY = 0;

    // Crosses no row, as `top` equals `bottom`: the fourth side of a triangle stays like this.
    Edge() = default;
    Edge(Vector2 a, Vector2 b) {
        if (a.y > b.y) std::swap(a, b);
        top = a.y;
        bottom = b.y;
        x = a.x;
        // A level side crosses no row, so its slope isn't used, but it must not divide by zero.
        perY = a.y < b.y ? (double(b.x) - a.x) / (double(b.y) - a.y) : 0;
    }
    // Half open: where one side ends at 10.5 and the next begins there, the row with that middle
    // crosses only the second.
    bool Crosses(float y) const { return top <= y && y < bottom; }
    double At(float y) const { return x + (double(y) - top) * perY; }
};

/// The first pixel whose middle isn't before `position`, held between two others.
int FirstPixel(double position, int min, int max) {
    // Pixel 3 has its middle at 3.5: a position of 3.5 gives 3, one of 3.6 gives 4. Clamping comes
    // before the conversion to int, which a huge value would overflow. For the end of a row it
    // gives the first pixel that no longer belongs to it.
    return int(std::ceil(std::clamp(position - 0.5, double(min), double(max))));
}

using Bytes8 = std::uint8_t __attribute__((vector_size(8)));
using Bytes16 = std::uint8_t __attribute__((vector_size(16)));
using Texels2 = Texel __attribute__((vector_size(8)));
using Words4 = std::uint16_t __attribute__((vector_size(8)));
using Words8 = std::uint16_t __attribute__((vector_size(16)));
using Ints4 = std::int32_t __attribute__((vector_size(16)));

template<class T> T Load(const void* from) {
    T value;
    std::memcpy(&value, from, sizeof value);
    return value;
}
template<class T> void Store(void* to, T value) { std::memcpy(to, &value, sizeof value); }

Words8 Widen(Bytes8 bytes) { return __builtin_convertvector(bytes, Words8); }
Bytes8 Narrow(Words8 words) { return __builtin_convertvector(words, Bytes8); }
// The texel lies in the lower four lanes, the upper four are 0; NarrowOne reads the same lanes.
Words8 WidenOne(Texel texel) { return Widen(std::bit_cast<Bytes8>(std::uint64_t(texel))); }
Texel NarrowOne(Words8 words) { return Texel(std::bit_cast<std::uint64_t>(Narrow(words))); }

/// a * b / 255, rounded.
Words8 Multiply(Words8 a, Words8 b) {
    // Stays within 16 bits: 255 * 255 + 128 = 65153, and with its upper byte 254 added 65407,
    // which gives 255.
    Words8 product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

/// From `a` at 0 to `b` at 256. The difference may wrap around: the sum is right again.
Words8 Mix(Words8 a, Words8 b, Words8 share) { return ((a << 8) + (b - a) * share + 128) >> 8; }

/// Two texels over two others.
Words8 Over(Words8 source, Words8 target) {
    // Lanes 3 and 7 hold the opacity. The source is already multiplied by it, so 128 at opacity
    // 128 over 255 gives 128 + 127 = 255. A colour above its opacity could pass 255, and Narrow
    // would cut off the upper bits.
    Words8 alpha = __builtin_shufflevector(source, source, 3, 3, 3, 3, 7, 7, 7, 7);
    return source + Multiply(target, 255 - alpha);
}

// What draws a row is compiled into each caller, since one of them uses more of the processor: DrawRowByAvx2.
#pragma clang attribute push([[gnu::always_inline]], apply_to = function)

void BlendOver(Texel* target, const Texel* source, int count) {
    constexpr std::uint64_t alphas = 0xFF000000FF000000;
    int i = 0;
    for (; i + 4 <= count; i += 4) {
        auto left = Load<std::uint64_t>(source + i), right = Load<std::uint64_t>(source + i + 2);
        // Four fully transparent texels change nothing, and four opaque ones are copied without
        // reading the target.
        if (((left | right) & alphas) == 0) continue;
        if ((left & right & alphas) != alphas) {
            left = std::bit_cast<std::uint64_t>(
                Narrow(Over(Widen(std::bit_cast<Bytes8>(left)), Widen(Load<Bytes8>(target + i)))));
            right = std::bit_cast<std::uint64_t>(
                Narrow(Over(Widen(std::bit_cast<Bytes8>(right)), Widen(Load<Bytes8>(target + i + 2)))));
        }
        Store(target + i, left);
        Store(target + i + 2, right);
    }
    for (; i < count; ++i) target[i] = NarrowOne(Over(WidenOne(source[i]), WidenOne(target[i])));
}

/// Multiplies a line with one colour.
void Tint(Texel* target, const Texel* source, int count, Texel color) {
    // The colour twice, for two texels at a time. `source` may be `target`, since each pair is
    // read before it is written.
    Words8 factor = Widen(std::bit_cast<Bytes8>(std::uint64_t(color) << 32 | color));
    int i = 0;
    for (; i + 2 <= count; i += 2) Store(target + i, Narrow(Multiply(Widen(Load<Bytes8>(source + i)), factor)));
    if (i < count) target[i] = NarrowOne(Multiply(WidenOne(source[i]), factor));
}

/// `Mix` for two lines.
void MixRows(Texel* __restrict target, const Texel* a, const Texel* b, int count, std::uint16_t share) {
    auto* to = reinterpret_cast<std::uint8_t*>(target);
    const auto *from = reinterpret_cast<const std::uint8_t*>(a), *other = reinterpret_cast<const std::uint8_t*>(b);
    // At most 255 * 256 + 128 = 65408, so 16 bits are enough. It rounds as Mix does, which keeps
    // both ways of sampling alike.
    for (int i = 0; i < count * 4; ++i) to[i] = std::uint16_t(from[i] * (256 - share) + other[i] * share + 128) >> 8;
}

/// A position in a texture that moves evenly, in 65536ths.
struct Walk {
    int start, step;

    /// `from` and `to` are the first and the last of `count` places; none will lie outside 0 to `max`.
    Walk(double from, double to, int count, double max) {
        // In this order, what isn't a number becomes 0.
        auto fixed = [&](double value) { return int(std::max(0.0, std::min(value, max)) * 65536 + 0.5); };
        start = fixed(from);
        // The division rounds towards 0, so the last place never passes `to`: from 0.5 to 3.5 in 4
        // places starts at 32768 and steps by 196608 / 3 = 65536.
        step = count > 1 ? (fixed(to) - start) / (count - 1) : 0;
    }
    /// The texel at this place; then it goes on to the next place.
    int Take() { return std::exchange(start, start + step) >> 16; }
    /// Whether it goes from the middle of one texel to the next, or stays on one.
    bool IsOnTexels(int wantedStep, int count) const {
        // The drift over the line and the offset at its start have to stay small: for 256 pixels
        // the step may be off by 3, which adds up to 765 of 65536. Adding 512 lets a start just
        // below a whole texel pass too.
        return std::abs(step - wantedStep) <= 1 + 512 / count && ((start + 512) & 0xFFFF) < 1024;
    }
};

/// How far two pixels side by side lie from one texel towards the next, in 256ths.
class Shares {
public:
    // Only the fraction is kept; 16 bits drop the whole texels when they overflow, for steps
    // backwards too. The step is doubled because each Take serves two pixels. A start of 1.5
    // texels gives a share of 128.
    explicit Shares(Walk walk) : step(Words8{} + std::uint16_t(2 * unsigned(walk.step))) {
        const auto first = std::uint16_t(walk.start), second = std::uint16_t(walk.start + walk.step);
        fractions = Words8{first, first, first, first, second, second, second, second};
    }
    /// Those of the next two.
    Words8 Take() { return std::exchange(fractions, fractions + step) >> 8; }

private:
    Words8 fractions, step;
};

/// For two pixels, a texel each and the one to its right.
struct Neighbours {
    Words8 left, right;

    Neighbours(const Texel* a, const Texel* b) {
        // Two texels from each address, reordered from a0 a1 b0 b1 to a0 b0 a1 b1.
        const auto both =
            std::bit_cast<Bytes16>(__builtin_shufflevector(Load<Texels2>(a), Load<Texels2>(b), 0, 2, 1, 3));
        left = Widen(__builtin_shufflevector(both, both, 0, 1, 2, 3, 4, 5, 6, 7));
        right = Widen(__builtin_shufflevector(both, both, 8, 9, 10, 11, 12, 13, 14, 15));
    }
};

/// Fills a line two pixels at a time. `at` finds the upper left texel of the next pixel, `mix` makes two of them.
void FillInPairs(Texel* target, int count, auto at, auto mix) {
    // Each pair takes two places from `at`, then one step of the shares from `mix`; they must
    // advance together.
    for (; count >= 2; count -= 2, target += 2) {
        const Texel* first = at();
        Store(target, Narrow(mix(first, at())));
    }
    if (count == 0) return;
    // An odd last pixel is made twice and only the lower half stored, so nothing is written behind
    // the line.
    const Texel* last = at();
    *target = NarrowOne(mix(last, last));
}

void SampleTurned(Texel* target, const Texels& texels, Walk u, Walk v, int count) {
    // Position 1 is the middle of row 0, so position 0 is the row above it, which the texels have
    // as a border.
    const Texel* origin = texels.Row(-1);
    const std::ptrdiff_t stride = texels.Stride();
    Shares across(u), down(v);
    auto at = [&] { return origin + v.Take() * stride + u.Take(); };
    FillInPairs(target, count, at, [&](const Texel* a, const Texel* b) {
        // First down, then across, as SampleUpright does, so both give the same pixels.
        const Neighbours upper(a, b), lower(a + stride, b + stride);
        const Words8 share = down.Take();
        return Mix(Mix(upper.left, lower.left, share), Mix(upper.right, lower.right, share), across.Take());
    });
}

/// The same for a line that runs along two rows of texels: these are mixed once, and not for each pixel.
void SampleUpright(Texel* target, const Texels& texels, Walk u, Walk v, int count) {
    thread_local std::vector<Texel> memory;
    if (std::ssize(memory) < texels.Stride()) memory.resize(std::size_t(texels.Stride()));
    Texel* mixed = memory.data();
    const Texel *upper = texels.Row((v.start >> 16) - 1), *lower = upper + texels.Stride();
    // A mirrored texture is walked backwards, so either end may be the smaller.
    const auto [first, last] = std::minmax({u.start >> 16, (u.start + u.step * (count - 1)) >> 16});
    // Each pixel also needs the texel to the right of its own: places 3 to 7 take the six texels 3
    // to 8.
    MixRows(mixed + first, upper + first, lower + first, last + 2 - first, std::uint16_t(v.start >> 8 & 255));

    Shares across(u);
    auto at = [&] { return mixed + u.Take(); };
    FillInPairs(target, count, at, [&](const Texel* a, const Texel* b) {
        const Neighbours both(a, b);
        return Mix(both.left, both.right, across.Take());
    });
}

/// What lies between four texels each, for a line of pixels.
void Sample(Texel* target, const Texels& texels, Walk u, Walk v, int count) {
    // Mixing the whole stretch first pays only if most of it is used; from two texels for each
    // pixel on, some are skipped.
    const bool usesMostTexels = v.step == 0 && std::abs(u.step) < 2 * 65536;
    usesMostTexels ? SampleUpright(target, texels, u, v, count) : SampleTurned(target, texels, u, v, count);
}

#pragma clang attribute pop

constexpr Texel White = 0xFFFFFFFF;
constexpr int BandHeight = 16;

} // namespace

class SoftwarePainter::LevelledTexture final : public Texture {
public:
    LevelledTexture(SoftwarePainter& painter, TexelLevels&& made)
        : Texture(made.Width(), made.Height()),
          levels(std::move(made)),
          look(++painter.looks),
          painter(painter) {}
    // Waiting shapes point into its levels.
    ~LevelledTexture() override { painter.DrawWaiting(); }

    void Update(int x, int y, const Image& part) override {
        painter.DrawWaiting();
        Fill(x, y, part);
    }
    void Fill(int x, int y, const Image& part) override {
        // Waiting shapes may still point into what Write gives back, so it is kept until
        // DrawWaiting has drawn them. Splicing moves the list's nodes and leaves them at their
        // addresses.
        painter.outdatedLevels.splice(painter.outdatedLevels.end(), levels.Write(x, y, part));
        // Goes into each Outline, by which the new content can be told from the old.
        look = ++painter.looks;
    }

    // Mutable, since Shape asks a const texture for a level. It does so in Draw, on the caller's
    // thread, so the workers only read texels.
    mutable TexelLevels levels;
    std::uint64_t look;

private:
    SoftwarePainter& painter;
};

/// A triangle or parallelogram, ready to be drawn row by row.
struct SoftwarePainter::Shape {
    /// `d` lies opposite `a`; without it, this is a triangle.
    Shape(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex* d, const SlopeFinder& slopes, PixelRect clip,
          const LevelledTexture* texture);

    std::array<Edge, 4> edges;
    PixelRect area; // no pixel of it lies outside
    const Texels* texels = nullptr;
    Slope u, v; // in texels, where 1 is the middle of the first
    Texel color = White;
    bool isShaded = false;
    std::array<Slope, 4> shades; // the colour's four bytes, when it changes from corner to corner

    [[gnu::always_inline]] void DrawRow(int y, Texel* row, Texel* line) const {
        float middle = float(y) + 0.5f;
        // If no side crosses, these stay in the wrong order and `count` isn't positive.
        double left = 1e9, right = -1e9;
        for (const Edge& edge : edges) {
            if (!edge.Crosses(middle)) continue;
            left = std::min(left, edge.At(middle));
            right = std::max(right, edge.At(middle));
        }
        // From 2.2 to 5.5 come pixels 2, 3 and 4; a neighbour that begins at 5.5 starts with 5,
        // without gap or overlap.
        int first = FirstPixel(left, area.x, area.x + area.width);
        int count = FirstPixel(right, area.x, area.x + area.width) - first;
        if (count > 0) BlendOver(row + first, Line(first, y, count, line), count);
    }
#ifdef __x86_64__
    /// The same to the last bit, in fewer steps: AVX2 brings no other arithmetic, such as fused multiplications.
    [[gnu::target("avx2")]] void DrawRowByAvx2(int y, Texel* row, Texel* line) const { DrawRow(y, row, line); }
    static auto QuickestDrawRow() { return __builtin_cpu_supports("avx2") ? &Shape::DrawRowByAvx2 : &Shape::DrawRow; }
#else
    static auto QuickestDrawRow() { return &Shape::DrawRow; }
#endif

private:
    /// The colours of one line of pixels: in `line`, or in the texture itself where that is the same.
    [[gnu::always_inline]] const Texel* Line(int x, int y, int count, Texel* line) const {
        const Texel* colors = line;
        double firstX = x + 0.5, lastX = firstX + count - 1, middleY = y + 0.5;
        if (texels) {
            Walk walkU(u.At(firstX, middleY), u.At(lastX, middleY), count, texels->Width() + 0.5);
            Walk walkV(v.At(firstX, middleY), v.At(lastX, middleY), count, texels->Height() + 0.5);
            // One texel for each pixel, all in one row: the texture's own row can be used in
            // place, neither sampled nor copied.
            if (walkU.IsOnTexels(65536, count) && walkV.IsOnTexels(0, count))
                colors = texels->Row(((walkV.start + 512) >> 16) - 1) + ((walkU.start + 512) >> 16);
            else
                Sample(line, *texels, walkU, walkV, count);
        } else {
            // Shading multiplies, so it starts from white for the shade itself to come out.
            std::fill_n(line, count, isShaded ? White : color);
        }
        if (isShaded) {
            Shade(line, colors, firstX, lastX, middleY, count);
            return line;
        }
        // Without a texture the line already has its colour, and tinting would multiply it in
        // twice.
        if (!texels || color == White) return colors;
        Tint(line, colors, count, color);
        return line;
    }

    [[gnu::always_inline]] void Shade(Texel* target, const Texel* source, double firstX, double lastX, double y,
                                      int count) const {
        Ints4 shade{}, step{};
        for (int i = 0; i < 4; ++i) {
            // One walk between 0 and 255 for each byte of the colour, since each changes at its
            // own pace.
            Walk walk(shades[std::size_t(i)].At(firstX, y), shades[std::size_t(i)].At(lastX, y), count, 255);
            shade[i] = walk.start;
            step[i] = walk.step;
        }
        for (int i = 0; i < count; ++i, shade += step) {
            auto factor = std::bit_cast<std::uint64_t>(__builtin_convertvector(shade >> 16, Words4));
            auto widened = std::bit_cast<Words8>(std::array{factor, std::uint64_t(0)});
            target[i] = NarrowOne(Multiply(WidenOne(source[i]), widened));
        }
    }
};

SoftwarePainter::Shape::Shape(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex* d,
                              const SlopeFinder& slopes, PixelRect clip, const LevelledTexture* texture)
    : area(clip),
      color(ToTexel(a.color)) {
    edges[0] = {a.position, b.position};
    edges[1] = {a.position, c.position};
    // The diagonal from `b` to `c` lies inside and is no side.
    if (d) {
        edges[2] = {b.position, d->position};
        edges[3] = {c.position, d->position};
    } else {
        edges[2] = {b.position, c.position};
    }
    float top = a.position.y, bottom = top;
    for (const Edge& edge : std::span(edges).first(d ? 4 : 3)) {
        top = std::min(top, edge.top);
        bottom = std::max(bottom, edge.bottom);
    }
    // `x` and `width` stay those of the clip, as DrawRow finds the ends of each row itself.
    area.y = FirstPixel(top, clip.y, clip.y + clip.height);
    area.height = FirstPixel(bottom, clip.y, clip.y + clip.height) - area.y;
    // Out of sight: stops before a texture level is looked up. Draw drops the shape.
    if (area.height == 0) return;

    if (texture) {
        texels = &texture->levels.Level(texture->levels.LevelFor(a, b, c));
        auto through = [&](float Vector2::* axis, int size) {
            // The 0.5 puts the middle of the first texel at 1: in 64 texels, uv 1/128 gives 0.5 +
            // 0.5.
            auto at = [&](const Vertex& vertex) { return double(vertex.uv.*axis) * size + 0.5; };
            return slopes.Through(at(a), at(b), at(c));
        };
        u = through(&Vector2::x, texels->Width());
        v = through(&Vector2::y, texels->Height());
    }
    // `d` isn't compared, as FindParallelogram accepts only corners of one colour.
    isShaded = a.color != b.color || a.color != c.color;
    if (!isShaded) return;
    for (int i = 0; i < 4; ++i) {
        auto at = [&](const Vertex& vertex) { return double(ToTexel(vertex.color) >> (8 * i) & 255); };
        shades[std::size_t(i)] = slopes.Through(at(a), at(b), at(c));
    }
}

SoftwarePainter::SoftwarePainter(int threads) {
    constexpr int enough = 4; // more gain little
    // hardware_concurrency may give 0 when it doesn't know, hence at least 1.
    if (threads == 0) threads = std::clamp(int(std::thread::hardware_concurrency()), 1, enough);
    workers = std::make_unique<Workers>(threads - 1);
}

SoftwarePainter::~SoftwarePainter() = default;

std::unique_ptr<Texture> SoftwarePainter::AdoptTexture(TexelLevels&& levels) {
    return std::make_unique<LevelledTexture>(*this, std::move(levels));
}

void SoftwarePainter::Begin(int newWidth, int newHeight, Color32 color) {
    BeginTransparent(newWidth, newHeight, {color.r, color.g, color.b});
}

void SoftwarePainter::BeginTransparent(int newWidth, int newHeight, Color32 color) {
    // First, since it replaces the bands, and SetClip needs the new size.
    if (newWidth != width || newHeight != height) Resize(newWidth, newHeight);
    for (Band& band : bands) band.Begin(ToTexel(color));
    waiting.clear(); // nobody will see them any more
    SetClip({});
}

void SoftwarePainter::Resize(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    // A height of 40 makes bands of 16, 16 and 8 rows.
    bands.clear();
    for (int top = 0; top < height; top += BandHeight)
        bands.emplace_back(PixelRect{0, top, width, std::min(BandHeight, height - top)});
    hasChanged.assign(bands.size(), false);
}

void SoftwarePainter::SetClip(std::optional<PixelRect> wanted) {
    PixelRect area = wanted.value_or(PixelRect{0, 0, width, height});
    // Shapes take their rows and columns from the clip, so it must lie within the picture, or they
    // would write outside `pixels`. `right` is never below `left`: at x -10 a width of 30 leaves 0
    // to 20.
    int left = std::clamp(area.x, 0, width), right = std::clamp(area.x + area.width, left, width);
    int top = std::clamp(area.y, 0, height), bottom = std::clamp(area.y + area.height, top, height);
    clip = {left, top, right - left, bottom - top};
}

namespace {

/// Two triangles that together are one evenly textured parallelogram, by far the most of what is drawn.
struct Parallelogram {
    const Vertex *a, *b, *c, *d; // `d` lies opposite `a`
};

// Compares indices, not positions: 0 1 2 and 0 2 3 have 1 and 3 as corners of their own, and share
// 2 and 0. Triangles that share no vertices aren't found and are drawn singly.
std::optional<Parallelogram> FindParallelogram(std::span<const Vertex> vertices, std::span<const int> six) {
    auto first = six.first(3), second = six.subspan(3, 3);
    auto own = [](std::span<const int> of, std::span<const int> other) {
        return std::find_if(of.begin(), of.end(), [&](int i) { return std::ranges::count(other, i) == 0; });
    };
    auto alone = own(first, second), opposite = own(second, first);
    if (alone == first.end() || opposite == second.end()) return {};
    auto at = [&](int i) { return &vertices[std::size_t(i)]; };
    int place = int(alone - first.begin());
    int b = first[std::size_t(place + 1) % 3], c = first[std::size_t(place + 2) % 3];
    // Both other corners have to be in the second triangle exactly once, or the two share no whole
    // side.
    if (std::ranges::count(second, b) != 1 || std::ranges::count(second, c) != 1) return {};

    Parallelogram found{at(*alone), at(b), at(c), at(*opposite)};
    auto closes = [&](Vector2 Vertex::* value, float tolerance) {
        // In a parallelogram `a` + `d` equals `b` + `c`; the tolerances allow for rounding.
        Vector2 gap = found.a->*value + found.d->*value - found.b->*value - found.c->*value;
        return std::abs(gap.x) < tolerance && std::abs(gap.y) < tolerance;
    };
    bool isPlain =
        found.a->color == found.b->color && found.a->color == found.c->color && found.a->color == found.d->color;
    if (!isPlain || !closes(&Vertex::position, 0.01f) || !closes(&Vertex::uv, 0.00001f)) return {};
    return found;
}

} // namespace

void SoftwarePainter::Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) {
    auto levelled = static_cast<const LevelledTexture*>(texture);
    auto add = [&](const Vertex& a, const Vertex& b, const Vertex& c, const Vertex* d) {
        SlopeFinder slopes(a.position, b.position, c.position);
        // Before the shape is made, whose slopes divide by the area.
        if (!slopes.HasArea()) return;
        Shape shape(a, b, c, d, slopes, clip, levelled);
        if (shape.area.height == 0) return;
        const Outline outline{{a, b, c, d ? *d : c}, clip, levelled ? levelled->look : 0};
        // Rows 10 to 39 touch bands 0, 1 and 2. The number is the shape's place in `waiting`, so
        // Add comes before push_back.
        for (int i = shape.area.y / BandHeight; i * BandHeight < shape.area.y + shape.area.height; ++i)
            bands[std::size_t(i)].Add(waiting.size(), outline);
        waiting.push_back(shape);
    };
    while (indices.size() >= 3) {
        auto found = indices.size() >= 6 ? FindParallelogram(vertices, indices.first(6)) : std::nullopt;
        if (found) {
            add(*found->a, *found->b, *found->c, found->d);
        } else {
            auto at = [&](std::size_t i) -> const Vertex& { return vertices[std::size_t(indices[i])]; };
            add(at(0), at(1), at(2), nullptr);
        }
        indices = indices.subspan(found ? 6 : 3);
    }
}

void SoftwarePainter::DrawWaiting() {
    // Before any thread starts, as it may move the memory they write to.
    pixels.resize(std::size_t(width) * std::size_t(height));
    const Band::DrawRows draw = [this](std::size_t shape, int top, int bottom) { DrawRows(shape, top, bottom); };
    outdated.clear();
    for (std::size_t i = 0; i < bands.size(); ++i) {
        if (bands[i].IsUpToDate()) {
            bands[i].Finish(pixels, draw); // not worth waking a thread
        } else {
            outdated.push_back(&bands[i]);
            hasChanged[i] = true;
        }
    }
    // Bands don't share rows, so the threads can write to `pixels` without a lock.
    if (!outdated.empty())
        workers->Run(int(outdated.size()), [&](int i) { outdated[std::size_t(i)]->Finish(pixels, draw); });
    // Only after Run: the threads read the shapes, and through them the texels of outdated levels.
    waiting.clear();
    outdatedLevels.clear();
}

void SoftwarePainter::DrawRows(std::size_t number, int top, int bottom) {
    thread_local std::vector<Texel> line; // keeps its memory
    line.resize(std::size_t(width) + 1);
    static const auto drawRow = Shape::QuickestDrawRow();
    // Several threads may be here at once, so `waiting` is only read, and `line` belongs to the
    // thread.
    const Shape& shape = waiting[number];
    for (int y = std::max(top, shape.area.y); y < std::min(bottom, shape.area.y + shape.area.height); ++y)
        (shape.*drawRow)(y, pixels.data() + std::size_t(y) * std::size_t(width), line.data());
}

std::span<const PixelRect> SoftwarePainter::TakeChanges() {
    DrawWaiting();
    changes.clear();
    for (std::size_t i = 0; i < bands.size(); ++i) {
        if (!hasChanged[i]) continue;
        // Neighbouring bands become one rectangle: changes in bands 0, 1 and 3 give rows 0 to 31
        // and 48 to 63.
        if (i > 0 && hasChanged[i - 1])
            changes.back().height += bands[i].Area().height;
        else
            changes.push_back(bands[i].Area());
    }
    hasChanged.assign(bands.size(), false);
    return changes;
}

std::span<const std::uint32_t> SoftwarePainter::Pixels() {
    DrawWaiting();
    return pixels;
}

Image SoftwarePainter::Picture() {
    DrawWaiting();
    Image image(width, height);
    std::ranges::transform(pixels, image.pixels.begin(), [](Texel texel) {
        return Color32(int(texel >> 16 & 255), int(texel >> 8 & 255), int(texel & 255));
    });
    return image;
}

Image SoftwarePainter::TransparentPicture() {
    Image image(width, height);
    std::ranges::transform(Pixels(), image.pixels.begin(), [](Texel texel) {
        const int alpha = int(texel >> 24);
        // Undoes the multiplication by opacity, rounded: 64 at opacity 128 gives (16320 + 64) /
        // 128 = 128. It is called only for an opacity above 0, by which it divides.
        auto own = [&](int shift) { return std::min((int(texel >> shift & 255) * 255 + alpha / 2) / alpha, 255); };
        return alpha > 0 ? Color32(own(16), own(8), own(0), alpha) : Color32(0, 0, 0, 0);
    });
    return image;
}

} // namespace Corvane
