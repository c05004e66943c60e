#pragma once
#include "corvane/graphics/Renderer.h"
#include "foundation/scene/GameObjectExtensions.h"

/// Measures and places downloaded content. Nothing here throws: what fails, as for an object that has gone, changes
/// nothing and gives zero or null, with an error line in a development build.
namespace Orvel::ToolKit::CrossPromotion::CrossUtils {

bool isTablet();

Corvane::Bounds GetRendBounds(Corvane::Ref<Corvane::Renderer> rend);
/// Those of its own renderer.
Corvane::Bounds GetRendBounds(Corvane::Ref<Corvane::SceneObject> obj);
Corvane::Vector3 GetRendSize(Corvane::Ref<Corvane::SceneObject> obj, bool takeScaleAway);

/// The box around all that have a width and a height.
Corvane::Bounds GetBoundsOfObjectGroup(const std::vector<Corvane::Renderer*>& renderers);
/// The same for the renderers of an object and of the active ones below it.
Corvane::Bounds GetBoundsOfObjectGroup(Corvane::Ref<Corvane::SceneObject> obj);
/// The same for the acceptable ones below it, without its own.
Corvane::Bounds GetBoundsOfFilteredObjectGroup(Corvane::Ref<Corvane::SceneObject> obj);

/// Appends the renderers below an object, of inactive ones too. A name that ends in "_excl" keeps an object's own out,
/// one that ends in "_exclgr" also all below it.
void GetAllAcceptableRenderers(Corvane::Ref<Corvane::SceneObject> parent, std::vector<Corvane::Renderer*>& list);
/// The same behind the parent's own.
std::vector<Corvane::Renderer*> GetAllAcceptableRenderers(Corvane::Ref<Corvane::SceneObject> parent);

/// Scales what is `baseSize` large at the scale 1 until it fits into `targetSize` in the world, and keeps its shape.
void SetSize(Corvane::Ref<Corvane::Transform> objTr, Corvane::Vector3 baseSize, Corvane::Vector3 targetSize);
/// The local scale in depth never gets larger than 1.
void SetScale(Corvane::Ref<Corvane::Transform> objTr, Corvane::Vector3 targetScale, bool scaleIsLocal);
void SetPosition(Corvane::Ref<Corvane::Transform> objTr, Corvane::Vector3 targetPosition, bool positionIsLocal);
/// Without a parent it becomes a root. It isn't turned against the parent.
void SetParent(Corvane::Ref<Corvane::Transform> objTr, Corvane::Ref<Corvane::Transform> parentTr,
               Corvane::Vector3 localPosition, Corvane::Vector3 localScale);
/// To where the parent is, or else where it was in the world.
void SetParent(Corvane::Ref<Corvane::Transform> objTr, Corvane::Ref<Corvane::Transform> parentTr, bool resetToParent);

/// Writes the error line for the exception that is being handled.
void LogFailure(const char* operation);

/// The object's T, which is added if there is none.
template<class T> T* SafeAddComponent(Corvane::Ref<Corvane::SceneObject> gObj) try {
    return &EnsureComponent<T>(*gObj);
} catch (...) {
    LogFailure("SafeAddComponent");
    return nullptr;
}

} // namespace Orvel::ToolKit::CrossPromotion::CrossUtils
