#pragma once
#include "corvane/core/Sequence.h"
#include "corvane/scene/Transform.h"

namespace Orvel::Template::Vizu {

// Change a part of the position, in the world or below the parent; the rest stays.

void SetWorldX(Corvane::Transform& transform, float x);
void SetWorldY(Corvane::Transform& transform, float y);
void SetWorldZ(Corvane::Transform& transform, float z);
void SetWorldXY(Corvane::Transform& transform, Corvane::Vector2 xy);
void SetLocalX(Corvane::Transform& transform, float x);
void SetLocalY(Corvane::Transform& transform, float y);
void SetLocalZ(Corvane::Transform& transform, float z);
void SetLocalXY(Corvane::Transform& transform, Corvane::Vector2 xy);

/// The direct children, by index: a walk goes on with those that are there when it gets to them.
Corvane::Sequence<Corvane::Ref<Corvane::Transform>> GetChildren(const Corvane::Transform& transform);

} // namespace Orvel::Template::Vizu
