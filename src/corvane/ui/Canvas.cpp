/*
 * Fits canvases to the screen or to a camera, and answers questions about how they are nested. The
 * outermost canvas decides on camera and scale, and those inside pass such questions up to it.
 * Arrange runs when a canvas is enabled and in each LateUpdate, and sets its size first and then,
 * through PlaceInWorld, its place, rotation and scale. Enabled canvases are also listed, so that
 * ReturnOverlays can reach them.
 */
#include "corvane/ui/Canvas.h"

#include "corvane/graphics/Enclosure.h"

namespace Corvane {

static Roster<Canvas> canvases;

Canvas* Canvas::Of(const Component& element) { return element.Owner().GetInParents<Canvas>(); }

Canvas* Canvas::Outer() const {
    // Begins at the parent, so that a canvas doesn't find itself.
    const Transform* parent = GetTransform().Parent();
    return parent ? outer.Of(*parent) : nullptr;
}
Canvas& Canvas::Root() {
    Canvas* above = Outer();
    return above ? above->Root() : *this;
}
Canvas& Canvas::SortingRoot() {
    Canvas* above = Outer();
    // Stops at the nearest canvas that sorts for itself, which may be below the root.
    return above && !overrideSorting ? above->SortingRoot() : *this;
}

bool Canvas::IsShown() const {
    const Canvas* above = Outer();
    return IsActiveAndEnabled() && (!above || above->IsShown());
}

Camera* Canvas::ShownBy() const {
    const Canvas& root = Root();
    if (root.space != CanvasSpace::Camera) return nullptr;
    return root.worldCamera ? root.worldCamera.Get() : Camera::Main();
}

Rect Canvas::PixelRect() const {
    const Camera* camera = ShownBy();
    return camera ? camera->PixelRect() : Screen::Area();
}

float Canvas::ScaleFactor() const {
    const Canvas& root = Root();
    if (&root != this) return root.ScaleFactor();
    if (space == CanvasSpace::World) {
        const Camera* camera = worldCamera ? worldCamera.Get() : Camera::Main();
        // Pixels for one unit of the canvas. `orthographicSize` is half the height of the view, so
        // 1080 pixels and a size of 5 give 108 for a unit of the world, and 1.08 at a scale of
        // 0.01.
        return camera ? camera->PixelRect().height / (2 * camera->orthographicSize) * GetTransform().LossyScale().y : 1;
    }
    if (scaleMode == ScaleMode::ConstantPixelSize) return 1;
    Vector2 size = PixelRect().Size();
    Vector2 scale{size.x / referenceSize.x, size.y / referenceSize.y};
    // On 1600 x 1080 with a reference of 800 x 600 the scales are 2 and 1.8. Expand takes 1.8, and
    // the canvas has about 889 x 600 units, never less than the reference; otherwise it takes 2
    // and has 800 x 540, never more.
    return screenMatch == ScreenMatch::Expand ? std::min(scale.x, scale.y) : std::max(scale.x, scale.y);
}

/// Sets only what differs, so that nothing below has to be placed anew in a frame in which nothing has changed.
static void PlaceInWorld(Transform& transform, Vector3 place, Quaternion rotation, float size) {
    Vector3 scale = Vector3::One * size;
    if (const Transform* parent = transform.Parent()) {
        if (parent->ToWorld().HidesPictures()) return;
        // From here on the values are relative to the parent, because the transform stores local
        // ones.
        const Vector3 above = parent->LossyScale();
        place = parent->InverseTransformPoint(place);
        rotation = Inverse(parent->Rotation()) * rotation;
        // Divides the parent's scale out: a size of 1 below a scale of 2 needs 0.5. A flat parent
        // may have a depth of 0, by which nothing can be divided.
        scale = {size / above.x, size / above.y, above.z != 0 ? size / above.z : size};
    }
    if (transform.LocalPosition() != place) transform.SetLocalPosition(place);
    if (transform.LocalRotation() != rotation) transform.SetLocalRotation(rotation);
    if (transform.LocalScale() != scale) transform.SetLocalScale(scale);
}

void Canvas::Arrange() {
    // A canvas in the world stays where it was put, and a nested one follows its outer canvas.
    if (space == CanvasSpace::World || Outer()) return;
    if (const Transform* parent = GetTransform().Parent(); parent && Enclosure::Around(*parent))
        return void(space = CanvasSpace::World); // what is enclosed may neither fill the screen nor a camera
    auto* rect = dynamic_cast<ElementRect*>(&GetTransform());
    if (!rect) throw InvalidOperation(Owner().name + " has no rectangle for its canvas");

    const Camera* camera = ShownBy();
    Vector2 screen = PixelRect().Size();
    if (screen.x <= 0 || screen.y <= 0) return; // a window in the background; its canvas keeps its size
    float scale = ScaleFactor();
    Vector2 size = screen / scale;
    if (rect->Size() != size) rect->SetSize(size);
    // Without a camera a unit of the world is a pixel. On 1920 x 1080 a pivot in the middle goes
    // to (960, 540), which puts the lower left corner at the origin.
    if (!camera) return PlaceInWorld(*rect, screen * rect->Pivot(), {}, scale);

    Vector3 place = camera->ViewportToWorldPoint({rect->Pivot().x, rect->Pivot().y, planeDistance.value_or(0)});
    // Without a distance, the depth that the canvas already has is kept.
    if (!planeDistance) place.z = rect->Position().z;
    // The height of the view, shared out among the units of the canvas: 10 units of the world for
    // 600 give a scale of 1/60.
    PlaceInWorld(*rect, place, camera->GetTransform().Rotation(), 2 * camera->orthographicSize / size.y);
}

void Canvas::ShowThrough(Camera& camera, float distance) {
    space = CanvasSpace::Camera;
    worldCamera = &camera;
    planeDistance = distance;
    // Takes effect at once, without waiting for LateUpdate.
    Arrange();
}

void Canvas::ReturnOverlays() {
    for (Canvas* each : canvases.All()) {
        const auto* rect = dynamic_cast<ElementRect*>(&each->GetTransform());
        // Only an overlay with a parent can be carried off by another transform. One without a
        // rectangle is passed over, as Arrange would throw.
        if (each->space == CanvasSpace::Overlay && rect && rect->Parent()) each->Arrange();
    }
}

void Canvas::OnEnable() {
    canvases.Add(*this);
    Arrange();
}
void Canvas::OnDisable() { canvases.Remove(*this); }
void Canvas::LateUpdate() { Arrange(); }

} // namespace Corvane
