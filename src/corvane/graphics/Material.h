#pragma once
#include "corvane/graphics/Sprite.h"

#include <map>
#include <optional>

namespace Corvane {

class TextureAsset;

/// What changes a renderer's look besides its own fields.
struct MaterialValues {
    FIELDS(MaterialValues, color, textureOffset, alpha)
    Color color;           // tints it
    Vector2 textureOffset; // moves a repeating texture, in widths of it
    /// An opacity besides that of the colour, which not every material has. A renderer's own replaces the shared one.
    std::optional<float> alpha{};
};

/// A way to draw. It is only a name, and the painters take no notice of it.
struct Shader {
    std::string name;

    /// The one of this name, the same for all who ask, as long as the world lasts.
    static const Shader& Find(const std::string& name);
};

struct MaterialTexture {
    FIELDS(MaterialTexture, sprite, offset, scale)
    Ref<Sprite> sprite;
    Vector2 offset, scale{1, 1};

    friend bool operator==(const MaterialTexture&, const MaterialTexture&) = default;
};

/// The same for all renderers that share it.
class Material final : public Asset {
    FIELDS(Material, values, shader, floats, vectors, colors, textures, keywords, passCount)
public:
    static constexpr FieldRange fieldRanges[] = {{"passCount", 1, 64}};

    MaterialValues values;

    // For drawing at once (Immediate.h); renderers have their sprites, and draw once.
    Ref<TextureAsset> mainTexture;
    int passCount = 1; // all look alike

    // Plain data for code that computes a look of its own; the engine's renderers take no notice of it.
    std::string shader;                  // only a name: whom the rest is meant for
    const Shader* boundShader = nullptr; // data can only name one: null until somebody has looked it up
    std::map<std::string, float> floats;
    std::map<std::string, Vector4> vectors;
    std::map<std::string, Color> colors;
    std::map<std::string, MaterialTexture> textures;
    std::vector<std::string> keywords; // the switches that are on

    /// Each leaves `value` as it is when the material has none of that name and kind. Nothing is allocated.
    void Read(std::string_view property, float& value) const;
    void Read(std::string_view property, Vector4& value) const;
    void Read(std::string_view property, Color& value) const;
    void Read(std::string_view property, MaterialTexture& value) const;
    bool HasKeyword(std::string_view keyword) const;
};

} // namespace Corvane
