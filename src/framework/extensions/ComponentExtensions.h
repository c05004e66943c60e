#pragma once
#include "corvane/core/Object.h"

namespace Orvel::Template::Vizu {

/// The component, or null when it is absent or destroyed.
template<class T> T* ToNullableComponent(Corvane::Ref<T> component) { return component.Get(); }

} // namespace Orvel::Template::Vizu
