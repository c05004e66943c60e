/*
 * Turns a tagged text into placed letters and link areas. TakeOutTags strips the tags and notes
 * for each remaining byte what they said, ShapeAll makes glyphs of size 1 from that, and
 * BreakLines divides these into lines. LayOut shapes once and then only breaks lines anew for each
 * size it tries, comparing with the box divided by the size. Lengths are therefore parts of the
 * size until the last loop multiplies them. Bytes, shapes and links refer to each other by index,
 * so their order has to stay as it is.
 */
#include "corvane/text/TextLayout.h"

#include "corvane/system/Format.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace Corvane {

namespace {

constexpr int NoLink = -1;
constexpr std::string_view ColorTagForm = "<color=#RRGGBB>";

/// What the tags before a place of a text say about it.
struct Marks {
    // An index into PlainText::links, which LayOut uses for TextLayout::links too.
    int link = NoLink;
    std::optional<Color32> color{};
};

/// A letter of size 1 and the character that it stands for. Widths grow exactly with the size, so one shaping serves
/// all sizes.
struct Shape : ShapedGlyph {
    char character;
    Marks marks;
};

/// A text as it is read, without its tags.
struct PlainText {
    std::string bytes;
    std::vector<Marks> marksOfByte;
    std::vector<TextLayout::Link> links;

    // Both grow together, so a glyph's first byte can serve as an index into `marksOfByte`.
    void Append(std::string_view more, Marks marks) {
        bytes += more;
        marksOfByte.resize(bytes.size(), marks);
    }
};

/// The length of the tag <link>, <link=ID> or <link="ID"> that a text begins with, or 0.
std::size_t OpeningTagLength(std::string_view text) {
    if (!text.starts_with("<link>") && !text.starts_with("<link=")) return 0;
    const std::size_t end = text.find('>');
    // A tag without its ">" counts as none, and its characters are shown.
    return end == text.npos ? 0 : end + 1;
}

std::string IdOf(std::string_view tag) {
    const std::size_t sign = tag.find('=');
    if (sign == tag.npos) return {};
    // Leaves out the sign and the ">" at the end: <link=ab> has 9 characters and the sign at 5, so
    // 9 - 5 - 2 = 2 remain.
    std::string_view id = tag.substr(sign + 1, tag.size() - sign - 2);
    if (id.size() >= 2 && id.front() == '"' && id.back() == '"') id = id.substr(1, id.size() - 2);
    return std::string(id);
}

/// The colour of the tag that a text begins with, if it does.
std::optional<Color32> LeadingColor(std::string_view text) {
    constexpr std::size_t firstDigit = ColorTagForm.find('R'), end = ColorTagForm.find('>');
    // The first ">" has to be at 14, just behind six digits. This also proves the text long enough
    // for the indexing below.
    if (!text.starts_with(ColorTagForm.substr(0, firstDigit)) || text.find('>') != end) return std::nullopt;
    unsigned rgb = 0;
    // The parser stops at the first character that is no hexadecimal digit, so anything but six
    // digits ends too early and is refused.
    if (std::from_chars(&text[firstDigit], &text[end], rgb, 16).ptr != &text[end]) return std::nullopt;
    // FF8000 gives 255, 128 and 0.
    return Color32(int(rgb >> 16), int(rgb >> 8 & 255), int(rgb & 255));
}

/// A link that isn't closed lasts until the next one, or the end.
PlainText TakeOutTags(std::string_view text, const TextStyle& style) {
    constexpr std::string_view closingTag = "</link>";
    PlainText plain;
    for (Marks marks; !text.empty();) {
        std::size_t taken = 0;
        if (const auto color = LeadingColor(text); color && style.hasColors) {
            marks.color = color;
            taken = ColorTagForm.size();
        } else if (style.hasLinks && (taken = OpeningTagLength(text))) {
            // Taken before the link is added, so it is the index that the new link gets.
            marks.link = int(plain.links.size());
            plain.links.push_back({IdOf(text.substr(0, taken)), {}});
        } else if (style.hasLinks && text.starts_with(closingTag)) {
            marks.link = NoLink;
            taken = closingTag.size();
        } else {
            // The search starts at 1, so that a "<" that begins no tag is taken as text and the
            // loop moves on: "a<b" is read as "a" and "<b".
            taken = std::min(text.find('<', 1), text.size());
            plain.Append(text.substr(0, taken), marks);
        }
        text.remove_prefix(taken);
    }
    return plain;
}

struct Line {
    std::size_t begin, end, next; // `next`: where the following line begins
    float width;
    bool cutsWord = false;
};

std::vector<Shape> ShapeAll(const FontFace& font, const PlainText& plain, float letterSpacing) {
    const std::string_view text = plain.bytes;
    std::vector<Shape> shapes;
    // Each piece between line breaks is shaped by itself, and a break becomes a shape without
    // width, for TakeLine to find.
    for (std::size_t begin = 0;;) {
        std::size_t end = std::min(text.find('\n', begin), text.size());
        for (ShapedGlyph glyph : font.Shape(text.substr(begin, end - begin), 1)) {
            // Half of the spacing goes before the letter and half behind it, so that it stays in
            // the middle of its advance.
            glyph.offset.x += letterSpacing / 2;
            glyph.advance += letterSpacing;
            // `glyph.start` counts from the beginning of the piece, while the marks count from
            // that of the whole text.
            const std::size_t at = begin + std::size_t(glyph.start);
            shapes.push_back({glyph, text[at], plain.marksOfByte[at]});
        }
        if (end == text.size()) return shapes;
        shapes.push_back({{}, '\n', {}});
        begin = end + 1;
    }
}

/// As many words as the width holds. Only a word that is longer than a whole line is cut.
Line TakeLine(const std::vector<Shape>& text, std::size_t begin, float maxWidth) {
    // As long as `next` equals `begin`, no blank has been met at which the line could end.
    Line upToLastBlank{begin, begin, begin, 0};
    float width = 0;
    // With a width of 5 and letters and blanks of width 1, "abc def" remembers the blank at 3,
    // then finds no room for "e". The line ends at 3 with width 3, and the next begins at 4, so
    // the blank belongs to neither. A blank itself never breaks a line, even beyond the width. A
    // word is cut only after at least one letter, so each line moves on however narrow the box is.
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
    // Goes on at `next`, which is always beyond `at`; otherwise this would not end.
    for (std::size_t at = 0; at < text.size(); at = lines.list.back().next) {
        const Line& line = lines.list.emplace_back(TakeLine(text, at, maxWidth));
        lines.extent.x = std::max(lines.extent.x, line.width);
        lines.cutsWord |= line.cutsWord;
    }
    // The first line adds its ascent, the last its descent, and between them lie whole line
    // distances. With 0.8, 0.2, a distance of 1.2 and three lines that is 1 + 2 * 1.2 = 3.4. A
    // text without lines keeps the height 0.
    if (!lines.list.empty())
        lines.extent.y =
            metrics.ascent + metrics.descent + float(lines.list.size() - 1) * metrics.lineHeight * style.lineSpacing;
    return lines;
}

} // namespace

