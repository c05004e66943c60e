#include "corvane/EngineTypes.h"

#include "corvane/assets/Asset.h"
#include "corvane/core/Register.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Collider2D.h"
#include "corvane/scene/RectTransform.h"

namespace Corvane {

void RegisterEngineTypes() {
    Register<Component, Transform, RectTransform, Asset>();
    Register<BoxCollider, BoxCollider2D, CircleCollider2D>();
}

} // namespace Corvane
