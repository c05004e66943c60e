/*
 * Keeps the enabled cameras in drawing order and converts positions between world, screen and
 * viewport. OnEnable and OnDisable maintain one shared list, and All puts it in order when asked,
 * so Main finds the first to draw among those with the tag. The conversions rest on PixelRect and
 * WorldToScreen: the ways back invert that matrix, and viewport positions go through pixels.
 */
#include "corvane/graphics/Camera.h"

#include "corvane/graphics/Renderer.h"

#include <algorithm>
#include <compare>

namespace Corvane {

static std::vector<Camera*> cameras;

const std::vector<Camera*>& Camera::All() {
    auto drawsBefore = [](const Camera* a, const Camera* b) {
        auto depth = std::weak_order(a->depth, b->depth);
        // Equal depths fall back to the order of the tree. weak_order gives even NaN a fixed rank;
        // with a plain < the sort might have no valid order to work with.
        return depth != 0 ? depth < 0 : a->GetTransform().TreeOrder() < b->GetTransform().TreeOrder();
    };
    if (!std::ranges::is_sorted(cameras, drawsBefore)) std::ranges::sort(cameras, drawsBefore);
    return cameras;
}

Camera* Camera::Main() {
    for (Camera* each : All())
        if (each->Owner().tag == "MainCamera") return each;
    return nullptr;
}

Camera& Camera::RequireMain() {
    if (Camera* main = Main()) return *main;
    throw NullReference("there is no main camera: no active one has the tag \"MainCamera\"");
}

void Camera::OnEnable() { cameras.push_back(this); }
void Camera::OnDisable() { std::erase(cameras, this); }

Rect Camera::PixelRect() const {
    Vector2 screen = Screen::Size();
    return Rect::Between(rect.Min() * screen, rect.Max() * screen);
}

float Camera::Aspect() const {
    Rect pixels = PixelRect();
    return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

Bounds Camera::View() const {
    constexpr float allDepths = 1e6f;
    Vector2 half{orthographicSize * Aspect(), orthographicSize};
    const Transform& transform = GetTransform();
    Bounds view =
        BoundsOf(Rect::Between(-half, half), Matrix::Of(transform.Position(), transform.Rotation(), Vector3::One));
    // The rotated rectangle has little or no depth of its own, so a huge one replaces it and
    // overlap is decided by x and y.
    view.extents.z = allDepths;
    return view;
}

Matrix Camera::WorldToScreen() const {
    Rect pixels = PixelRect();
    // orthographicSize is half the height: 600 pixels at a size of 5 give 600 / 10 = 60 pixels for
    // a unit, on both axes.
    float scale = pixels.height / (2 * orthographicSize);
    Matrix toScreen{{scale, 0, 0}, {0, scale, 0}, {0, 0, 1}, Vector2(pixels.Center())};
    const Transform& transform = GetTransform();
    return toScreen * Inverse(Matrix::Of(transform.Position(), transform.Rotation(), Vector3::One));
}

Vector3 Camera::WorldToScreenPoint(Vector3 world) const { return WorldToScreen().Point(world); }
Vector3 Camera::ScreenToWorldPoint(Vector3 screen) const { return Inverse(WorldToScreen()).Point(screen); }

Vector3 Camera::ViewportToWorldPoint(Vector3 viewport) const {
    Rect pixels = PixelRect();
    Vector2 screen = pixels.Min() + Vector2(viewport) * pixels.Size();
    return ScreenToWorldPoint({screen.x, screen.y, viewport.z});
}
Vector3 Camera::WorldToViewportPoint(Vector3 world) const {
    Rect pixels = PixelRect();
    Vector3 screen = WorldToScreenPoint(world);
    return {(screen.x - pixels.x) / pixels.width, (screen.y - pixels.y) / pixels.height, screen.z};
}

Ray Camera::ScreenPointToRay(Vector2 screen) const {
    return {ScreenToWorldPoint({screen.x, screen.y, nearClip}), GetTransform().Rotation() * Vector3(0, 0, 1)};
}

} // namespace Corvane