TextLayout LayOut(const FontFace& font, std::string_view text, const TextStyle& style, Vector2 box) {
    constexpr float unlimited = std::numeric_limits<float>::infinity();
    constexpr float tolerance = 1e-3f; // a box that is exactly as wide as the text holds it
    PlainText plain = TakeOutTags(text, style);
    std::vector<Shape> shapes = ShapeAll(font, plain, style.letterSpacing);
    FontMetrics metrics = font.Metrics(1);

    auto breakAt = [&](float size) {
        // Without this limit, lines end only at "\n".
        bool limited = style.wrap && box.x > 0;
        return BreakLines(shapes, metrics, style, limited ? box.x / size + tolerance : unlimited);
    };
    auto fits = [&](float size) {
        Lines lines = breakAt(size);
        // A cut word counts as not fitting, even if its parts are within the box.
        return !lines.cutsWord && lines.extent.x <= box.x / size + tolerance &&
               lines.extent.y <= box.y / size + tolerance;
    };
    float size = style.size;
    if (style.minSize > 0 && style.minSize < size && box.x > 0 && !fits(size)) {
        // Halves the range between a size that is too large and the smallest allowed one, which is
        // taken untested. From 10 to 36 it tries 23 first, and ten steps narrow 26 down to about
        // 0.025. The result is the largest tried size that fitted, or `minSize` if none did.
        float fitting = style.minSize;
        for (int step = 0; step < 10; ++step) {
            float middle = (fitting + size) / 2;
            (fits(middle) ? fitting : size) = middle;
        }
        size = fitting;
    }

    Lines lines = breakAt(size);
    TextLayout layout{{}, std::move(plain.links), size, lines.extent * size, int(lines.list.size())};
    // Negative where the text is larger than the box; a centred text then sticks out equally on
    // both sides.
    Vector2 free = box - layout.extent;
    // The first base line, with y going up. In a box 100 high, a centred text 40 high with an
    // ascent of 16 has 60 * 0.5 = 30 below it, so its base line is at 30 + 40 - 16 = 54.
    float baseLine = free.y * style.alignment.y + layout.extent.y - metrics.ascent * size;
    for (const Line& line : lines.list) {
        // Each line is aligned by its own width, not by that of the widest.
        Vector2 pen{(box.x - line.width * size) * style.alignment.x, baseLine};
        for (std::size_t i = line.begin; i < line.end; ++i) {
            const Shape& shape = shapes[i];
            const bool isInLink = shape.marks.link != NoLink;
            // Blanks need no drawing, but they still move the pen and get an area below, so a link
            // has no gaps between its words.
            if (shape.character != ' ')
                layout.letters.push_back({shape.glyph, pen + shape.offset * size, isInLink, shape.marks.color});
            if (isInLink)
                layout.links[std::size_t(shape.marks.link)].areas.push_back(Rect::Between(
                    pen - Vector2(0, metrics.descent) * size, pen + Vector2(shape.advance, metrics.ascent) * size));
            pen.x += shape.advance * size;
        }
        baseLine -= metrics.lineHeight * style.lineSpacing * size;
    }
    return layout;
}

// Puts the channels where LeadingColor reads them: 255, 128, 0 becomes 0xFF8000.
std::string ColorTag(Color32 color) { return Format("<color=#{0:X6}>", color.r << 16 | color.g << 8 | color.b); }

std::optional<std::size_t> TextLayout::LinkAt(Vector2 place) const {
    for (std::size_t i = 0; i < links.size(); ++i)
        if (std::ranges::any_of(links[i].areas, [place](Rect area) { return area.Contains(place); })) return i;
    return std::nullopt;
}

} // namespace Corvane
