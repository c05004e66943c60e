#include "corvane/text/Font.h"

#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/PaintAllowance.h"
#include "corvane/graphics/QuadIndices.h"
#include "corvane/platform/Texels.h"
#include "corvane/scene/TimeAllowance.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

static constexpr int FirstTextureSize = 512, LastTextureSize = 2048;

Font& Font::Main() {
    static Ref<Font> main;
    if (!main) main = &Assets::Get<Font>("Fredoka");
    return *main;
}

AssetMaker Font::Load(const SourcePtr& source, const std::string& address) {
    std::string file = "fonts/" + address + ".ttf";
    if (!source->Has(file)) return {};
    return [face = std::make_shared<const FontFace>(source->Read(file))] {
        auto* font = Build<Font>();
        font->face = face;
        return font;
    };
}

std::vector<std::string> Font::Names() { return Content::NamesIn("fonts", {".ttf"}); }

/// Letters are kept at a few sizes only, eight for each doubling, so that a text that grows doesn't need new ones in
/// each frame. Usual sizes are among them.
static float KeptSize(float pixels) {
    pixels = std::clamp(pixels, 8.0f, 160.0f);
    float step = std::exp2(std::floor(std::log2(pixels))) / 8;
    return std::ceil(pixels / step - 0.01f) * step;
}

void Font::Draw(DrawList& list, const Matrix& place, Vector2 corner, const TextLayout& text, const TextStyle& style,
                Color color) {
    if (color.a <= 0) return;
    float pixels = KeptSize(text.size * Length((list.View() * place).y));
    auto faded = [&](Color other) -> Color32 { return other.WithAlpha(other.a * color.a); };
    if (style.outline > 0)
        DrawLetters(list, place, corner, text,
                    {pixels, style.outline, faded(style.outlineColor), faded(style.outlineColor)});
    DrawLetters(list, place, corner, text, {pixels, 0, color, faded(style.linkColor)});
}

Color32 Font::Pass::ColorOf(const TextLayout::Letter& letter) const {
    if (letter.isInLink) return linkColor;
    if (!letter.color || outline > 0) return color;
    return {letter.color->r, letter.color->g, letter.color->b, color.a};
}

void Font::DrawLetters(DrawList& list, const Matrix& place, Vector2 corner, const TextLayout& text, Pass pass) {
    for (const TextLayout::Letter& letter : text.letters) {
        if (PaintAllowance::current && PaintAllowance::current->LeavesOut())
            return; // before a letter is made that nobody would see
        const Glyph* glyph = Find(letter.glyph, pass, list);
        if (!glyph || glyph->area.width == 0) continue;
        const PixelRect area = glyph->area;
        const float unit = text.size / glyph->pixels; // of a pixel on the texture
        Vector2 from = corner + letter.position + glyph->topLeft * unit;
        Vector2 to = from + Vector2(float(area.width), -float(area.height)) * unit;
        float textureSize = float(texture->Width());
        Vector2 uvFrom = Vector2(float(area.x), float(area.y)) / textureSize;
        Vector2 uvTo = uvFrom + Vector2(float(area.width), float(area.height)) / textureSize;
        const Color32 color = pass.ColorOf(letter);
        const DrawList::Corner corners[] = {{from, uvFrom, color},
                                            {Vector2(to.x, from.y), {uvTo.x, uvFrom.y}, color},
                                            {to, uvTo, color},
                                            {Vector2(from.x, to.y), {uvFrom.x, uvTo.y}, color}};
        list.Add(texture.get(), place, corners, QuadIndices);
    }
}

/// Makes it when it is first needed. While too many are needed at once, gives the one of another size, or null.
const Font::Glyph* Font::Find(std::uint32_t number, Pass pass, DrawList& list) {
    const auto letter = std::uint64_t(number) << 32 | std::uint64_t(pass.outline * 1000);
    const auto key = letter | std::uint64_t(pass.pixels * 8) << 16;
    if (auto known = glyphs.find(key); known != glyphs.end()) return &known->second;
    const Glyph* other = newest[letter];
    if (PaintAllowance* allowance = PaintAllowance::current)
        if ((other ? allowance->newSizes : allowance->newLetters)-- <= 0) return other;

    const TimeAllowance::Round round;
    TimeAllowance::Begin(nullptr); // a text that grows needs new ones again and again, and that is no fault
    GlyphImage shape = face->Rasterize(number, pass.pixels, pass.outline * pass.pixels);
    if (shape.alpha.empty()) return &glyphs[key]; // a blank
    Image image(shape.width + 2, shape.height + 2, {255, 255, 255, 0});
    for (int y = 0; y < shape.height; ++y)
        for (int x = 0; x < shape.width; ++x) image.At(x + 1, y + 1).a = shape.alpha[std::size_t(y * shape.width + x)];
    PixelRect area = FindRoom(image.width, image.height, list);
    texture->Fill(area.x, area.y, image);
    glyphs[key] = {area, {float(shape.left - 1), float(shape.top + 1)}, pass.pixels};
    return newest[letter] = &glyphs[key];
}

/// Fills the texture row by row. When it is full, a larger one begins with what is needed now.
PixelRect Font::FindRoom(int width, int height, DrawList& list) {
    if (texture && rowX + width > texture->Width()) {
        rowY += std::exchange(rowHeight, 0);
        rowX = 0;
    }
    if (!texture || rowY + height > texture->Height()) {
        list.Flush(); // what waits to be drawn needs the old one
        int size = texture ? std::min(texture->Width() * 2, LastTextureSize) : FirstTextureSize;
        texture = list.GetPainter().AdoptTexture(TexelLevels(size, size));
        glyphs.clear();
        newest.clear();
        rowX = rowY = rowHeight = 0;
    }
    PixelRect area{rowX, rowY, width, height};
    rowX += width;
    rowHeight = std::max(rowHeight, height);
    return area;
}

} // namespace Corvane
