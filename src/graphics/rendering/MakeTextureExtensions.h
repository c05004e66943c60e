#pragma once
#include "corvane/graphics/RenderTexture.h"
#include "corvane/graphics/Texture2D.h"
#include "corvane/math/VectorInt.h"

#include <variant>

namespace Orvel::ToolKit::Utilities {

/// How a texture shall be made.
enum class MakeTexture {
    DataBuffer = 0, // linear, unfiltered, clamped, one level
    Temporary = 1,  // a render texture from the engine's pool
    Srgb = 2,
    Filtered = 4,
    Repeating = 8,
    Mipmapped = 16,
    AutoUpdated = 32, // a render texture renews its mipmaps by itself
    AutoMipmapped = Mipmapped | AutoUpdated,
    Default = Srgb | Filtered | Repeating,
};
constexpr MakeTexture operator|(MakeTexture a, MakeTexture b) { return MakeTexture(int(a) | int(b)); }

namespace MakeTextureExtensions {

using Corvane::GraphicsFormat, Corvane::TextureAsset, Corvane::Vector2Int, Corvane::Vector3Int;
using enum MakeTexture;

// ---- The flags ----

constexpr bool Has(MakeTexture flags, MakeTexture flag) { return int(flags) & int(flag); }
constexpr MakeTexture Without(MakeTexture flags, MakeTexture flag) { return MakeTexture(int(flags) & ~int(flag)); }

constexpr bool IsTemporary(MakeTexture flags) { return Has(flags, Temporary); }
constexpr bool IsSrgb(MakeTexture flags) { return Has(flags, Srgb); }
constexpr bool IsFiltered(MakeTexture flags) { return Has(flags, Filtered); }
constexpr bool IsRepeating(MakeTexture flags) { return Has(flags, Repeating); }
constexpr bool IsMipmapped(MakeTexture flags) { return Has(flags, Mipmapped); }
constexpr bool IsAutoUpdated(MakeTexture flags) { return Has(flags, AutoUpdated); }
constexpr bool IsLinear(MakeTexture flags) { return !IsSrgb(flags); }
constexpr bool IsClamped(MakeTexture flags) { return !IsRepeating(flags); }

constexpr MakeTexture AndTemporary(MakeTexture flags) { return flags | Temporary; }
constexpr MakeTexture NotTemporary(MakeTexture flags) { return Without(flags, Temporary); }
constexpr MakeTexture AndSrgb(MakeTexture flags) { return flags | Srgb; }
constexpr MakeTexture NotSrgb(MakeTexture flags) { return Without(flags, Srgb); }
constexpr MakeTexture AndFiltered(MakeTexture flags) { return flags | Filtered; }
constexpr MakeTexture NotFiltered(MakeTexture flags) { return Without(flags, Filtered); }
constexpr MakeTexture AndRepeating(MakeTexture flags) { return flags | Repeating; }
constexpr MakeTexture NotRepeating(MakeTexture flags) { return Without(flags, Repeating); }
constexpr MakeTexture AndMipmapped(MakeTexture flags) { return flags | Mipmapped; }
constexpr MakeTexture NotMipmapped(MakeTexture flags) { return Without(flags, Mipmapped); }
constexpr MakeTexture AndAutoUpdated(MakeTexture flags) { return flags | AutoUpdated; }
constexpr MakeTexture NotAutoUpdated(MakeTexture flags) { return Without(flags, AutoUpdated); }
constexpr MakeTexture AndAutoMipmapped(MakeTexture flags) { return flags | AutoMipmapped; }
constexpr MakeTexture NotAutoMipmapped(MakeTexture flags) { return Without(flags, AutoMipmapped); }
constexpr MakeTexture AndLinear(MakeTexture flags) { return NotSrgb(flags); }
constexpr MakeTexture NotLinear(MakeTexture flags) { return AndSrgb(flags); }
constexpr MakeTexture AndClamped(MakeTexture flags) { return NotRepeating(flags); }
constexpr MakeTexture NotClamped(MakeTexture flags) { return AndRepeating(flags); }

/// Gives any texture the filter and wrapping of the flags, and a render texture their way with mipmaps.
void ApplyTo(MakeTexture flags, TextureAsset& texture);
template<class T> T& Apply(MakeTexture flags, T& texture) {
    ApplyTo(flags, texture);
    return texture;
}

// ---- New textures. They belong to the caller, who ends with `Dispose`. With `Mipmapped` they have `mipmapLimit`
// levels. ----

/// A graphics format brings its own colour space; a texture format gets that of the flags, but is linear in a volume.
using ImageFormat = std::variant<GraphicsFormat, Corvane::TextureFormat>;

Corvane::Texture2D& Texture2D(MakeTexture flags, Vector2Int size, ImageFormat format, int mipmapLimit);
Corvane::Texture3D& Texture3D(MakeTexture flags, Vector3Int size, ImageFormat format, int mipmapLimit);
Corvane::Texture2DArray& Texture2DArray(MakeTexture flags, Vector3Int size, ImageFormat format, int mipmapLimit);

/// Either gets the colour space of the flags. A depth, also as the third of a size, is the bits of a depth buffer.
using TargetFormat = std::variant<GraphicsFormat, Corvane::RenderTextureFormat>;

Corvane::RenderTextureDescriptor RenderTextureDescriptor(MakeTexture flags, Vector2Int size, TargetFormat format,
                                                         int depth, int mipmapLimit);
Corvane::RenderTextureDescriptor RenderTextureDescriptor(MakeTexture flags, Vector3Int size, TargetFormat format,
                                                         int mipmapLimit);

Corvane::RenderTexture& RenderTexture(MakeTexture flags, const Corvane::RenderTextureDescriptor& descriptor);
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector2Int size, TargetFormat format, int depth,
                                      int mipmapLimit);
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector3Int size, TargetFormat format, int mipmapLimit);
/// In `ARGB32`.
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector2Int size, int depth, int mipmapLimit);
Corvane::RenderTexture& RenderTexture(MakeTexture flags, Vector3Int size, int mipmapLimit);

/// With a copy of a texture's pixels, or it throws. With `copySettings` only `Temporary` counts of the flags, and the
/// others are as the texture has them.
Corvane::RenderTexture& RenderTexture(MakeTexture flags, const TextureAsset& texture, TargetFormat format,
                                      bool copySettings);
/// In the texture's own format if that is supported, else in `ARGB32`.
Corvane::RenderTexture& RenderTexture(MakeTexture flags, const TextureAsset& texture, bool copySettings);

} // namespace MakeTextureExtensions
} // namespace Orvel::ToolKit::Utilities
