/*
 * Finds shaders by name in a map that belongs to the world, and searches a material's own values
 * and keywords one by one. The four Read overloads differ only in the map they search.
 */
#include "corvane/graphics/Material.h"

#include "corvane/core/PerWorld.h"

namespace Corvane {

namespace {
struct Shaders {
    std::map<std::string, Shader> byName;
};
} // namespace

const Shader& Shader::Find(const std::string& name) {
    // An existing entry is kept and a missing one is added. A std::map doesn't move its entries
    // when others come in, so references handed out earlier stay valid.
    return PerWorld<Shaders>().byName.try_emplace(name, Shader{name}).first->second;
}

/// The map's own search would first make a text of the name.
template<class T> static void ReadFrom(const std::map<std::string, T>& all, std::string_view property, T& value) {
    for (const auto& [name, each] : all)
        if (name == property) value = each;
}

void Material::Read(std::string_view property, float& value) const { ReadFrom(floats, property, value); }
void Material::Read(std::string_view property, Vector4& value) const { ReadFrom(vectors, property, value); }
void Material::Read(std::string_view property, Color& value) const { ReadFrom(colors, property, value); }
void Material::Read(std::string_view property, MaterialTexture& value) const { ReadFrom(textures, property, value); }

bool Material::HasKeyword(std::string_view keyword) const {
    return std::ranges::find(keywords, keyword) != keywords.end();
}

} // namespace Corvane
