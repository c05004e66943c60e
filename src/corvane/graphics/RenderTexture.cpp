#include "corvane/graphics/RenderTexture.h"

#include "corvane/graphics/Formats.h"
#include "corvane/platform/SoftwarePainter.h"

#include <algorithm>

namespace Corvane {

RenderTexture::RenderTexture() = default;
RenderTexture::~RenderTexture() = default;

void RenderTexture::Describe(const RenderTextureDescriptor& descriptor) {
    width = descriptor.width;
    height = descriptor.height;
    format = descriptor.format;
    depthBits = descriptor.depthBits;
    mipmapCount = descriptor.useMipMap ? descriptor.mipmapCount : 1;
    autoGenerateMips = descriptor.autoGenerateMips;
}

RenderTexture& RenderTexture::Make(const RenderTextureDescriptor& descriptor) {
    RenderTexture& texture = *Build<RenderTexture>();
    texture.Describe(descriptor);
    return texture;
}

RenderTexture& RenderTexture::GetTemporary(const RenderTextureDescriptor& descriptor) {
    std::erase(temporary, nullptr); // somebody may have destroyed one
    auto found = std::ranges::find_if(temporary, [&](const Ref<RenderTexture>& t) {
        return !t->isLent && t->width == descriptor.width && t->height == descriptor.height;
    });
    RenderTexture& texture = found == temporary.end() ? *temporary.emplace_back(Build<RenderTexture>()) : **found;
    texture.Describe(descriptor);
    texture.flags = InternalFlags;
    texture.isLent = true;
    return texture;
}

void RenderTexture::DestroyTemporary() {
    for (const Ref<RenderTexture>& texture : std::exchange(temporary, {})) {
        if (!texture) continue;
        RenderTexture& dying = *texture;
        dying.Kill();
        dying.End();
    }
}

bool RenderTexture::Create() const {
    if (!IsUsableSize(width, height) || !Formats::IsSupported(format, FormatUsage::Render)) return false;
    if (!painter) painter = std::make_unique<SoftwarePainter>(1);
    if (painter->Width() != width || painter->Height() != height)
        painter->BeginTransparent(width, height, Color::Clear);
    return true;
}

void RenderTexture::Release() { painter = nullptr; }

SoftwarePainter& RenderTexture::Pixels() const {
    if (Create()) return *painter;
    throw NotSupported("there is no render texture of " + std::to_string(width) + " by " + std::to_string(height) +
                       " in " + EnumText(format));
}

void RenderTexture::Clear(Color32 color) { Pixels().BeginTransparent(width, height, color); }

void RenderTexture::Fill(const Image& picture) {
    Clear(Color::Clear);
    const Vector2 size{float(width), float(height)};
    auto corner = [&](Vector2 uv) { return Vertex{uv * size, uv, Color::White}; };
    const Vertex corners[] = {corner({0, 0}), corner({0, 1}), corner({1, 1}), corner({1, 0})};
    constexpr int quad[] = {0, 1, 2, 0, 2, 3};
    painter->Draw(corners, quad, painter->CreateTexture(picture).get());
}

Image RenderTexture::Picture() const { return Pixels().TransparentPicture(); }
Painter& RenderTexture::GetPainter() { return Pixels(); }

} // namespace Corvane
