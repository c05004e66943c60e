/*
 * Measures textures, sets them up anew, draws quads into render textures and reads pixels back.
 * Every Blit ends in DrawInto, which holds a RenderTextureActivator while it draws, so the active
 * target is shared state that is put back afterwards. Reading goes from GetColors or GetColors32
 * through GetPixels, which takes the pixels directly where it can and otherwise draws the texture,
 * copies the drawing into a Texture2D and reads that.
 */
#include "graphics/extensions/TextureExtensions.h"

#include "corvane/core/AtExit.h"
#include "corvane/graphics/Immediate.h"
#include "foundation/scene/CorvaneExtensions.h"
#include "graphics/extensions/GraphicsFormatExtensions.h"
#include "graphics/rendering/GLHelper.h"
#include "graphics/rendering/MakeTextureExtensions.h"

using namespace Corvane;

namespace Orvel::ToolKit::Extensions::TextureExtensions {

using namespace GraphicsFormatExtensions;
using namespace Utilities;

std::int64_t Volume(const TextureAsset& texture) {
    const auto* sliced = dynamic_cast<const SlicedTexture*>(&texture);
    return Area(texture) * (sliced ? sliced->depth : 1);
}

Vector3Int Size3D(const TextureAsset& texture) {
    Vector3Int size{texture.width, texture.height, 0};
    if (const auto* sliced = dynamic_cast<const SlicedTexture*>(&texture)) size.z = sliced->depth;
    if (const auto* target = dynamic_cast<const RenderTexture*>(&texture)) size.z = target->depthBits;
    return size;
}

// ---- Beginning anew ----

bool Reinitialize(RenderTexture& renderTexture, int width, int height, std::optional<int> depth,
                  std::optional<GraphicsFormat> format, std::optional<bool> useMipMap) {
    // The settings change between Release and Create, so that the texture is created with the new
    // ones. If Create fails, they stay set all the same.
    renderTexture.Release();
    renderTexture.width = width;
    renderTexture.height = height;
    if (depth) renderTexture.depthBits = *depth;
    if (format) renderTexture.format = *format;
    if (useMipMap) renderTexture.SetMipmapped(*useMipMap);
    return renderTexture.Create();
}

bool Reinitialize(RenderTexture& renderTexture, int width, int height, std::optional<int> depth,
                  RenderTextureFormat format, std::optional<bool> useMipMap) {
    // A RenderTextureFormat doesn't say whether it is sRGB, so that is taken from the present
    // format, before it is replaced.
    const GraphicsFormat converted = ToGraphicsFormat(format, IsSRGBFormat(renderTexture.format));
    return Reinitialize(renderTexture, width, height, depth, converted, useMipMap);
}

bool ReinitializeTo(Texture2D& texture, const TextureAsset& target, bool useSize, bool useFormat, bool useMipmap) {
    const Vector2Int size = Size2D(useSize ? target : texture);
    // A failure leaves here before the format and the mipmaps are touched.
    if (!texture.Reinitialize(size.x, size.y)) return false;
    if (useFormat) texture.format = target.format;
    if (useMipmap) texture.SetMipmapped(target.mipmapCount > 1);
    return true;
}

bool ReinitializeTo(RenderTexture& texture, const TextureAsset& target, bool useSize, bool useDepth, bool useFormat,
                    bool useMipmap) {
    const Vector2Int size = Size2D(useSize ? target : texture);
    // Only a render texture has depth bits to take over. For any other target the texture's own
    // are kept, even with useDepth.
    const auto* deep = useDepth ? dynamic_cast<const RenderTexture*>(&target) : nullptr;
    // What a flag leaves out is passed as the texture's own present value, so every option is
    // given. More than one mipmap level counts as mipmapped.
    return Reinitialize(texture, size.x, size.y, (deep ? *deep : texture).depthBits,
                        (useFormat ? target : texture).format, (useMipmap ? target : texture).mipmapCount > 1);
}

// ---- Drawing ----

RenderTextureActivator::RenderTextureActivator(RenderTexture& target) : former(Immediate::Target()) {
    // A target that is active already isn't set again, and the destructor then finds nothing to
    // put back.
    if (former != &target) Immediate::SetTarget(&target);
}

RenderTextureActivator::~RenderTextureActivator() {
    const Ref<RenderTexture> drawnInto = Immediate::Target();
    // Nested scopes on one texture count as a single update: the inner ones find their former
    // target still active and return here, and only the outermost goes on.
    if (drawnInto == former) return;
    Immediate::SetTarget(former);
    // This counts whatever was active at the end of the scope. The Ref may be empty, as drawing
    // needn't go into a render texture.
    if (drawnInto) ++drawnInto->updateCount;
}

RenderTextureActivator Activate(RenderTexture& renderTexture, std::optional<Color> color, std::optional<float>) {
    if (color) renderTexture.Clear(*color);
    // The activator can't be copied. Returned as a temporary it is built directly in the caller's
    // variable, so its destructor runs once, at the end of the caller's scope.
    return RenderTextureActivator(renderTexture);
}

void Clear(RenderTexture& renderTexture, std::optional<Color> color, std::optional<float> depth) {
    // The scope ends at once, but it still counts as an update, even without a colour, unless the
    // texture was active before.
    const auto scope = Activate(renderTexture, color, depth);
}

static void DrawInto(RenderTexture& renderTexture, std::optional<Color> background, auto draw) {
    // The order matters for the way back: locals are destroyed in reverse, so the matrix is popped
    // while this target is still active, and only then does the former target return. Both also
    // happen if draw throws.
    const auto scope = Activate(renderTexture, background);
    Immediate::PushMatrix();
    const AtExit pop(Immediate::PopMatrix);
    // Makes coordinates run from 0 to 1 whatever the size in pixels, which is why Whole covers
    // everything.
    Immediate::LoadPixelMatrix(0, 1, 0, 1);
    draw();
}

constexpr Rect Whole{0, 0, 1, 1};

void Blit(RenderTexture& renderTexture, std::optional<Color> background, Ref<Material> material, int pass) {
    Blit(renderTexture, Whole, background, material, pass);
}
void Blit(RenderTexture& renderTexture, Rect rect, std::optional<Color> background, Ref<Material> material, int pass) {
    DrawInto(renderTexture, background, [&] { GLHelper::DrawQuad(rect, material, pass); });
}
void Blit(RenderTexture& renderTexture, std::optional<Color> background, TextureAsset& texture, Ref<Material> material,
          int pass) {
    Blit(renderTexture, Whole, background, texture, material, pass);
}
void Blit(RenderTexture& renderTexture, Rect rect, std::optional<Color> background, TextureAsset& texture,
          Ref<Material> material, int pass) {
    DrawInto(renderTexture, background, [&] { GLHelper::DrawQuad(rect, texture, material, pass); });
}

// ---- Reading back ----

void Read(Texture2D& texture2D, RenderTexture& renderTexture, std::optional<bool> mipmaps,
          std::optional<bool> makeNoLongerReadable, bool resize) {
    if (resize && Size(texture2D) != Size(renderTexture))
        texture2D.Reinitialize(renderTexture.width, renderTexture.height);
    texture2D.ReadPixels(renderTexture);
    // What counts is that both options are given, not that they are true. Copy passes true and
    // false, which leads to Apply(false), so its pixels can still be read afterwards.
    if (mipmaps && makeNoLongerReadable) texture2D.Apply(*makeNoLongerReadable);
}

static Texture2D& Copy(RenderTexture& renderTexture, GraphicsFormat format, int mipmapCount) {
    // Owned here until Read has succeeded, so a throw doesn't leak the copy. After release it
    // belongs to the caller.
    std::unique_ptr<Texture2D> copy(Build<Texture2D>());
    copy->format = format;
    copy->mipmapCount = std::max(mipmapCount, 1);
    Read(*copy, renderTexture, true, false, true);
    return *copy.release();
}

static int MipmapCount(bool mipChain) { return mipChain ? TextureAsset::AllMipmaps : 1; }

Texture2D& ToTexture2D(RenderTexture& renderTexture) { return ToTexture2D(renderTexture, renderTexture.format, 1); }
Texture2D& ToTexture2D(RenderTexture& renderTexture, GraphicsFormat format, int mipmapCount) {
    // Only the overloads with a graphics format look for a readable substitute. Those with a
    // texture format convert it and pass it straight to Copy.
    return Copy(renderTexture, CompatibleReadableFormat(format), mipmapCount);
}
Texture2D& ToTexture2D(RenderTexture& renderTexture, GraphicsFormat format, bool mipChain) {
    return ToTexture2D(renderTexture, format, MipmapCount(mipChain));
}
Texture2D& ToTexture2D(RenderTexture& renderTexture, TextureFormat format, int mipmapCount, bool linear) {
    return Copy(renderTexture, ToGraphicsFormat(format, !linear), mipmapCount);
}
Texture2D& ToTexture2D(RenderTexture& renderTexture, TextureFormat format, bool mipChain, bool linear) {
    return ToTexture2D(renderTexture, format, MipmapCount(mipChain), linear);
}

static std::vector<Color32> GetPixels(TextureAsset& texture, GraphicsFormat format) {
    // The format asked for plays no part on this direct way. It matters only once the texture has
    // to be drawn or copied.
    if (const auto* own = dynamic_cast<Texture2D*>(&texture)) {
        try {
            return own->GetPixels32();
        } catch (const Error&) { // it can still be drawn, and the drawing read
        }
    }
    format = CompatibleReadableFormat(format);
    // Both are declared before the AtExit that refers to them, so they outlive it, and they are
    // filled in only later. It runs after the pixels have been fetched, and also if a step throws.
    Ref<RenderTexture> lent;
    Ref<Texture2D> copy;
    const AtExit dispose([&] {
        Dispose(lent);
        Dispose(copy);
    });
    auto* source = dynamic_cast<RenderTexture*>(&texture);
    // Only a texture that isn't a render texture needs a temporary one. Otherwise lent stays
    // empty, so that the caller's own texture isn't disposed of.
    if (!source) lent = source = &MakeTextureExtensions::RenderTexture(MakeTexture::Temporary, texture, format, false);
    copy = &ToTexture2D(*source, format, false);
    return copy->GetPixels32();
}

std::vector<Color> GetColors(TextureAsset& texture) {
    const std::vector<Color32> pixels = GetPixels(texture, texture.format);
    // The range constructor turns each Color32 into a Color, in the same order.
    return {pixels.begin(), pixels.end()};
}

std::vector<Color32> GetColors32(TextureAsset& texture) { return GetPixels(texture, GraphicsFormat::R8G8B8A8_SRGB); }

} // namespace Orvel::ToolKit::Extensions::TextureExtensions
