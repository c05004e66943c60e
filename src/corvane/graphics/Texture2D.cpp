/*
 * Stores its image from the top row down, while GetPixels32 and SetPixels32 count rows from the
 * bottom up. Work on the pixels first passes RequireAccess, which Apply can close by making the
 * texture unreadable.
 */
#include "corvane/graphics/Texture2D.h"

#include "corvane/graphics/Formats.h"

namespace Corvane {

Image Texture2D::Picture() const {
    if (!IsUsableSize(width, height)) throw NotSupported("a texture of this size has no pixels");
    // Without pixels of the present size, as after Reinitialize, the caller gets a new image of
    // that size.
    return image.width == width && image.height == height ? image : Image(width, height);
}

void Texture2D::RequireAccess() const {
    if (!isReadable) throw InvalidOperation("the texture is no longer readable");
    if (!IsUsableSize(width, height) || !Formats::IsSupported(format, FormatUsage::GetPixels))
        throw NotSupported("a texture of this size in " + EnumText(format) + " has no pixels to work with");
}

std::vector<Color32> Texture2D::GetPixels32() const {
    RequireAccess();
    const Image picture = Picture();
    std::vector<Color32> pixels;
    for (int y = height - 1; y >= 0; --y)
        for (int x = 0; x < width; ++x) pixels.push_back(picture.At(x, y));
    return pixels;
}

void Texture2D::SetPixels32(std::span<const Color32> pixels) {
    RequireAccess();
    // Checked before `image` is replaced, so a wrong number leaves the old pixels.
    if (std::ssize(pixels) != width * height) throw OutOfRange("the texture has another number of pixels");
    image = Image(width, height);
    // With a height of 3, the first row given lands in row 2, the lowest.
    for (int y = 0; y < height; ++y) std::copy_n(pixels.begin() + y * width, width, &image.At(0, height - 1 - y));
}

void Texture2D::ReadPixels(const TextureAsset& from) {
    RequireAccess();
    Image source = from.Picture();
    if (source.width < width || source.height < height) throw OutOfRange("the other texture is too small to fill it");
    image = Image(width, height);
    // Takes the lower left part: from a source 10 high into a height of 4, rows 6 to 9.
    for (int y = 0; y < height; ++y) std::copy_n(&source.At(0, source.height - height + y), width, &image.At(0, y));
}

void Texture2D::Apply(bool makeNoLongerReadable) {
    RequireAccess();
    isReadable = !makeNoLongerReadable;
    // Tells apart the states of the pixels; setting them alone doesn't raise it.
    ++updateCount;
}

bool Texture2D::Reinitialize(int newWidth, int newHeight) {
    if (!isReadable || !IsUsableSize(newWidth, newHeight)) return false;
    width = newWidth;
    height = newHeight;
    image = {};
    return true;
}

} // namespace Corvane
