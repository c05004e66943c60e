/*
 * Answers what sizes a graphics format demands, translates between it and the two older kinds of
 * format, and picks a format that can be read back. Both translations run on one table per kind,
 * read by Forward from the older format and by Backward from the graphics format. Conversions
 * between the two older kinds go through a graphics format, so they succeed only where both steps
 * find a counterpart. The choice of a readable format rests on the channel bits that GetChannels
 * reads out of the format's name.
 */
#include "graphics/extensions/GraphicsFormatExtensions.h"

#include "foundation/text/Enum.h"

#include <cctype>
#include <ranges>

using namespace Corvane;

namespace Orvel::ToolKit::Extensions::GraphicsFormatExtensions {

using enum GraphicsFormat;

// PVRTC needs powers of two even without mipmaps; other compressed formats need them only with
// mipmaps, and uncompressed ones not at all.
bool IsPowerOfTwo(GraphicsFormat format, bool hasMipmaps) {
    return IsCompressedFormat(format) && (hasMipmaps || IsPVRTCFormat(format));
}
bool IsSquare(GraphicsFormat format) { return IsPVRTCFormat(format); }

// PVRTC needs at least two blocks along each side, other formats one.
static int FewestBlocks(GraphicsFormat format) { return IsPVRTCFormat(format) ? 2 : 1; }
// A block 4 texels wide gives a minimum of 8 for PVRTC and of 4 for the rest.
int GetMinWidth(GraphicsFormat format) { return GetBlockWidth(format) * FewestBlocks(format); }
int GetMinHeight(GraphicsFormat format) { return GetBlockHeight(format) * FewestBlocks(format); }
int GetMinSize(GraphicsFormat format) { return GetBlockSize(format) * FewestBlocks(format); }

// ---- Conversions ----

namespace {

/// With sRGB it is the sRGB twin of `linear`, where that has one. Formats without a counterpart have no row.
template<class Format> struct Row {
    Format format;
    GraphicsFormat linear;
};

using T = TextureFormat;
// The order of rows matters, because several texture formats share one graphics format and
// Backward chooses between them by position. RGBA32 stands before ARGB32, so R8G8B8A8_UNorm turns
// back into ARGB32, but its sRGB twin into RGBA32. Moving a row or adding one with a linear format
// already listed can change what ToTextureFormat gives.
constexpr Row<T> FromTextureFormats[] = {{T::Alpha8, R8_UNorm},
                                         {T::ARGB4444, R4G4B4A4_UNormPack16},
                                         {T::RGB24, R8G8B8_UNorm},
                                         {T::RGBA32, R8G8B8A8_UNorm},
                                         {T::ARGB32, R8G8B8A8_UNorm},
                                         {T::RGB565, R5G6B5_UNormPack16},
                                         {T::R16, R16_SInt},
                                         {T::DXT1, RGBA_DXT1_UNorm},
                                         {T::DXT5, RGBA_DXT5_UNorm},
                                         {T::RGBA4444, R4G4B4A4_UNormPack16},
                                         {T::BGRA32, B8G8R8A8_UNorm},
                                         {T::RHalf, R16_SFloat},
                                         {T::RGHalf, R16G16_SFloat},
                                         {T::RGBAHalf, R16G16B16A16_SFloat},
                                         {T::RFloat, R32_SFloat},
                                         {T::RGFloat, R32G32_SFloat},
                                         {T::RGBAFloat, R32G32B32A32_SFloat},
                                         {T::RGB9e5Float, E5B9G9R9_UFloatPack32},
                                         {T::BC6H, RGB_BC6H_UFloat},
                                         {T::BC7, RGBA_BC7_UNorm},
                                         {T::BC4, R_BC4_UNorm},
                                         {T::BC5, RG_BC5_UNorm},
                                         {T::DXT1Crunched, RGBA_DXT1_UNorm},
                                         {T::DXT5Crunched, RGBA_DXT5_UNorm},
                                         {T::PVRTC_RGB2, RGB_PVRTC_2Bpp_UNorm},
                                         {T::PVRTC_RGBA2, RGBA_PVRTC_2Bpp_UNorm},
                                         {T::PVRTC_RGB4, RGB_PVRTC_4Bpp_UNorm},
                                         {T::PVRTC_RGBA4, RGBA_PVRTC_4Bpp_UNorm},
                                         {T::ETC_RGB4, RGB_ETC_UNorm},
                                         {T::EAC_R, R_EAC_UNorm},
                                         {T::EAC_R_SIGNED, R_EAC_SNorm},
                                         {T::EAC_RG, RG_EAC_UNorm},
                                         {T::EAC_RG_SIGNED, RG_EAC_SNorm},
                                         {T::ETC2_RGB, RGB_ETC2_UNorm},
                                         {T::ETC2_RGBA1, RGB_A1_ETC2_UNorm},
                                         {T::ETC2_RGBA8, RGBA_ETC2_UNorm},
                                         {T::ASTC_4x4, RGBA_ASTC4X4_UNorm},
                                         {T::ASTC_5x5, RGBA_ASTC5X5_UNorm},
                                         {T::ASTC_6x6, RGBA_ASTC6X6_UNorm},
                                         {T::ASTC_8x8, RGBA_ASTC8X8_UNorm},
                                         {T::ASTC_10x10, RGBA_ASTC10X10_UNorm},
                                         {T::ASTC_12x12, RGBA_ASTC12X12_UNorm},
                                         {T::RG16, R8G8_UNorm},
                                         {T::R8, R8_SInt},
                                         {T::ETC_RGB4Crunched, RGB_ETC_UNorm},
                                         {T::ETC2_RGBA8Crunched, RGBA_ETC2_UNorm},
                                         {T::ASTC_HDR_4x4, RGBA_ASTC4X4_UNorm},
                                         {T::ASTC_HDR_5x5, RGBA_ASTC5X5_UNorm},
                                         {T::ASTC_HDR_6x6, RGBA_ASTC6X6_UNorm},
                                         {T::ASTC_HDR_8x8, RGBA_ASTC8X8_UNorm},
                                         {T::ASTC_HDR_10x10, RGBA_ASTC10X10_UNorm},
                                         {T::ASTC_HDR_12x12, RGBA_ASTC12X12_UNorm},
                                         {T::RG32, R16G16_SInt},
                                         {T::RGB48, R16G16B16_SInt},
                                         {T::RGBA64, R16G16B16A16_SInt}};

using R = RenderTextureFormat;
// Here no linear format occurs twice, so Backward finds the same row for a linear format and its
// sRGB twin, and the order is free. A second row for the same linear format would end that.
constexpr Row<R> FromRenderFormats[] = {{R::ARGB32, R8G8B8A8_UNorm},
                                        {R::ARGBHalf, R16G16B16A16_SFloat},
                                        {R::RGB565, R5G6B5_UNormPack16},
                                        {R::ARGB4444, R4G4B4A4_UNormPack16},
                                        {R::ARGB1555, A1R5G5B5_UNormPack16},
                                        {R::ARGB2101010, A2R10G10B10_UNormPack32},
                                        {R::ARGB64, R16G16B16A16_UNorm},
                                        {R::ARGBFloat, R32G32B32A32_SFloat},
                                        {R::RGFloat, R32G32_SFloat},
                                        {R::RGHalf, R16G16_SFloat},
                                        {R::RFloat, R32_SFloat},
                                        {R::RHalf, R16_SFloat},
                                        {R::R8, R8_SInt},
                                        {R::ARGBInt, R32G32B32A32_SInt},
                                        {R::RGInt, R32G32_SInt},
                                        {R::RInt, R32_SInt},
                                        {R::BGRA32, B8G8R8A8_UNorm},
                                        {R::RGB111110Float, B10G11R11_UFloatPack32},
                                        {R::RG32, R16G16_UNorm},
                                        {R::RGBAUShort, R16G16B16A16_UInt},
                                        {R::RG16, R8G8_UNorm},
                                        {R::BGRA10101010_XR, A2R10G10B10_XRUNormPack32},
                                        {R::BGR101010_XR, R10G10B10_XRUNormPack32},
                                        {R::R16, R16_SInt}};

// Each format has a single row in its table, so the first match is the only one. A format without
// a row gives the unknown format, whatever sRGB says.
template<class Format> GraphicsFormat Forward(std::span<const Row<Format>> table, Format format, bool sRGB) {
    const auto row = std::ranges::find(table, format, &Row<Format>::format);
    if (row == table.end()) return UnknownFormat<GraphicsFormat>;
    return sRGB ? GetSRGBFormat(row->linear) : row->linear;
}

/// Of several rows the last one counts, but for an sRGB format the first.
template<class Format> Format Backward(std::span<const Row<Format>> table, GraphicsFormat format) {
    // The rows hold linear formats only, so an sRGB format has to be made linear before it can
    // match.
    const GraphicsFormat linear = GetLinearFormat(format);
    Format found = UnknownFormat<Format>;
    for (const Row<Format>& row : table) {
        if (row.linear != linear) continue;
        found = row.format;
        // The formats differ only when an sRGB one was asked for, and then the first match ends
        // the search. Otherwise the loop runs on, and later matches replace earlier ones.
        if (format != linear) break;
    }
    return found;
}

} // namespace

GraphicsFormat ToGraphicsFormat(TextureFormat format, bool sRGB) {
    // The template argument is spelled out because it can't be deduced through the conversion from
    // an array to a span.
    return Forward<T>(FromTextureFormats, format, sRGB);
}
GraphicsFormat ToGraphicsFormat(RenderTextureFormat format, bool sRGB) {
    // The overload that takes a ColorSpace is asked first. The table only steps in when its answer
    // isn't a defined value of GraphicsFormat.
    const GraphicsFormat known = ToGraphicsFormat(format, sRGB ? ColorSpace::Srgb : ColorSpace::Linear);
    return Enum<GraphicsFormat>::HasValue(known) ? known : Forward<R>(FromRenderFormats, format, sRGB);
}

TextureFormat ToTextureFormat(GraphicsFormat format) { return Backward<T>(FromTextureFormats, format); }
// The sRGB flag is false, so the search goes by the linear format and, among several rows, takes
// the last.
TextureFormat ToTextureFormat(RenderTextureFormat format) { return ToTextureFormat(ToGraphicsFormat(format, false)); }
RenderTextureFormat ToRenderTextureFormat(GraphicsFormat format) { return Backward<R>(FromRenderFormats, format); }
// Goes through both tables: RGBA32 becomes R8G8B8A8_UNorm and then ARGB32. Alpha8 becomes
// R8_UNorm, which has no row among the render formats, so the result is the unknown format.
RenderTextureFormat ToRenderTextureFormat(TextureFormat format) {
    return ToRenderTextureFormat(ToGraphicsFormat(format, false));
}

// ---- Channels, and reading back ----

std::vector<Channel> GetChannels(GraphicsFormat format) {
    // The part before the first underscore lists the channels, each a letter that may be followed
    // by its bits. From R5G6B5_UNormPack16 come R with 5, G with 6 and B with 5.
    const std::string name = GetFormatString(format);
    const std::size_t end = name.find('_');
    if (end == std::string::npos) return {};

    std::vector<Channel> channels;
    // Digits are skipped here because atoi has already read them with the letter before them,
    // stopping at the next letter or the underscore. Looking one past i stays inside the name,
    // since the underscore itself follows the last channel. A letter without digits, as in
    // RGB_ETC_UNorm, gets 0 bits.
    for (std::size_t i = 0; i < end; ++i)
        if (!std::isdigit(name[i])) channels.push_back({name[i], std::atoi(&name[i + 1])});
    // Alpha can be missing from the first part of the name: RGB_A1_ETC2_UNorm yields only R, G and
    // B there. It is then added with 0 bits, which stands for an unknown depth.
    if (HasAlphaChannel(format) && !std::ranges::count(channels, 'A', &Channel::letter)) channels.push_back({'A', 0});
    return channels;
}

int MaxChannelBits(GraphicsFormat format, int fallback) {
    int most = 0;
    for (Channel channel : GetChannels(format)) most = std::max(most, channel.bits);
    // Compressed formats whose channels carry no digits end up with 0 and so give the fallback, as
    // does a name without channels.
    return most > 0 ? most : fallback;
}

bool IsReadableFormat(GraphicsFormat format) {
    using enum FormatUsage;
    // One missing usage is enough to refuse the format: it must serve for rendering and sampling
    // as well as for both ways of getting pixels back.
    return std::ranges::all_of(std::initializer_list{Render, Sample, ReadPixels, GetPixels},
                               [&](FormatUsage usage) { return IsSupported(format, usage); });
}

GraphicsFormat CompatibleReadableFormat(GraphicsFormat format) {
    const int bits = MaxChannelBits(format, 0);
    // Goes from the widest format down, and a format that can't be read falls through to the next.
    // With 32 bits, the 16-bit format is still tried, because 32 is above 8 too.
    // A2R10G10B10_UNormPack32 has at most 10 bits, so it skips this line and starts at the 16-bit
    // one.
    if (bits > 16 && IsReadableFormat(R32G32B32A32_SFloat)) return R32G32B32A32_SFloat;
    if (bits > 8 && IsReadableFormat(R16G16B16A16_UNorm)) return R16G16B16A16_UNorm;
    // The last resort is returned without asking whether it is readable. It also serves formats of
    // unknown depth, as the fallback of 0 bits passes both tests above.
    return R8G8B8A8_UNorm;
}

} // namespace Orvel::ToolKit::Extensions::GraphicsFormatExtensions
