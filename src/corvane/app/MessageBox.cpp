/*
 * Draws a full-screen message with one button and closes it on a tap or a key. Everything is laid
 * out in units from the middle of the box, and Place scales and moves them to the screen. Button
 * does the same sum for touches, so the two have to agree or the button would be hit beside its
 * picture.
 */
#include "corvane/app/MessageBox.h"

#include "corvane/graphics/Screen.h"
#include "corvane/math/Interpolate.h"
#include "corvane/system/Device.h"
#include "corvane/text/Font.h"

#include <array>
#include <numbers>

namespace Corvane {

namespace {

// From the middle of the box.
constexpr Rect frame{-340, -230, 680, 460}, titleArea{-290, 125, 580, 70}, hintArea{-290, 72, 580, 44},
    card{-286, -66, 572, 120}, button{-190, -184, 380, 80};
// In units. The scale lets this much fit both ways, so the box of 680 by 460 keeps a margin.
constexpr Vector2 leastScreen{760, 720};
constexpr std::size_t longestDetail = 150; // bytes

constexpr Color32 wall{127, 207, 201}, shadow{91, 43, 29, 90}, white{255, 255, 255}, cream{255, 249, 236},
    sand{255, 231, 192}, lightOrange{255, 179, 92}, orange{255, 116, 54}, brown{138, 74, 33};

// The tighter side decides: a screen of 1280 by 720 gives min(1.68, 1) = 1, and one of 380 by 720
// gives 0.5.
float PixelsPerUnit() { return std::min(Screen::Size().x / leastScreen.x, Screen::Size().y / leastScreen.y); }
Matrix Place() { return Matrix::Of(Screen::Size() / 2, {}, {PixelsPerUnit(), PixelsPerUnit(), 1}); }

// A negative amount makes the area larger.
Rect Inset(Rect area, float by) { return {area.x + by, area.y + by, area.width - 2 * by, area.height - 2 * by}; }
Rect Lowered(Rect area, float by) { return {area.x, area.y - by, area.width, area.height}; }

/// Its edge fades out over one pixel, since the painter smooths none.
void DrawRounded(DrawList& list, Rect area, float radius, Color32 bottom, Color32 top) {
    // Each of the 52 points has a corner on the edge and a clear one outside it, and three
    // triangles: 104 corners and 468 indices.
    constexpr int perCorner = 13, around = 4 * perCorner;
    std::array<DrawList::Corner, 2 * around> corners;
    std::array<int, 9 * around> indices;
    const Rect centers = Inset(area, radius);
    for (int i = 0; i < around; ++i) {
        // The last point of a quarter and the first of the next share an angle: 12 and 13 both
        // give 12 / 12 of 90 degrees. The straight side lies between them.
        const float angle = float(i - i / perCorner) / (perCorner - 1) * std::numbers::pi_v<float> / 2;
        const int quarter = i / perCorner;
        const Vector2 center{quarter % 3 == 0 ? centers.XMax() : centers.x, quarter < 2 ? centers.YMax() : centers.y};
        const Vector2 outwards{std::cos(angle), std::sin(angle)}, edge = center + outwards * radius;
        const Color32 color = Lerp(Color(bottom), Color(top), (edge.y - area.y) / area.height);
        const int inner = 2 * i, next = (inner + 2) % (2 * around);
        corners[std::size_t(inner)] = {edge, {}, color};
        // Divided by the scale that Place applies, so the fringe is one pixel wide at any size.
        corners[std::size_t(inner + 1)] = {edge + outwards / PixelsPerUnit(), {}, {color.r, color.g, color.b, 0}};
        // The first triangle fans out from corner 0 and fills the inside; the other two make the
        // fringe. For the last point, next wraps to 0 and closes the ring.
        std::ranges::copy(std::array{0, inner, next, inner, inner + 1, next + 1, inner, next + 1, next},
                          indices.begin() + 9 * i);
    }
    list.Add(nullptr, Place(), corners, indices);
}

void Write(DrawList& list, std::string_view text, Rect area, float size, Color color) {
    const TextStyle style{.size = size, .minSize = 17, .hasColors = false};
    Font& font = Font::Main();
    font.Draw(list, Place(), area.Min(), LayOut(font.Face(), text, style, area.Size()), style, color);
}

// Cuts at 150 bytes, or earlier if that would split a UTF-8 letter. When a letter takes bytes 149
// to 151, the loop steps back to its first byte and 149 bytes are kept. The ellipsis comes on top
// of the limit.
std::string Shortened(std::string_view text) {
    if (text.size() <= longestDetail) return std::string(text);
    std::size_t end = longestDetail;
    while (end > 0 && (text[end] & 0xC0) == 0x80) --end; // not in the middle of a letter
    return std::string(text.substr(0, end)) + "…";
}

} // namespace

MessageBox::MessageBox(std::string title, std::string hint, std::string_view detail)
    : title(std::move(title)),
      hint(std::move(hint)),
      detail(Shortened(detail)) {}

Rect MessageBox::Button() {
    const Vector2 corner = Screen::Size() / 2 + button.Min() * PixelsPerUnit(), size = button.Size() * PixelsPerUnit();
    return {corner.x, corner.y, size.x, size.y};
}

// Closes if the same finger came down and was lifted on the button. Erasing stands before the test
// for Ended, so a cancelled touch is forgotten too and doesn't leave the button pressed.
void MessageBox::OnTouch(const Touch& touch) {
    const bool isOnButton = Button().Contains(touch.position);
    if (touch.phase == TouchPhase::Began && isOnButton) pressing.insert(touch.id);
    if (touch.IsOver() && pressing.erase(touch.id) && touch.phase == TouchPhase::Ended && isOnButton) Close();
}

void MessageBox::OnKey(const std::string& name) {
    if (name == "Escape" || name == "Return") Close();
}

// Later shapes cover earlier ones, so shadows come first. Nested shapes change their radius by as
// much as their inset, 68 to 58 for 10, which keeps the rims even.
void MessageBox::Draw(DrawList& list) const {
    list.AddRect({}, Screen::Area(), wall);
    DrawRounded(list, Lowered(frame, 12), 68, shadow, shadow);
    DrawRounded(list, frame, 68, white, white);
    DrawRounded(list, Inset(frame, 10), 58, sand, cream);
    Write(list, title, titleArea, 48, orange);
    Write(list, hint, hintArea, 30, brown);

    DrawRounded(list, Inset(card, -3), 29, sand, sand);
    DrawRounded(list, card, 26, white, white);
    Write(list, detail, Inset(card, 22), 28, brown);

    // A pressed face sinks by 5, almost onto its shadow at 6.
    const Rect face = Lowered(button, pressing.empty() ? 0 : 5);
    DrawRounded(list, Lowered(button, 6), button.height / 2, shadow, shadow);
    DrawRounded(list, face, button.height / 2, orange, lightOrange);
    Write(list, "Back to " + ThisDevice().applicationName, Inset(face, 16), 34, white);
}

} // namespace Corvane
