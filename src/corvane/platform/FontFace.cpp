/*
 * Turns text into placed glyphs with HarfBuzz and glyphs into pictures with FreeType, both reading
 * the same font bytes. The glyph numbers that Shape returns are what Rasterize takes. Shape
 * measures in font units and scales the results, while Rasterize sets the pixel size on the shared
 * FreeType face at each call.
 */
#include "corvane/platform/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ot.h>
#include <stdexcept>
#include <string>

namespace Corvane {

namespace {

template<auto Free> struct Freeing {
    void operator()(auto* what) const { Free(what); }
};
template<class T, auto Free> using Owned = std::unique_ptr<T, Freeing<Free>>;

/// Replaces the shape by a band along its edges. Drawn below the shape itself, it makes an outline.
void DrawAround(FT_Glyph& shape, float width) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(shape->library, &stroker) != 0) return;
    Owned<FT_StrokerRec_, FT_Stroker_Done> owned(stroker);
    // The radius is in 1/64 pixel: a width of 2 becomes 128.
    FT_Stroker_Set(stroker, FT_Fixed(width * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_Stroke(&shape, stroker, true);
}

} // namespace

// Members are destroyed from the last to the first, so the fonts go before the library and the
// bytes go last.
struct FontFace::Face {
    std::string bytes; // both libraries go on reading them
    Owned<FT_LibraryRec_, FT_Done_FreeType> library;
    Owned<FT_FaceRec_, FT_Done_Face> outlines;
    Owned<hb_font_t, hb_font_destroy> shapes; // measures in the font's own units
};

FontFace::FontFace(std::string bytes) : face(std::make_unique<Face>()) {
    // The bytes are moved to their final place before any pointer to them is taken, as moving a
    // short string changes its address.
    const std::string& file = face->bytes = std::move(bytes);
    FT_Library library = nullptr;
    FT_Init_FreeType(&library);
    face->library.reset(library);
    FT_Face outlines = nullptr;
    if (library)
        FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(file.data()), FT_Long(file.size()), 0, &outlines);
    face->outlines.reset(outlines);
    if (!outlines || !FT_IS_SCALABLE(outlines)) throw std::runtime_error("Can't read the font");

    Owned<hb_blob_t, hb_blob_destroy> blob(
        hb_blob_create(file.data(), unsigned(file.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    Owned<hb_face_t, hb_face_destroy> shapes(hb_face_create(blob.get(), 0));
    // The font holds a reference to its face, and that one to the blob, so the local owners may
    // let go. A new font's scale is its units per em.
    face->shapes.reset(hb_font_create(shapes.get()));
}

FontFace::~FontFace() = default;

FontMetrics FontFace::Metrics(float size) const {
    const FT_FaceRec_& font = *face->outlines;
    // FreeType's descender is negative below the base line. With 2048 units per em and size 16,
    // -512 becomes a descent of 4.
    float scale = size / font.units_per_EM;
    return {font.ascender * scale, -font.descender * scale, font.height * scale};
}

std::vector<ShapedGlyph> FontFace::Shape(std::string_view line, float size) const {
    Owned<hb_buffer_t, hb_buffer_destroy> buffer(hb_buffer_create());
    hb_buffer_add_utf8(buffer.get(), line.data(), int(line.size()), 0, int(line.size()));
    hb_buffer_guess_segment_properties(buffer.get());
    // Must follow the guess, which sets a direction as well as script and language.
    hb_buffer_set_direction(buffer.get(), HB_DIRECTION_LTR);
    hb_shape(face->shapes.get(), buffer.get(), nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), &count);
    float scale = size / face->outlines->units_per_EM;
    std::vector<ShapedGlyph> glyphs;
    // After shaping, codepoint holds a glyph number, and cluster a byte offset, since the text was
    // added as UTF-8.
    for (unsigned i = 0; i < count; ++i)
        glyphs.push_back({infos[i].codepoint, int(infos[i].cluster), places[i].x_advance * scale,
                          Vector2{float(places[i].x_offset), float(places[i].y_offset)} * scale});
    return glyphs;
}

GlyphImage FontFace::Rasterize(std::uint32_t glyph, float size, float outline) const {
    FT_Face outlines = face->outlines.get();
    // At 72 dpi a point is a pixel, counted in 64ths: 16.3 becomes 1043. This changes the shared
    // face, although the method is const.
    FT_Set_Char_Size(outlines, 0, FT_F26Dot6(size * 64 + 0.5f), 72, 72);
    // Unhinted, as the shapes would otherwise not keep to the widths.
    FT_Glyph shape = nullptr;
    if (FT_Load_Glyph(outlines, glyph, FT_LOAD_NO_HINTING) != 0 || FT_Get_Glyph(outlines->glyph, &shape) != 0)
        return {};
    if (outline > 0) DrawAround(shape, outline);
    bool rendered = FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true) == 0;
    // Taken only now, since stroking and rendering each put another glyph in place of the old one.
    // If rendering fails, this still frees the one that is left.
    Owned<FT_GlyphRec_, FT_Done_Glyph> owned(shape);
    if (!rendered) return {};

    auto& picture = reinterpret_cast<const FT_BitmapGlyphRec_&>(*shape);
    const FT_Bitmap& bitmap = picture.bitmap;
    GlyphImage image{int(bitmap.width), int(bitmap.rows), picture.left, picture.top, {}};
    for (int y = 0; y < image.height; ++y) {
        // Rows in the bitmap may be padded, so each is found by the pitch and copied without the
        // padding.
        const unsigned char* row = bitmap.buffer + std::ptrdiff_t(y) * bitmap.pitch;
        image.alpha.insert(image.alpha.end(), row, row + image.width);
    }
    return image;
}

} // namespace Corvane
