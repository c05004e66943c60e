#pragma once
#include "corvane/physics/Physics2D.h"

namespace Orvel::ToolKit {

/// Whether a ray meets this collider, whatever else is in its way. For that its object visits layer 31, which nothing
/// else may use: another collider that is met there first is an error line, and `hitInfo` tells which.
bool Raycast(Corvane::Collider2D& collider, Corvane::Ray2D ray, Corvane::RaycastHit2D& hitInfo, float maxDistance);

} // namespace Orvel::ToolKit
