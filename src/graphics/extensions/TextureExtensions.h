#pragma once
#include "corvane/graphics/Material.h"
#include "corvane/graphics/RenderTexture.h"
#include "corvane/graphics/Texture2D.h"
#include "corvane/math/VectorInt.h"

namespace Orvel::ToolKit::Extensions::TextureExtensions {

using Corvane::Color, Corvane::Color32, Corvane::GraphicsFormat, Corvane::Material, Corvane::Rect, Corvane::Ref,
    Corvane::RenderTexture, Corvane::Texture2D, Corvane::TextureAsset, Corvane::Vector2Int, Corvane::Vector3Int;

// ---- Sizes ----

inline std::int64_t Area(const TextureAsset& texture) { return std::int64_t(texture.width) * texture.height; }
/// The area of all of its slices, if it has any.
std::int64_t Volume(const TextureAsset& texture);
inline Vector2Int Size2D(const TextureAsset& texture) { return {texture.width, texture.height}; }
/// The third is the number of its slices, a render texture's bits of depth, or 0.
Vector3Int Size3D(const TextureAsset& texture);
inline Vector2Int Size(const Texture2D& texture) { return Size2D(texture); }
inline Vector2Int Size(const RenderTexture& texture) { return Size2D(texture); }
inline Vector3Int Size(const Corvane::SlicedTexture& texture) { return Size3D(texture); }

using Corvane::IsTemporary;

// ---- Beginning anew, transparent. What isn't given stays as it is; false: such a texture can't be had. ----

bool Reinitialize(RenderTexture& renderTexture, int width, int height, std::optional<int> depth = {},
                  std::optional<GraphicsFormat> format = {}, std::optional<bool> useMipMap = {});
/// In the colour space that it has.
bool Reinitialize(RenderTexture& renderTexture, int width, int height, std::optional<int> depth,
                  Corvane::RenderTextureFormat format, std::optional<bool> useMipMap = {});
/// Like another one, in what the flags name.
bool ReinitializeTo(Texture2D& texture, const TextureAsset& target, bool useSize, bool useFormat, bool useMipmap);
bool ReinitializeTo(RenderTexture& texture, const TextureAsset& target, bool useSize, bool useDepth, bool useFormat,
                    bool useMipmap);

// ---- Drawing into a render texture. A depth to clear with changes nothing, as nothing is drawn by depth. ----

/// Keeps a render texture active while it lives; then the former one is again, and this one counts as updated.
class [[nodiscard]] RenderTextureActivator {
public:
    explicit RenderTextureActivator(RenderTexture& target);
    RenderTextureActivator(const RenderTextureActivator&) = delete;
    ~RenderTextureActivator();

private:
    Ref<RenderTexture> former;
};

/// With a colour it is cleared, too.
RenderTextureActivator Activate(RenderTexture& renderTexture, std::optional<Color> color = {},
                                std::optional<float> depth = {});
void Clear(RenderTexture& renderTexture, std::optional<Color> color = Color::Clear, std::optional<float> depth = 1);

/// A quad as `GLHelper::DrawQuad` draws it, over all of the render texture or over `rect`, which counts from 0 to 1.
/// With a background it is cleared first.
void Blit(RenderTexture& renderTexture, std::optional<Color> background, Ref<Material> material, int pass);
void Blit(RenderTexture& renderTexture, Rect rect, std::optional<Color> background, Ref<Material> material, int pass);
void Blit(RenderTexture& renderTexture, std::optional<Color> background, TextureAsset& texture, Ref<Material> material,
          int pass);
void Blit(RenderTexture& renderTexture, Rect rect, std::optional<Color> background, TextureAsset& texture,
          Ref<Material> material, int pass);

// ---- Reading back ----

/// Fills a texture from the lower left of a render texture, and applies it if both options are given. Without `resize`
/// it throws for a render texture that is too small.
void Read(Texture2D& texture2D, RenderTexture& renderTexture, std::optional<bool> mipmaps,
          std::optional<bool> makeNoLongerReadable, bool resize);

// A copy, which belongs to the caller. A graphics format gives way to one that can be read; a texture format that
// can't throws.
Texture2D& ToTexture2D(RenderTexture& renderTexture);
Texture2D& ToTexture2D(RenderTexture& renderTexture, GraphicsFormat format, int mipmapCount);
Texture2D& ToTexture2D(RenderTexture& renderTexture, GraphicsFormat format, bool mipChain);
Texture2D& ToTexture2D(RenderTexture& renderTexture, Corvane::TextureFormat format, int mipmapCount, bool linear);
Texture2D& ToTexture2D(RenderTexture& renderTexture, Corvane::TextureFormat format, bool mipChain, bool linear);

/// All pixels, row after row from the bottom, also of a texture that isn't readable. Throws for one that has none.
std::vector<Color> GetColors(TextureAsset& texture);
std::vector<Color32> GetColors32(TextureAsset& texture);

} // namespace Orvel::ToolKit::Extensions::TextureExtensions
