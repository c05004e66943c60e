#include "corvane/text/TextLayout.h"

#include <algorithm>
#include <limits>

namespace Corvane {

namespace {

/// A letter of size 1 and the character that it stands for. Widths grow exactly with the size, so one shaping serves
/// all sizes.
struct Shape : ShapedGlyph {
    char character;
};

struct Line {
    std::size_t begin, end, next; // `next`: where the following line begins
    float width;
    bool cutsWord = false;
};

std::vector<Shape> ShapeAll(const FontFace& font, std::string_view text) {
    std::vector<Shape> shapes;
    while (true) {
        std::size_t end = std::min(text.find('\n'), text.size());
        for (const ShapedGlyph& glyph : font.Shape(text.substr(0, end), 1))
            shapes.push_back({glyph, text[std::size_t(glyph.start)]});
        if (end == text.size()) return shapes;
        shapes.push_back({{}, '\n'});
        text.remove_prefix(end + 1);
    }
}

/// As many words as the width holds. Only a word that is longer than a whole line is cut.
Line TakeLine(const std::vector<Shape>& text, std::size_t begin, float maxWidth) {
    Line upToLastBlank{begin, begin, begin, 0};
    float width = 0;
    for (std::size_t i = begin; i < text.size(); ++i) {
        const Shape& shape = text[i];
        if (shape.character == '\n') return {begin, i, i + 1, width};
        if (shape.character == ' ')
            upToLastBlank = {begin, i, i + 1, width};
        else if (width + shape.advance > maxWidth && i > begin)
            return upToLastBlank.next > begin ? upToLastBlank : Line{begin, i, i, width, true};
        width += shape.advance;
    }
    return {begin, text.size(), text.size(), width};
}

struct Lines {
    std::vector<Line> list;
    Vector2 extent;
    bool cutsWord = false;
};

/// Everything in parts of the size.
Lines BreakLines(const std::vector<Shape>& text, const FontMetrics& metrics, const TextStyle& style, float maxWidth) {
    Lines lines;
    for (std::size_t at = 0; at < text.size(); at = lines.list.back().next) {
        const Line& line = lines.list.emplace_back(TakeLine(text, at, maxWidth));
        lines.extent.x = std::max(lines.extent.x, line.width);
        lines.cutsWord |= line.cutsWord;
    }
    if (!lines.list.empty())
        lines.extent.y =
            metrics.ascent + metrics.descent + float(lines.list.size() - 1) * metrics.lineHeight * style.lineSpacing;
    return lines;
}

} // namespace

TextLayout LayOut(const FontFace& font, std::string_view text, const TextStyle& style, Vector2 box) {
    constexpr float unlimited = std::numeric_limits<float>::infinity();
    constexpr float tolerance = 1e-3f; // a box that is exactly as wide as the text holds it
    std::vector<Shape> shapes = ShapeAll(font, text);
    FontMetrics metrics = font.Metrics(1);

    auto breakAt = [&](float size) {
        bool limited = style.wrap && box.x > 0;
        return BreakLines(shapes, metrics, style, limited ? box.x / size + tolerance : unlimited);
    };
    auto fits = [&](float size) {
        Lines lines = breakAt(size);
        return !lines.cutsWord && lines.extent.x <= box.x / size + tolerance &&
               lines.extent.y <= box.y / size + tolerance;
    };
    float size = style.size;
    if (style.minSize > 0 && style.minSize < size && box.x > 0 && !fits(size)) {
        float fitting = style.minSize;
        for (int step = 0; step < 10; ++step) {
            float middle = (fitting + size) / 2;
            (fits(middle) ? fitting : size) = middle;
        }
        size = fitting;
    }

    Lines lines = breakAt(size);
    TextLayout layout{{}, size, lines.extent * size, int(lines.list.size())};
    Vector2 free = box - layout.extent;
    float baseLine = free.y * style.alignment.y + layout.extent.y - metrics.ascent * size;
    for (const Line& line : lines.list) {
        Vector2 pen{(box.x - line.width * size) * style.alignment.x, baseLine};
        for (std::size_t i = line.begin; i < line.end; ++i) {
            if (shapes[i].character != ' ') layout.letters.push_back({shapes[i].glyph, pen + shapes[i].offset * size});
            pen.x += shapes[i].advance * size;
        }
        baseLine -= metrics.lineHeight * style.lineSpacing * size;
    }
    return layout;
}

} // namespace Corvane
