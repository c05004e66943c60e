/*
 * Places a sprite around its pivot, and cuts its pixels out of the source's picture once to keep
 * them.
 */
#include "corvane/graphics/Sprite.h"

namespace Corvane {

Rect Sprite::GetRect() const {
    Vector2 size = Size();
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

const Image& Sprite::GetImage() const {
    if (!image.pixels.empty()) return image;
    if (!source) return image = Image(1, 1, Color::White);
    const Image page = source->ReadImage();
    const PixelRect part{int(pixels.x), int(pixels.y), int(pixels.width), int(pixels.height)};
    if (part.x < 0 || part.y < 0 || part.width < 1 || part.height < 1 || part.x + part.width > page.width ||
        part.y + part.height > page.height)
        throw OutOfRange("the sprite \"" + name + "\" doesn't lie inside its texture");
    image = Image(part.width, part.height);
    for (int y = 0; y < part.height; ++y)
        for (int x = 0; x < part.width; ++x) image.At(x, y) = page.At(part.x + x, part.y + y);
    return image;
}

} // namespace Corvane
