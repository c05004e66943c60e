#pragma once
#include "corvane/graphics/TextureFormats.h"

#include <cstdint>
#include <map>
#include <set>

namespace Corvane {

enum class FormatUsage { Render, Sample, ReadPixels, GetPixels };
enum class DefaultFormat { LDR, HDR, DepthStencil, Shadow, Video };
/// Only a label: nothing is converted. The default is sRGB.
enum class ColorSpace { Default, Linear, Srgb };
/// Where a channel is among those of its format, or what stands in for one that isn't there.
enum class ChannelSource { First, Second, Third, Fourth, Zero, One };

/// What this machine can do: PerWorld<FormatSupport>(). A test may add to it, but pixels keep their 8 bits a channel.
struct FormatSupport {
    using enum FormatUsage;
    std::map<GraphicsFormat, std::set<FormatUsage>> graphicsFormats{
        {GraphicsFormat::R8G8B8A8_UNorm, {Render, Sample, ReadPixels, GetPixels}},
        {GraphicsFormat::R8G8B8A8_SRGB, {Render, Sample, ReadPixels, GetPixels}}};
    std::set<TextureFormat> textureFormats{TextureFormat::RGBA32, TextureFormat::ARGB32};
    std::set<RenderTextureFormat> renderFormats{RenderTextureFormat::ARGB32, RenderTextureFormat::Default};
};

} // namespace Corvane

/// Questions about formats. Nothing here fails: `None`, and a value that is no member, have no channels and no size.
namespace Corvane::Formats {

// ---- What the machine can do ----

bool IsSupported(GraphicsFormat format, FormatUsage usage);
bool IsSupported(TextureFormat format);
bool IsSupported(RenderTextureFormat format);
inline bool IsBlendingSupported(RenderTextureFormat format) { return IsSupported(format); }
/// The format itself if it serves, else 8-bit RGBA in its colour space; `None` when nothing can stand in for it.
GraphicsFormat GetCompatible(GraphicsFormat format, FormatUsage usage);
/// 8-bit RGBA for colours, `None` for depths.
GraphicsFormat ToGraphicsFormat(DefaultFormat kind);
/// `UnknownFormat` for all but `ARGB32` and `Default`.
GraphicsFormat ToGraphicsFormat(RenderTextureFormat format, ColorSpace readWrite);

// ---- What a format's name says: channels ----

int GetColorComponentCount(GraphicsFormat format);
int GetAlphaComponentCount(GraphicsFormat format);
/// Depth and stencil count, too.
int GetComponentCount(GraphicsFormat format);
bool HasAlphaChannel(GraphicsFormat format);
bool IsAlphaOnlyFormat(GraphicsFormat format);
/// Whether its opacity has one bit.
bool IsAlphaTestFormat(GraphicsFormat format);
bool IsDepthFormat(GraphicsFormat format);
bool IsStencilFormat(GraphicsFormat format);
/// Whether its channels lie in another order than red, green, blue, alpha.
bool IsSwizzleFormat(GraphicsFormat format);
ChannelSource GetSwizzleR(GraphicsFormat format);
ChannelSource GetSwizzleG(GraphicsFormat format);
ChannelSource GetSwizzleB(GraphicsFormat format);
ChannelSource GetSwizzleA(GraphicsFormat format);

// ---- Numbers ----

bool IsSRGBFormat(GraphicsFormat format);
bool IsXRFormat(GraphicsFormat format);
bool IsUNormFormat(GraphicsFormat format); // sRGB is one, too
bool IsSNormFormat(GraphicsFormat format);
bool IsNormFormat(GraphicsFormat format);
bool IsUIntFormat(GraphicsFormat format);
bool IsSIntFormat(GraphicsFormat format);
bool IsIntegerFormat(GraphicsFormat format);
bool IsHalfFormat(GraphicsFormat format);  // 16 bits with a floating point
bool IsFloatFormat(GraphicsFormat format); // 32 bits
bool IsIEEE754Format(GraphicsFormat format);
bool IsSignedFormat(GraphicsFormat format);
bool IsUnsignedFormat(GraphicsFormat format);

// ---- Packing and compression ----

bool IsPackedFormat(GraphicsFormat format);
bool Is16BitPackedFormat(GraphicsFormat format);
bool IsCompressedFormat(GraphicsFormat format);
bool IsDXTCFormat(GraphicsFormat format);
bool IsRGTCFormat(GraphicsFormat format);
bool IsBPTCFormat(GraphicsFormat format);
bool IsBCFormat(GraphicsFormat format); // any of these three
bool IsPVRTCFormat(GraphicsFormat format);
bool IsETCFormat(GraphicsFormat format);
bool IsEACFormat(GraphicsFormat format);
bool IsASTCFormat(GraphicsFormat format);
bool IsCrunchFormat(TextureFormat format);

// ---- Sizes: a block is one texel, or those that are compressed together ----

int GetBlockWidth(GraphicsFormat format);
int GetBlockHeight(GraphicsFormat format);
int GetBlockSize(GraphicsFormat format); // in bytes
/// The bytes of one level.
std::uint64_t ComputeMipmapSize(GraphicsFormat format, int width, int height, int depth = 1);

// ---- Relatives: a format that has none stays as it is ----

GraphicsFormat GetSRGBFormat(GraphicsFormat format);
GraphicsFormat GetLinearFormat(GraphicsFormat format);
GraphicsFormat ConvertToAlphaFormat(GraphicsFormat format);

/// Its name, or its number when it has none.
std::string GetFormatString(GraphicsFormat format);

} // namespace Corvane::Formats
