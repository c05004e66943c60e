/*
 * Checks the conversions between the three kinds of format, the facts read from a format, and the
 * choice of a format that can be read back. The first two run over the names that NamesOf lists,
 * so a format added there is tested as well. Conversions with a fallback and the readable format
 * depend on what FormatSupport holds for the current world, and the tests change it between calls
 * to see the answer change.
 */
#include "graphics/extensions/GraphicsFormatExtensions.h"

#include "graphics/PictureFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit::Extensions::GraphicsFormatExtensions;
using enum GraphicsFormat;
using T = TextureFormat;
using R = RenderTextureFormat;

namespace {

using GraphicsFormatTest = PictureTest;

// Sends each format to its graphics format, back through the given function and forth again. The
// graphics formats are compared, since several texture formats share one and the way back can
// return just one of them. Formats without a counterpart are named in the sRGB round alone, so
// that none is listed twice.
template<class Format> std::string WithoutCounterpart(auto back) {
    std::string names;
    for (auto [name, value] : NamesOf<Format>())
        for (bool sRGB : {false, true}) {
            const GraphicsFormat format = ToGraphicsFormat(Format(value), sRGB);
            if (format != UnknownFormat<GraphicsFormat>)
                EXPECT_EQ(ToGraphicsFormat(back(format), sRGB), format) << name;
            else if (sRGB)
                names += std::string(name) + " ";
        }
    return names;
}

TEST_F(GraphicsFormatTest, ConvertsThereAndBack) {
    EXPECT_EQ(WithoutCounterpart<T>([](GraphicsFormat f) { return ToTextureFormat(f); }), "YUY2 ");
    EXPECT_EQ(WithoutCounterpart<R>([](GraphicsFormat f) { return ToRenderTextureFormat(f); }),
              "Depth Shadowmap DefaultHDR ");
    EXPECT_EQ(ToGraphicsFormat(R::BGR101010_XR, true), R10G10B10_XRSRGBPack32);
    // This format has no sRGB form, so the request for one is passed over.
    EXPECT_EQ(ToGraphicsFormat(T::ETC_RGB4, true), RGB_ETC_UNorm);
    // Where several texture formats fit, these pairs fix which one is chosen. The choice can
    // differ between the linear and the sRGB form: the first gives ARGB32, the second RGBA32.
    for (auto [format, wanted] : {std::pair{R8G8B8A8_UNorm, T::ARGB32},
                                  {R8G8B8A8_SRGB, T::RGBA32},
                                  {RGBA_DXT1_UNorm, T::DXT1Crunched},
                                  {RGBA_ASTC4X4_UNorm, T::ASTC_HDR_4x4},
                                  {RGBA_ASTC4X4_SRGB, T::ASTC_4x4},
                                  {None, UnknownFormat<T>}})
        EXPECT_EQ(ToTextureFormat(format), wanted) << EnumText(format);

    // The second argument is the fallback. It is returned here because RGBAHalf is not supported
    // yet; once it is inserted below, the same call gives RGBAHalf.
    EXPECT_EQ(ToTextureFormat(R::ARGBHalf, T::RGBA32), T::RGBA32);
    EXPECT_EQ(ToRenderTextureFormat(T::DXT5, R::Default), R::Default);
    PerWorld<FormatSupport>().textureFormats.insert(T::RGBAHalf);
    EXPECT_EQ(ToTextureFormat(R::ARGBHalf, T::RGBA32), T::RGBAHalf);
}

TEST_F(GraphicsFormatTest, ReadsWhatANameSays) {
    struct Case {
        GraphicsFormat format;
        std::string channels;
        int components, blockWidth, blockBytes;
    };
    // Compressed formats list their channels with 0 bits. Channels and components may differ: the
    // shared exponent E5 is listed but not counted, and the stencil of D24_UNorm_S8_UInt is
    // counted but not listed. A value without a name is treated like None.
    for (const Case& c : {Case{R8G8B8A8_SRGB, "R8G8B8A8", 4, 1, 4},
                          {R32G32_SFloat, "R32G32", 2, 1, 8},
                          {A2B10G10R10_UNormPack32, "A2B10G10R10", 4, 1, 4},
                          {E5B9G9R9_UFloatPack32, "E5B9G9R9", 3, 1, 4},
                          {D24_UNorm_S8_UInt, "D24", 2, 1, 4},
                          {RGBA_ETC2_SRGB, "R0G0B0A0", 4, 4, 16},
                          {RGB_A1_ETC2_UNorm, "R0G0B0A0", 4, 4, 8},
                          {RGB_BC6H_UFloat, "R0G0B0", 3, 4, 16},
                          {RGB_PVRTC_2Bpp_SRGB, "R0G0B0", 3, 8, 8},
                          {RGBA_ASTC10X10_UNorm, "R0G0B0A0", 4, 10, 16},
                          {None, "", 0, 1, 0},
                          {GraphicsFormat(999), "", 0, 1, 0}}) {
        std::string channels;
        for (auto [letter, bits] : GetChannels(c.format)) channels += letter + std::to_string(bits);
        EXPECT_EQ(std::tuple(channels, GetComponentCount(c.format), GetBlockWidth(c.format), GetBlockSize(c.format)),
                  std::tuple(c.channels, c.components, c.blockWidth, c.blockBytes))
            << EnumText(c.format);
    }
    for (auto [name, value] : NamesOf<GraphicsFormat>().subspan(1)) {
        const auto f = GraphicsFormat(value);
        EXPECT_NE(IsSignedFormat(f), IsUnsignedFormat(f)) << name;
        // The sum counts the families a format belongs to, so equality means exactly one for a
        // compressed format and none for the others.
        EXPECT_EQ(IsBCFormat(f) + IsPVRTCFormat(f) + IsETCFormat(f) + IsEACFormat(f) + IsASTCFormat(f),
                  IsCompressedFormat(f))
            << name;
        // The second argument comes back where a format has no bits per channel to report.
        EXPECT_EQ(MaxChannelBits(f, -1) == -1, IsCompressedFormat(f)) << name;
        EXPECT_EQ(IsPowerOfTwo(f, true), IsCompressedFormat(f)) << name;
    }
    // Blocks are 4 pixels wide and partial ones count in full: 5 by 4 pixels take 2 blocks of 8
    // bytes, and 3 slices make 48.
    EXPECT_EQ(ComputeMipmapSize(RGBA_DXT1_SRGB, 5, 4, 3), 48u);
    EXPECT_EQ(GetMinWidth(RGB_PVRTC_2Bpp_SRGB), 16);
    EXPECT_EQ(ConvertToAlphaFormat(R8G8B8_SRGB), R8G8B8A8_SRGB);
    EXPECT_EQ(GetSwizzleR(B8G8R8A8_UNorm), ChannelSource::Third);
    EXPECT_EQ(GetCompatible(RGBA_BC7_SRGB, FormatUsage::Sample), R8G8B8A8_SRGB);
}

// Follows the number of bits per channel that six formats are read back with as support grows and
// shrinks.
TEST_F(GraphicsFormatTest, ReadsBackAsFinelyAsTheMachineCan) {
    auto chosen = [] {
        std::string bits;
        for (auto format : {None, RGBA_DXT5_UNorm, R8G8B8A8_SRGB, E5B9G9R9_UFloatPack32, R16_SFloat, R32_SFloat})
            bits += std::to_string(MaxChannelBits(CompatibleReadableFormat(format), 0)) + " ";
        return bits;
    };
    EXPECT_EQ(chosen(), "8 8 8 8 8 8 ");
    // With 16 bits to be had, the formats of more than 8 bits move up, among them the one with 9;
    // the others stay at 8.
    Support(R16G16B16A16_UNorm);
    EXPECT_EQ(chosen(), "8 8 8 16 16 16 ");
    Support(R32G32B32A32_SFloat);
    EXPECT_EQ(chosen(), "8 8 8 16 16 32 ");
    // A format must support GetPixels to be chosen. Without it the formats of 9 and 16 bits fall
    // back to 8 rather than take the 32 that are still supported.
    PerWorld<FormatSupport>().graphicsFormats[R16G16B16A16_UNorm].erase(FormatUsage::GetPixels);
    EXPECT_EQ(chosen(), "8 8 8 8 8 32 ");
}

} // namespace
