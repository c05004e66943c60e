/*
 * Turns `MakeTexture` flags into textures and render textures, and reads flags back from a texture
 * to copy it. Formats and mipmap counts are settled first, then the object is made, and `ApplyTo`
 * sets filter and wrapping last. Plain textures all pass through `Make`. Render textures go by way
 * of a descriptor to a single overload, which chooses between the pool and a new object.
 */
#include "graphics/rendering/MakeTextureExtensions.h"

#include "foundation/scene/CorvaneExtensions.h"
#include "graphics/extensions/GraphicsFormatExtensions.h"

namespace Orvel::ToolKit::Utilities::MakeTextureExtensions {

using namespace Extensions::GraphicsFormatExtensions;
using Corvane::TextureFilter, Corvane::TextureWrap;

// Without `Mipmapped` the limit is ignored; with it, a limit of 0 or less still gives one level.
static int MipmapCount(MakeTexture flags, int mipmapLimit) { return IsMipmapped(flags) ? std::max(mipmapLimit, 1) : 1; }

// `sRGB` matters only for the other kind of format; a `GraphicsFormat` comes back unchanged,
// whatever its colour space.
template<class Other> static GraphicsFormat Resolved(std::variant<GraphicsFormat, Other> format, bool sRGB) {
    const Other* other = std::get_if<Other>(&format);
    return other ? ToGraphicsFormat(*other, sRGB) : std::get<GraphicsFormat>(format);
}

void ApplyTo(MakeTexture flags, TextureAsset& texture) {
    // Reads the mipmap count, so that must be set before the flags are applied. Blending between
    // levels is chosen only where there are at least two.
    const TextureFilter smooth = texture.mipmapCount < 2 ? TextureFilter::Bilinear : TextureFilter::Trilinear;
    texture.filter = IsFiltered(flags) ? smooth : TextureFilter::Point;
    texture.wrap = IsRepeating(flags) ? TextureWrap::Repeat : TextureWrap::Clamp;
    if (auto* target = dynamic_cast<Corvane::RenderTexture*>(&texture)) target->autoGenerateMips = IsAutoUpdated(flags);
}

/// The flags that would make one like it, but for `Temporary`.
static MakeTexture Extract(const TextureAsset& texture) {
    // Null for anything but a render texture, which then never counts as `AutoUpdated`.
    // `DataBuffer` is 0 and so adds nothing to the combined flags. Any filter but `Point` counts
    // as `Filtered`, and any wrapping but `Repeat` as clamped.
    const auto* target = dynamic_cast<const Corvane::RenderTexture*>(&texture);
    auto flag = [](bool isSet, MakeTexture which) { return isSet ? which : DataBuffer; };
    return flag(IsSRGBFormat(texture.format), Srgb) | flag(texture.filter != TextureFilter::Point, Filtered) |
           flag(texture.wrap == TextureWrap::Repeat, Repeating) | flag(texture.mipmapCount > 1, Mipmapped) |
           flag(target && target->autoGenerateMips, AutoUpdated);
}

// Fills in size, format and levels before `Apply`, which relies on the level count. `size.z` is
// used only by types with slices; for a flat texture it is dropped.
template<class T> static T& Make(MakeTexture flags, Vector3Int size, GraphicsFormat format, int mipmapLimit) {
    T& texture = *Corvane::Build<T>();
    texture.width = size.x;
    texture.height = size.y;
    if constexpr (std::derived_from<T, Corvane::SlicedTexture>) texture.depth = size.z;
    texture.format = format;
    texture.mipmapCount = MipmapCount(flags, mipmapLimit);
    return Apply(flags, texture);
}

Corvane::Texture2D& Texture2D(MakeTexture flags, Vector2Int size, ImageFormat format, int mipmapLimit) {
    return Make<Corvane::Texture2D>(flags, {size.x, size.y}, Resolved(format, IsSrgb(flags)), mipmapLimit);
}
Corvane::Texture3D& Texture3D(MakeTexture flags, Vector3Int size, ImageFormat format, int mipmapLimit) {
    // `Srgb` has no effect on a texture format here, yet a `GraphicsFormat` that is sRGB itself
    // stays so.
    return Make<Corvane::Texture3D>(flags, size, Resolved(format, false), mipmapLimit);
}
Corvane::Texture2DArray& Texture2DArray(MakeTexture flags, Vector3Int size, ImageFormat format, int mipmapLimit) {
    return Make<Corvane::Texture2DArray>(flags, size, Resolved(format, IsSrgb(flags)), mipmapLimit);
}

Corvane::RenderTextureDescriptor RenderTextureDescriptor(MakeTexture flags, Vector2Int size, TargetFormat format,
                                                         int depth, int mipmapLimit) {
    // Unlike the image formats above, a given `GraphicsFormat` is converted below as well: an sRGB
    // one without the `Srgb` flag becomes linear.
    const GraphicsFormat given = Resolved(format, IsSrgb(flags));
    return {.width = size.x,
            .height = size.y,
            .format = IsSrgb(flags) ? GetSRGBFormat(given) : GetLinearFormat(given),
            .depthBits = depth,
            .mipmapCount = MipmapCount(flags, mipmapLimit),
            .useMipMap = IsMipmapped(flags),
            .autoGenerateMips = IsAutoUpdated(flags)};
}
// The third component of the size is no extent but the depth bits: (256, 128, 24) means 256 by 128
// pixels with 24 bits.
Corvane::RenderTextureDescriptor RenderTextureDescriptor(MakeTexture flags, Vector3Int size, TargetFormat format,
                                                         int mipmapLimit) {
    return RenderTextureDescriptor(flags, {size.x, size.y}, format, size.z, mipmapLimit);
}

// The descriptor decides size, format and levels, even where `Srgb` or `Mipmapped` say otherwise.
// Filter, wrapping and `autoGenerateMips` come from the flags, which overrule the descriptor in
// the last.
Corvane::RenderTexture& RenderTexture(MakeTexture flags, const Corvane::RenderTextureDescriptor& descriptor) {
    return Apply(flags, IsTemporary(flags) ? Corvane::RenderTexture::GetTemporary(descriptor)
                                           : Corvane::RenderTexture::Make(descriptor));
}
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector2Int size, TargetFormat format, int depth,
                                      int mipmapLimit) {
    return RenderTexture(flags, RenderTextureDescriptor(flags, size, format, depth, mipmapLimit));
}
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector3Int size, TargetFormat format, int mipmapLimit) {
    return RenderTexture(flags, RenderTextureDescriptor(flags, size, format, mipmapLimit));
}
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector2Int size, int depth, int mipmapLimit) {
    return RenderTexture(flags, size, RenderTextureFormat::ARGB32, depth, mipmapLimit);
}
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector3Int size, int mipmapLimit) {
    return RenderTexture(flags, size, RenderTextureFormat::ARGB32, mipmapLimit);
}

