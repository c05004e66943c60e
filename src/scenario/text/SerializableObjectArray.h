#pragma once
#include "corvane/scene/SceneObject.h"
#include "scenario/Limits.h"

namespace Orvel::ToolKit::Scenario {

/// The objects that a script refers to by number. `root` is the scene object that owns the script.
struct SerializableObjectArray {
    FIELDS(SerializableObjectArray, patches, objects)
    static constexpr Corvane::StoredName storedNames[] = {{"patches", "_patches"}, {"objects", "_objects"}};
    static constexpr std::string_view AssetMarkChar = "♥";

    /// Each is nothing, a path (ObjectPaths.h), or the mark and a place in `objects`.
    std::vector<std::optional<std::string>> patches;
    std::vector<Corvane::Ref<Corvane::Object>> objects;

    std::size_t Length() const { return patches.size(); }
    /// The index that a text names, if there is such a reference.
    std::optional<std::size_t> IndexFrom(std::string_view text) const;

    /// Null when it leads to nothing; throws for an index beyond the length.
    Corvane::Object* Get(std::size_t index, Corvane::Ref<Corvane::SceneObject> root, Budget* budget = nullptr) const;
    /// Only scene objects can be set; anything else empties the reference. An index beyond the length is ignored.
    void Set(std::size_t index, Corvane::Ref<Corvane::SceneObject> root, Corvane::Ref<Corvane::Object> value);
    /// Appends an empty reference.
    void Insert() { patches.emplace_back(); }
};

} // namespace Orvel::ToolKit::Scenario
