#pragma once
#include "corvane/math/Vector.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

/// Distances from the base line in pixels, both positive, and the distance from one line to the next.
struct FontMetrics {
    float ascent = 0, descent = 0, lineHeight = 0;
};

struct ShapedGlyph {
    std::uint32_t glyph = 0; // the number of the shape within its font
    int start = 0;           // the byte in the text where its character begins
    float advance = 0;       // pixels from here to the next glyph
    Vector2 offset;          // moves only this glyph: pixels to the right and up
};

/// One glyph as opacities, rows from the top.
struct GlyphImage {
    int width = 0, height = 0;
    int left = 0, top = 0; // from the pen on the base line to its left edge, and up to its top edge
    std::vector<std::uint8_t> alpha;
};

/// One font file. All sizes are pixels per em, and widths grow exactly with the size.
class FontFace {
public:
    /// From the bytes of the file; throws std::runtime_error.
    explicit FontFace(std::string bytes);
    ~FontFace();

    FontMetrics Metrics(float size) const;

    /// The glyphs of one line from left to right, kerned. Bytes that aren't UTF-8 become the replacement character.
    std::vector<ShapedGlyph> Shape(std::string_view line, float size) const;

    /// With an outline, only a band along the shape's edges, which reaches so many pixels to both sides.
    GlyphImage Rasterize(std::uint32_t glyph, float size, float outline = 0) const;

private:
    struct Face;
    std::unique_ptr<Face> face;
};

} // namespace Corvane
