/*
 * Keeps pixels in two stages: `image` holds them until something is drawn, then a SoftwarePainter
 * that began with them holds the newer state. Whatever replaces or frees the pixels also drops the
 * painter, so that Picture doesn't return an outdated one. Borrowed textures live in a static
 * pool, which lends them by size and destroys them after some idle frames.
 */
#include "corvane/graphics/RenderTexture.h"

#include "corvane/core/Clock.h"
#include "corvane/graphics/Formats.h"
#include "corvane/graphics/QuadIndices.h"
#include "corvane/platform/SoftwarePainter.h"

#include <algorithm>

namespace Corvane {

RenderTexture::RenderTexture() = default;
// Defined here because the header only declares SoftwarePainter, and std::unique_ptr needs the
// whole type to delete it.
RenderTexture::~RenderTexture() = default;

void RenderTexture::Describe(const RenderTextureDescriptor& descriptor) {
    width = descriptor.width;
    height = descriptor.height;
    format = descriptor.format;
    depthBits = descriptor.depthBits;
    mipmapCount = descriptor.useMipMap ? descriptor.mipmapCount : 1;
    renewsMipmaps = descriptor.renewsMipmaps;
}

RenderTexture& RenderTexture::Make(const RenderTextureDescriptor& descriptor) {
    RenderTexture& texture = *Build<RenderTexture>();
    texture.Describe(descriptor);
    return texture;
}

RenderTexture& RenderTexture::Borrow(const RenderTextureDescriptor& descriptor) {
    // Only the size has to match, since Describe sets the rest anew. Pixels of that size stay,
    // with whatever was drawn before.
    auto found = std::ranges::find_if(temporary, [&](const Ref<RenderTexture>& t) {
        return t && !t->isLent && t->width == descriptor.width && t->height == descriptor.height;
    });
    RenderTexture& texture = found == temporary.end() ? *temporary.emplace_back(Build<RenderTexture>()) : **found;
    texture.Describe(descriptor);
    texture.flags = InternalFlags;
    texture.isLent = true;
    return texture;
}

void RenderTexture::GiveBack(RenderTexture& texture) {
    texture.isLent = false;
    texture.givenBack = Time().frame;
}

void RenderTexture::DestroyUnborrowed() {
    static constexpr int patience = 10; // frames
    std::erase_if(temporary, [](const Ref<RenderTexture>& texture) {
        if (!texture) return true; // somebody has destroyed it
        // One given back in frame 100 can still be borrowed in frame 109 and goes in frame 110.
        const bool isIdle = !texture->isLent && Time().frame - texture->givenBack >= patience;
        if (isIdle) texture->DestroyNow();
        return isIdle;
    });
}

void RenderTexture::DestroyTemporary() {
    // The pool is emptied first, so nothing that happens while a texture is destroyed can disturb
    // the list that this loop walks.
    for (const Ref<RenderTexture>& texture : std::exchange(temporary, {}))
        if (texture) texture->DestroyNow();
}

void RenderTexture::DestroyNow() {
    Kill();
    End();
}

bool RenderTexture::Create() const {
    if (!IsUsableSize(width, height) || !Formats::IsSupported(format, FormatUsage::Render)) return false;
    if (image.width == width && image.height == height) return true;
    // The size has changed or there were no pixels yet; a painter of the old size would no longer
    // fit.
    image = Image(width, height);
    painter = nullptr;
    return true;
}

void RenderTexture::Release() {
    image = {};
    painter = nullptr;
}

void RenderTexture::RequirePixels() const {
    if (Create()) return;
    throw NotSupported("there is no render texture of " + std::to_string(width) + " by " + std::to_string(height) +
                       " in " + EnumText(format));
}

void RenderTexture::Clear(Color32 color) {
    // Checked first, so that no picture is made in a size that can't be used.
    RequirePixels();
    Fill(Image(width, height, color));
}

void RenderTexture::Fill(Image picture) {
    // Size and pixels change together: RequirePixels then finds them matching and keeps the
    // picture instead of putting an empty one in its place.
    width = picture.width;
    height = picture.height;
    image = std::move(picture);
    painter = nullptr;
    RequirePixels();
}

Image RenderTexture::Picture() const {
    RequirePixels();
    return painter ? painter->TransparentPicture() : image;
}

Painter& RenderTexture::GetPainter() {
    RequirePixels();
    if (painter) return *painter;

    painter = std::make_unique<SoftwarePainter>(1);
    painter->BeginTransparent(width, height, Color::Clear);
    const Vector2 size{float(width), float(height)};
    auto corner = [&](Vector2 uv) { return Vertex{uv * size, uv, Color::White}; };
    // The corners go round, as QuadIndices expects. At 64 by 32 pixels, the corner 1, 1 lies at
    // 64, 32, so the old picture covers the new one exactly.
    const Vertex corners[] = {corner({0, 0}), corner({0, 1}), corner({1, 1}), corner({1, 0})};
    painter->Draw(corners, QuadIndices, painter->CreateTexture(image).get());
    return *painter;
}

} // namespace Corvane
