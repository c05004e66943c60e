#pragma once
#include "corvane/core/Fields.h"
#include "corvane/math/Color.h"
#include "corvane/math/Rect.h"
#include "corvane/platform/FontFace.h"

#include <optional>

namespace Corvane {

/// How a text looks. Lengths are in the units of what it stands on: pixels of a canvas, or units of the world.
struct TextStyle {
    FIELDS(TextStyle, size, minSize, lineSpacing, letterSpacing, alignment, wrap, outline, outlineColor, hasLinks,
           linkColor, hasColors)
    static constexpr FieldRange fieldRanges[] = {{"size", 0.001, 10'000},
                                                 {"minSize", 0, 10'000},
                                                 {"lineSpacing", 0, 100},
                                                 {"letterSpacing", 0, 100},
                                                 {"outline", 0, 0.5}};

    float size = 36;
    float minSize = 0;             // above 0: a text that doesn't fit into its box shrinks, at most down to this
    float lineSpacing = 1;         // times the distance that the font puts between lines
    float letterSpacing = 0;       // more room between letters, as a part of the size
    Vector2 alignment{0.5f, 0.5f}; // where it is in its box, from the lower left (0, 0) to the upper right (1, 1)
    bool wrap = true;              // lines end where the box ends
    float outline = 0;             // around each letter, as a part of the size
    Color outlineColor = Color::Black;
    bool hasLinks = false; // <link="ID">these words</link> are a link, and the tags aren't shown
    Color linkColor{0.1f, 0.4f, 0.8f, 1};
    bool hasColors = true; // <color=#RRGGBB> colours all up to the next such tag, links excepted, and isn't shown

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// The letters of a text, each at its place.
struct TextLayout {
    struct Letter {
        std::uint32_t glyph;
        Vector2 position; // on its base line, from the lower left of the box
        bool isInLink = false;
        std::optional<Color32> color{}; // that of the last tag before it
    };
    struct Link {
        std::string id;
        std::vector<Rect> areas; // one for each of its letters and blanks, as high as the line
    };
    std::vector<Letter> letters;
    std::vector<Link> links; // in the order of the text
    float size = 0;          // of the letters, perhaps shrunk
    Vector2 extent;          // the widest line, and the height of all
    int lines = 0;

    /// Which of the links is at a place, counted from the lower left of the box.
    std::optional<std::size_t> LinkAt(Vector2 place) const;
};

/// Breaks a text into lines and places them in a box; "\n" always begins a new line. What doesn't fit sticks out. A box
/// without a width limits nothing, and the text stands around its corner.
TextLayout LayOut(const FontFace& font, std::string_view text, const TextStyle& style, Vector2 box);

/// The tag that gives this colour to what follows it, but not its opacity: <color=#FF0000>.
std::string ColorTag(Color32 color);

} // namespace Corvane
