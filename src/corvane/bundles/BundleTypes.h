#pragma once
#include "corvane/core/Fields.h"

#include <functional>

namespace Corvane {

class SceneObject;

namespace Detail {
void AllowInBundles(const TypeInfo& component, std::function<std::size_t(const Component&)> check = {});
void RefuseInBundles(const TypeInfo& record);
} // namespace Detail

/// A bundle can't run anything: it may make only these components, and not even those that derive from them. Each
/// library lists its own after it has registered them: what draws, animates, sounds or catches touches, and is harmless
/// whatever its fields say. A template with any other is refused.
template<class... T> void AllowInBundles() { (Detail::AllowInBundles(TypeOf<T>()), ...); }

/// The same for one that isn't harmless with all values. `check` gets each T once it has been read. It throws an Error
/// for what a bundle may not have, and tells as how many of a template's `BundleLimits::CostlyComponents` it counts.
template<class T> void AllowCheckedInBundles(std::function<std::size_t(const T&)> check) {
    Detail::AllowInBundles(TypeOf<T>(), [=](const Component& each) { return check(static_cast<const T&>(each)); });
}

/// Records by which data calls a method by name. Whatever holds one is refused.
template<class... T> void RefuseInBundles() { (Detail::RefuseInBundles(TypeOf<T>()), ...); }

// For who reads a bundle's data. Both throw an Error.

/// Before a component, asset or record of this class is made or read.
void RequireAllowedInBundles(const TypeInfo& type);
/// When a template has been read. Its objects may have no tags, by which the program finds its own.
void RequireAllowedInBundles(const SceneObject& root);

} // namespace Corvane
