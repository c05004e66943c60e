/*
 * Answers questions about pixel formats by searching the text of the enum member's name instead of
 * keeping a table with a row for each format. Channels come from the letters before the first
 * underscore, block sizes from known words or from the numbers in the name, and related formats
 * from a changed name that is parsed back into the enum. Only the questions about support look
 * elsewhere, in the world's FormatSupport. A new member is therefore answered for correctly only
 * as far as its name follows the same pattern.
 */
#include "corvane/graphics/Formats.h"

#include "corvane/core/PerWorld.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>

namespace Corvane::Formats {

std::string GetFormatString(GraphicsFormat format) { return EnumText(format); }

static bool Says(GraphicsFormat format, std::string_view word) {
    return GetFormatString(format).find(word) != std::string::npos;
}

// ---- What the machine can do ----

bool IsSupported(GraphicsFormat format, FormatUsage usage) {
    const auto& all = PerWorld<FormatSupport>().graphicsFormats;
    // at() throws for a format without an entry, so contains() has to come first.
    return all.contains(format) && all.at(format).contains(usage);
}
bool IsSupported(TextureFormat format) { return PerWorld<FormatSupport>().textureFormats.contains(format); }
bool IsSupported(RenderTextureFormat format) { return PerWorld<FormatSupport>().renderFormats.contains(format); }

static GraphicsFormat Rgba8(bool isSrgb) {
    return isSrgb ? GraphicsFormat::R8G8B8A8_SRGB : GraphicsFormat::R8G8B8A8_UNorm;
}

GraphicsFormat GetCompatible(GraphicsFormat format, FormatUsage usage) {
    if (IsSupported(format, usage)) return format;
    const GraphicsFormat plain = Rgba8(IsSRGBFormat(format));
    // A format without colour letters, such as one for depth, gets None here and not a colour
    // format in its place.
    return GetColorComponentCount(format) > 0 && IsSupported(plain, usage) ? plain : GraphicsFormat::None;
}

GraphicsFormat ToGraphicsFormat(DefaultFormat kind) {
    if (kind == DefaultFormat::DepthStencil || kind == DefaultFormat::Shadow) return GraphicsFormat::None;
    // HDR gets the same 8 bits a channel as the others, but without sRGB.
    return Rgba8(kind != DefaultFormat::HDR);
}

GraphicsFormat ToGraphicsFormat(RenderTextureFormat format, ColorSpace readWrite) {
    const bool isKnown = format == RenderTextureFormat::ARGB32 || format == RenderTextureFormat::Default;
    // Default counts as sRGB here; only Linear gives the UNorm format.
    return isKnown ? Rgba8(readWrite != ColorSpace::Linear) : UnknownFormat<GraphicsFormat>;
}

// ---- Channels ----

/// The letters of its colours and its opacity, in their order.
static std::string Letters(GraphicsFormat format) {
    const std::string name = GetFormatString(format);
    // R8G8B8A8_SRGB is cut to R8G8B8A8, and without its digits that leaves RGBA. A name with no
    // underscore is taken whole. A name that starts with RGB_A1_ loses its A in the cut, so the
    // last line puts it back.
    std::string letters = name.substr(0, name.find('_'));
    std::erase_if(letters, [](char c) { return std::string_view("RGBA").find(c) == std::string::npos; });
    return Says(format, "_A1_") ? letters + 'A' : letters;
}

int GetAlphaComponentCount(GraphicsFormat format) { return int(std::ranges::count(Letters(format), 'A')); }
int GetColorComponentCount(GraphicsFormat format) {
    return int(Letters(format).size()) - GetAlphaComponentCount(format);
}
int GetComponentCount(GraphicsFormat format) {
    // The two bools count as 0 or 1: D24_UNorm_S8_UInt has no colour letters, but depth and
    // stencil make 2.
    return int(Letters(format).size()) + IsDepthFormat(format) + IsStencilFormat(format);
}
bool HasAlphaChannel(GraphicsFormat format) { return GetAlphaComponentCount(format) > 0; }
bool IsAlphaOnlyFormat(GraphicsFormat format) { return Letters(format) == "A"; }
bool IsAlphaTestFormat(GraphicsFormat format) {
    return Says(format, "A1R") || Says(format, "_A1_") || Says(format, "DXT1");
}
bool IsDepthFormat(GraphicsFormat format) { return GetFormatString(format).starts_with('D'); }
bool IsStencilFormat(GraphicsFormat format) { return Says(format, "S8_"); }
// R, RG, RGB and RGBA all begin "RGBA" and so are in the usual order, while BGRA or a lone A is
// not. A format without letters also passes as ordinary, since every text starts with an empty
// one.
bool IsSwizzleFormat(GraphicsFormat format) { return !std::string_view("RGBA").starts_with(Letters(format)); }

static ChannelSource SourceOf(GraphicsFormat format, char letter, ChannelSource missing) {
    const std::size_t place = Letters(format).find(letter);
    // The cast relies on First to Fourth being the values 0 to 3. In BGRA the R is at place 2,
    // which gives Third.
    return place == std::string::npos ? missing : ChannelSource(place);
}
ChannelSource GetSwizzleR(GraphicsFormat format) { return SourceOf(format, 'R', ChannelSource::Zero); }
ChannelSource GetSwizzleG(GraphicsFormat format) { return SourceOf(format, 'G', ChannelSource::Zero); }
ChannelSource GetSwizzleB(GraphicsFormat format) { return SourceOf(format, 'B', ChannelSource::Zero); }
ChannelSource GetSwizzleA(GraphicsFormat format) { return SourceOf(format, 'A', ChannelSource::One); }

// ---- Numbers ----

bool IsSRGBFormat(GraphicsFormat format) { return Says(format, "SRGB"); }
bool IsXRFormat(GraphicsFormat format) { return Says(format, "_XR"); }
bool IsUNormFormat(GraphicsFormat format) { return Says(format, "UNorm") || IsSRGBFormat(format); }
bool IsSNormFormat(GraphicsFormat format) { return Says(format, "SNorm"); }
bool IsNormFormat(GraphicsFormat format) { return IsUNormFormat(format) || IsSNormFormat(format); }
bool IsUIntFormat(GraphicsFormat format) { return Says(format, "UInt"); }
bool IsSIntFormat(GraphicsFormat format) { return Says(format, "SInt"); }
bool IsIntegerFormat(GraphicsFormat format) { return IsUIntFormat(format) || IsSIntFormat(format); }
bool IsHalfFormat(GraphicsFormat format) { return Says(format, "16_SFloat"); }
bool IsFloatFormat(GraphicsFormat format) { return Says(format, "32_SFloat"); }
bool IsIEEE754Format(GraphicsFormat format) { return Says(format, "SFloat"); }
bool IsSignedFormat(GraphicsFormat format) {
    return IsSNormFormat(format) || IsSIntFormat(format) || IsIEEE754Format(format);
}
bool IsUnsignedFormat(GraphicsFormat format) {
    return IsUNormFormat(format) || IsUIntFormat(format) || Says(format, "UFloat");
}

// ---- Packing and compression ----

bool IsPackedFormat(GraphicsFormat format) { return Says(format, "Pack"); }
bool Is16BitPackedFormat(GraphicsFormat format) { return Says(format, "Pack16"); }
// Rests on the block table: a format whose texels are stored one by one has a block width of 1.
bool IsCompressedFormat(GraphicsFormat format) { return GetBlockWidth(format) > 1; }
bool IsDXTCFormat(GraphicsFormat format) { return Says(format, "DXT"); }
bool IsRGTCFormat(GraphicsFormat format) { return Says(format, "BC4") || Says(format, "BC5"); }
bool IsBPTCFormat(GraphicsFormat format) { return Says(format, "BC6") || Says(format, "BC7"); }
bool IsBCFormat(GraphicsFormat format) { return IsDXTCFormat(format) || IsRGTCFormat(format) || IsBPTCFormat(format); }
bool IsPVRTCFormat(GraphicsFormat format) { return Says(format, "PVRTC"); }
bool IsETCFormat(GraphicsFormat format) { return Says(format, "ETC"); }
bool IsEACFormat(GraphicsFormat format) { return Says(format, "EAC"); }
bool IsASTCFormat(GraphicsFormat format) { return Says(format, "ASTC"); }
bool IsCrunchFormat(TextureFormat format) { return EnumText(format).ends_with("Crunched"); }

// ---- Sizes ----

namespace {

struct Block {
    int width, height, bytes;
};

/// The first word that a name has decides.
constexpr std::pair<std::string_view, Block> Blocks[] = {
    {"Pack16", {1, 1, 2}},    {"Pack32", {1, 1, 4}}, {"DXT1", {4, 4, 8}},    {"DXT5", {4, 4, 16}},
    {"BC4", {4, 4, 8}},       {"BC", {4, 4, 16}},    {"2Bpp", {8, 4, 8}},    {"4Bpp", {4, 4, 8}},
    {"RGBA_ETC", {4, 4, 16}}, {"ETC", {4, 4, 8}},    {"RG_EAC", {4, 4, 16}}, {"EAC", {4, 4, 8}}};

Block BlockOf(GraphicsFormat format) {
    // The order of the table matters: BC4 has to come before BC, RGBA_ETC before ETC and RG_EAC
    // before EAC, or the shorter word would match first and give the wrong number of bytes.
    for (auto [word, block] : Blocks)
        if (Says(format, word)) return block;

    const std::string name = GetFormatString(format);
    int sum = 0; // of the numbers that follow a letter
    // A number is read only where it follows a letter, so the 6 of 16 isn't counted again, and
    // atoi gives 0 where no digit stands. R8G8B8A8_UNorm adds up to 32 bits, which is 4 bytes.
    // `None` adds up to 0.
    for (std::size_t i = 1; i < name.size(); ++i)
        if (std::isalpha(name[i - 1])) sum += std::atoi(&name[i]);
    // An ASTC name holds the two sides of its block: 6X6 adds up to 12, and half of that is each
    // side. This counts on square blocks.
    return IsASTCFormat(format) ? Block{sum / 2, sum / 2, 16} : Block{1, 1, sum / 8};
}

} // namespace

int GetBlockWidth(GraphicsFormat format) { return BlockOf(format).width; }
int GetBlockHeight(GraphicsFormat format) { return BlockOf(format).height; }
int GetBlockSize(GraphicsFormat format) { return BlockOf(format).bytes; }

std::uint64_t ComputeMipmapSize(GraphicsFormat format, int width, int height, int depth) {
    // Needed because the rounding below would turn a size of 0 into one block.
    if (width < 1 || height < 1 || depth < 1) return 0;
    const Block block = BlockOf(format);
    // Rounds up, since a block that is only partly used is stored whole. 5 texels in blocks of 4
    // give 4 / 4 + 1 = 2, so a DXT1 level of 5 by 5 takes 2 * 2 * 8 = 32 bytes. The 64-bit type
    // keeps the product of large sizes from overflowing an int.
    auto blocks = [](int texels, int each) { return std::uint64_t((texels - 1) / each + 1); };
    return blocks(width, block.width) * blocks(height, block.height) * std::uint64_t(depth) * unsigned(block.bytes);
}

// ---- Relatives ----

static GraphicsFormat Renamed(GraphicsFormat format, std::string_view from, std::string_view to) {
    std::string name = GetFormatString(format);
    const std::size_t place = name.find(from);
    if (place == std::string::npos) return format;
    // A new name that is no member of the enum gives the old format back, so callers never get a
    // value that doesn't exist by way of renaming.
    return ParseEnum<GraphicsFormat>(name.replace(place, from.size(), to)).value_or(format);
}

GraphicsFormat GetSRGBFormat(GraphicsFormat format) { return Renamed(format, "UNorm", "SRGB"); }
GraphicsFormat GetLinearFormat(GraphicsFormat format) { return Renamed(format, "SRGB", "UNorm"); }

GraphicsFormat ConvertToAlphaFormat(GraphicsFormat format) {
    constexpr std::pair<std::string_view, std::string_view> withAlpha[] = {
        {"RGB_", "RGBA_"}, {"B8_", "B8A8_"}, {"B16_", "B16A16_"}, {"R10G", "A2R10G"}, {"R5G6", "A1R5G5"}};
    // Each pair works on the result of the one before. R8G8B8_UNorm contains B8_ and becomes
    // R8G8B8A8_UNorm, where A8 now follows the B8.
    for (auto [from, to] : withAlpha) format = Renamed(format, from, to);
    return format;
}

} // namespace Corvane::Formats
