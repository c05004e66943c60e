#pragma once
#include "corvane/core/Fields.h"

namespace Corvane {

namespace Detail {
void AllowInBundles(const TypeInfo& component);
void RefuseInBundles(const TypeInfo& record);
} // namespace Detail

/// A bundle can't run anything: it may make only these components, and not even those that derive from them. Each
/// library lists its own after it has registered them: what draws, animates, sounds or catches touches, and is harmless
/// whatever its fields say. A template with any other is refused.
template<class... T> void AllowInBundles() { (Detail::AllowInBundles(TypeOf<T>()), ...); }

/// Records by which data calls a method by name. Whatever holds one is refused.
template<class... T> void RefuseInBundles() { (Detail::RefuseInBundles(TypeOf<T>()), ...); }

/// Throws an Error unless a bundle may hold a component, asset or record of this class.
void RequireAllowedInBundles(const TypeInfo& type);

} // namespace Corvane
