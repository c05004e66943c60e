#include "corvane/EngineTypes.h"

#include "corvane/assets/Asset.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Collider2D.h"
#include "corvane/scene/RectTransform.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Graphic.h"

namespace Corvane {

void RegisterEngineTypes() {
    Register<Component, Transform, RectTransform, Asset>();
    Register<BoxCollider, BoxCollider2D, CircleCollider2D>();
    Register<Sprite, MaterialValues, Material, Renderer, Camera>();
    Register<Canvas, CanvasGroup, Graphic>();
}

} // namespace Corvane
