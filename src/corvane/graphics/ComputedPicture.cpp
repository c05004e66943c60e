/*
 * Draws a picture whose texels come from a callback, and computes it anew only when its size on
 * the screen calls for that. Draw measures the size, IsDue compares it with the last one drawn and
 * the last one computed, and Compute fills a new texture. In between, the kept texture is
 * stretched over the area by way of `covered`.
 */
#include "corvane/graphics/ComputedPicture.h"

#include "corvane/core/Clock.h"
#include "corvane/graphics/QuadIndices.h"

namespace Corvane {

constexpr float LongestSide = 4000, MostPixels = 4e6f; // what is larger on the screen is stretched
constexpr float MostStretch = 2;

bool ComputedPicture::Size::IsNear(Size other, float pixels) const {
    // A change of its own size counts in pixels, too: from 10 to 10.1 units at 200 pixels is 0.01
    // * 200 = 2 pixels.
    return Distance(onScreen, other.onScreen) <= pixels && Length((own - other.own) / own * onScreen) <= pixels;
}

bool ComputedPicture::IsDue(Size size) {
    const long frame = Time().frame;
    // Only who was drawn a moment ago can tell that it is still on its way.
    if (!size.IsNear(drawnAt, 0.005f) && drawnIn >= frame - 1) resizedIn = frame;
    drawnAt = size;
    drawnIn = frame;
    if (!computedFor) return true;
    // At rest, a quarter of a pixel is reason enough to compute. In motion, a picture computed at
    // 100 pixels is kept at 150 and computed anew beyond 200; shrinking alone doesn't make it due.
    if (resizedIn != frame) return !size.IsNear(*computedFor, 0.25f);
    const Vector2 stretch = size.onScreen / computedFor->onScreen;
    return std::max(stretch.x, stretch.y) > MostStretch;
}

void ComputedPicture::Compute(DrawList& list, const Matrix& toPixels, Rect area, Size size, const ColorAt& colorAt) {
    list.Flush(); // what waits to be drawn may need the old one
    texture = nullptr;
    // Set before colorAt runs: if that throws, the texture stays null and the same size isn't
    // tried again in the next frame.
    computedFor = size;

    const Vector2 wanted = size.onScreen;
    // 8000 by 1000 pixels: the side allows 0.5 and the area about 0.71, so it gets 4000 by 500
    // texels before the margins.
    const float fineness =
        std::min({1.0f, LongestSide / std::max(wanted.x, wanted.y), std::sqrt(MostPixels / (wanted.x * wanted.y))});
    const Vector2 texel = area.Size() / (wanted * fineness);
    // An upright one begins on a whole pixel: it is sharpest so, and the painter can copy it as it is.
    const Vector2 corner = toPixels.Point({area.x, area.YMax()});
    // With a corner at 10.3 the margin is 1.3 texels, so at full fineness the texture begins at
    // pixel 9.
    const Vector2 margin{1 + corner.x - std::floor(corner.x), 1 + corner.y - std::floor(corner.y)}; // in texels
    const Vector2 topLeft{area.x - margin.x * texel.x, area.YMax() + margin.y * texel.y};
    Image image(int(std::ceil(wanted.x * fineness + margin.x)) + 1, int(std::ceil(wanted.y * fineness + margin.y)) + 1);

    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            image.At(x, y) = colorAt(topLeft + Vector2(float(x) + 0.5f, -float(y) - 0.5f) * texel, texel);
    texture = list.GetPainter().CreateTexture(image);

    const Vector2 lowerRight = topLeft + Vector2(float(image.width), -float(image.height)) * texel;
    covered = Rect::Between((Vector2(topLeft.x, lowerRight.y) - area.Min()) / area.Size(),
                            (Vector2(lowerRight.x, topLeft.y) - area.Min()) / area.Size());
}

void ComputedPicture::Draw(DrawList& list, const Matrix& place, Rect area, Color32 tint, const ColorAt& colorAt) {
    const Matrix toPixels = list.View() * place;
    const Size size{area.Size(), area.Size() * Vector2(Length(Vector2(toPixels.x)), Length(Vector2(toPixels.y)))};
    const Vector2 middle = toPixels.Point(area.Center());
    // Compute divides by these sizes, so tiny, infinite and NaN ones must end here.
    const bool canBeSeen = tint.a > 0 && size.onScreen.x > 0.01f && size.onScreen.y > 0.01f &&
                           std::isfinite(size.onScreen.x * size.onScreen.y + middle.x + middle.y);
    if (!canBeSeen) return;
    if (IsDue(size)) Compute(list, toPixels, area, size, colorAt);
    if (!texture) return;

    const Vector2 min = area.Min() + covered.Min() * area.Size(), max = area.Min() + covered.Max() * area.Size();
    const DrawList::Corner corners[] = {
        {min, {0, 1}, tint}, {{min.x, max.y}, {0, 0}, tint}, {max, {1, 0}, tint}, {{max.x, min.y}, {1, 1}, tint}};
    list.Add(texture.get(), place, corners, QuadIndices);
}

} // namespace Corvane