Corvane::RenderTexture& RenderTexture(MakeTexture flags, const TextureAsset& texture, TargetFormat format,
                                      bool copySettings) {
    // Only `Temporary` survives from the caller: `Default | Temporary` for an unfiltered, clamped,
    // linear texture of one level leaves just `Temporary`. `Srgb` now follows the source, so the
    // requested format takes on the source's colour space.
    if (copySettings) flags = Extract(texture) | (IsTemporary(flags) ? Temporary : DataBuffer);
    // The copy has no depth buffer, and `AllMipmaps` counts only if the flags hold `Mipmapped`.
    auto& copy = RenderTexture(flags, {texture.width, texture.height}, format, 0, TextureAsset::AllMipmaps);
    try {
        copy.Fill(texture.Picture());
    } catch (...) {
        // The caller never receives the reference when filling fails, so the copy has to be
        // disposed of here before the error goes on.
        Dispose(&copy);
        throw;
    }
    return copy;
}
// Without `copySettings` the colour space comes from the caller's flags, even though the format is
// derived from the texture.
Corvane::RenderTexture& RenderTexture(MakeTexture flags, const TextureAsset& texture, bool copySettings) {
    return RenderTexture(flags, texture, ToRenderTextureFormat(texture.format, RenderTextureFormat::ARGB32),
                         copySettings);
}

} // namespace Orvel::ToolKit::Utilities::MakeTextureExtensions
