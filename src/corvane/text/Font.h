#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/assets/AssetLoader.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/text/TextLayout.h"

#include <unordered_map>

namespace Corvane {

/// A font file, `fonts/NAME.ttf`, with those of its letters that were drawn so far, together on one texture.
class Font final : public Asset {
    FIELDS(Font)
public:
    /// The one that all texts are written in.
    static Font& Main();
    static AssetMaker Load(const SourcePtr& source, const std::string& address);
    static std::vector<std::string> Names();

    const FontFace& Face() const { return *face; }

    /// Draws a text whose box has its lower left corner at `corner`, in the space of `place`. Letters are as sharp as
    /// the picture allows, whatever their size in it.
    void Draw(DrawList& list, const Matrix& place, Vector2 corner, const TextLayout& text, const TextStyle& style,
              Color color);

private:
    struct Glyph {
        PixelRect area;  // on the texture, with an empty pixel on each side
        Vector2 topLeft; // from the pen, in pixels; y goes up
        float pixels;    // the size of the letters
    };
    struct Pass {
        float pixels;  // the size that the letters should have on the texture
        float outline; // as a part of it
        Color32 color, linkColor;

        Color32 ColorOf(const TextLayout::Letter& letter) const;
    };
    void DrawLetters(DrawList& list, const Matrix& place, Vector2 corner, const TextLayout& text, Pass pass);
    const Glyph* Find(std::uint32_t number, Pass pass, DrawList& list);
    PixelRect FindRoom(int width, int height, DrawList& list);

    std::shared_ptr<const FontFace> face;
    std::unique_ptr<Texture> texture;
    std::unordered_map<std::uint64_t, Glyph> glyphs;
    std::unordered_map<std::uint64_t, const Glyph*> newest; // of each letter, whatever its size
    int rowX = 0, rowY = 0, rowHeight = 0;                  // where the next glyph goes
};

} // namespace Corvane
