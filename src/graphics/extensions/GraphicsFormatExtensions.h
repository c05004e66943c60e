#pragma once
#include "corvane/graphics/Formats.h"

#include <vector>

namespace Orvel::ToolKit::Extensions::GraphicsFormatExtensions {

using namespace Corvane::Formats; // all of the engine's own questions can be asked here, too
using Corvane::GraphicsFormat, Corvane::RenderTextureFormat, Corvane::TextureFormat;
using Corvane::Formats::ToGraphicsFormat;

// ---- What a format demands of a texture's size ----

bool IsPowerOfTwo(GraphicsFormat format, bool hasMipmaps);
bool IsSquare(GraphicsFormat format);
int GetMinWidth(GraphicsFormat format);
int GetMinHeight(GraphicsFormat format);
int GetMinSize(GraphicsFormat format); // in bytes

// ---- Conversions: `UnknownFormat` where there is no counterpart ----

GraphicsFormat ToGraphicsFormat(TextureFormat format, bool sRGB);
GraphicsFormat ToGraphicsFormat(RenderTextureFormat format, bool sRGB);
TextureFormat ToTextureFormat(GraphicsFormat format);
TextureFormat ToTextureFormat(RenderTextureFormat format);
RenderTextureFormat ToRenderTextureFormat(GraphicsFormat format);
RenderTextureFormat ToRenderTextureFormat(TextureFormat format);

// The counterpart if this machine supports it, else the fallback.
TextureFormat ToTextureFormat(auto format, TextureFormat fallback) {
    return IsSupported(ToTextureFormat(format)) ? ToTextureFormat(format) : fallback;
}
RenderTextureFormat ToRenderTextureFormat(auto format, RenderTextureFormat fallback) {
    return IsSupported(ToRenderTextureFormat(format)) ? ToRenderTextureFormat(format) : fallback;
}

// ---- Channels, and reading back ----

struct Channel {
    char letter;
    int bits; // 0 where the format is compressed

    friend bool operator==(Channel, Channel) = default;
};
/// As the first part of its name lists them; none when that has no parts.
std::vector<Channel> GetChannels(GraphicsFormat format);
/// The fallback where the name tells no bits.
int MaxChannelBits(GraphicsFormat format, int fallback);

/// Whether it can be drawn into, drawn with and read back.
bool IsReadableFormat(GraphicsFormat format);
/// A readable one that keeps as much of its precision as this machine can.
GraphicsFormat CompatibleReadableFormat(GraphicsFormat format);

} // namespace Orvel::ToolKit::Extensions::GraphicsFormatExtensions
