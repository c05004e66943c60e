#pragma once
#include <string_view>

namespace Corvane {

class SceneObject;

/// Whether an object has the last of these names, "Room/Table/Plate", and those above it the others.
bool EndsWithPath(const SceneObject& object, std::string_view path);

} // namespace Corvane
