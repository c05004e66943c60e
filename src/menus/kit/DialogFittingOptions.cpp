/*
 * Places a dialog in front of a camera, once Initialize has stored the dialog and that camera. The
 * mesh variant computes scale and position itself, while the canvas variant leaves a dialog with a
 * canvas alone and otherwise copies the camera's pose. Both take the picture's size from ViewSize,
 * which reckons with an orthographic camera.
 */
#include "menus/kit/DialogFittingOptions.h"

#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

// orthographicSize is half the picture's height: a size of 5 with an aspect of 1.5 gives 15 by 10.
static Vector2 ViewSize(const Camera& camera) { return Vector2{camera.Aspect(), 1} * (2 * camera.orthographicSize); }

static Rect MiddleAndSize(const Component& middle, Vector2 size) {
    const Vector3 place = middle.GetTransform().Position();
    return {place.x, place.y, size.x, size.y};
}

void DialogFittingOptionsBase::Initialize(Transform& dialog, Ref<Camera> shownBy, std::optional<int> layer) {
    transform = &dialog;
    camera = shownBy ? shownBy.Get() : Camera::Main();
    if (layer) SetLayer(*layer);
}

void DialogFittingOptionsBase::SetLayer(int layer) { RecursiveSetLayer(*transform, layer); }

void DialogFittingOptions::Update(float boundsMinZ, bool keepZ) {
    if (!camera || FrameRect.width <= 0 || FrameRect.height <= 0) return;
    const Vector2 view = ViewSize(*camera);
    // The smaller ratio keeps the whole frame visible: a view of 16 by 10 and a frame of 8 by 4
    // give min(2, 2.5) = 2.
    const float scale = std::min(view.x / FrameRect.width, view.y / FrameRect.height);
    const Transform& eye = camera->GetTransform();
    // Taking back the scaled x and y puts the frame's middle, rather than the dialog's origin, on
    // the camera's axis.
    const Vector3 fromEye{-scale * FrameRect.x, -scale * FrameRect.y, camera->nearClip + ZOffset - boundsMinZ};
    Vector3 place = eye.Position() + eye.Rotation() * fromEye;
    if (keepZ) place.z = transform->Position().z;

    Transform* parent = transform->Parent();
    ResetToParent(*transform, nullptr, place, eye.Rotation(), {scale, scale, 1});
    transform->SetParent(parent);
}

void DialogFittingOptionsCanvasUI::Update(float, bool) {
    if (Canvas || !camera) return;
    transform->SetPosition(camera->GetTransform().Position());
    transform->SetRotation(camera->GetTransform().Rotation());
}

Rect DialogFittingOptionsCanvasUI::Bounds() const {
    if (Canvas) return MiddleAndSize(*Canvas, Canvas->PixelRect().Size());
    return camera ? MiddleAndSize(*camera, ViewSize(*camera)) : Rect();
}

} // namespace Orvel::ToolKit::StandardMenus
