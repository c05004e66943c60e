#pragma once
#include "corvane/scene/SceneObject.h"
#include "foundation/text/StringExtensions.h"
#include "scenario/Limits.h"

namespace Orvel::ToolKit::Scenario {

// The way from one scene object to another: the levels to climb, "☺", and the names to descend by, as in "1☺Arm/Hand".
// The empty path leads to where it begins.

/// Nothing when one of the two isn't there.
std::optional<std::string> GeneratePath(Corvane::Ref<Corvane::SceneObject> value,
                                        Corvane::Ref<Corvane::SceneObject> root);
/// What the path leads to. Failing that, an active object anywhere with its names, then any of exactly that name, then
/// null. From an object of a bundle, only those of the same count. With a budget, the search is paid from it.
Corvane::SceneObject* RestorePath(Corvane::Ref<Corvane::SceneObject> root, std::optional<std::string_view> path,
                                  Budget* budget = nullptr);
inline std::vector<std::string_view> SplitPath(std::string_view path) { return Split(path, '/'); }

} // namespace Orvel::ToolKit::Scenario
