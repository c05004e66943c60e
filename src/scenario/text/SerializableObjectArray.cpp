/*
 * Resolves a script's numbered references to objects and sets them anew. What a reference holds
 * decides its way: after the mark it is a place in `objects`, otherwise a path for RestorePath.
 * Both lists are checked through IndexBelow when the index comes from text.
 */
#include "scenario/text/SerializableObjectArray.h"

#include "foundation/text/ConversionExtensions.h"
#include "scenario/text/ObjectPaths.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

static std::optional<std::size_t> IndexBelow(std::size_t count, std::string_view text) {
    // Text that is no number becomes -1 and is refused like a negative index, before the cast
    // could make it huge.
    const int index = TryFromText<int>(text).value_or(-1);
    return index >= 0 && std::size_t(index) < count ? std::optional(std::size_t(index)) : std::nullopt;
}

std::optional<std::size_t> SerializableObjectArray::IndexFrom(std::string_view text) const {
    return IndexBelow(Length(), text);
}

Object* SerializableObjectArray::Get(std::size_t index, Ref<SceneObject> root, Budget* budget) const {
    if (index >= Length()) throw OutOfRange("the script has no object " + std::to_string(index));
    const std::optional<std::string>& patch = patches[index];
    if (patch && budget) budget->Spend(patch->size());
    if (!patch || !patch->starts_with(AssetMarkChar)) return RestorePath(root, patch, budget);
    // A bad place after the mark gives null and is not tried as a path.
    const auto held = IndexBelow(objects.size(), std::string_view(*patch).substr(AssetMarkChar.size()));
    return held ? objects[*held].Get() : nullptr;
}

void SerializableObjectArray::Set(std::size_t index, Ref<SceneObject> root, Ref<Object> value) {
    // The cast gives null for anything but a scene object, and GeneratePath then returns nothing.
    // `objects` is left as it is.
    if (index < Length()) patches[index] = GeneratePath(dynamic_cast<SceneObject*>(value.Get()), root);
}

} // namespace Orvel::ToolKit::Scenario
