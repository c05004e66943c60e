/*
 * Finds what lies under a pixel by asking overlay colliders first and then the cameras from the
 * last in the list to the first. Within one camera, the nearest box hit and the nearest flat hit
 * compete, and the settings decide between them.
 */
#include "media/input/RaycastUtility.h"

#include "corvane/input/Input.h"
#include "corvane/input/PointerEvents.h"
#include "corvane/physics/Physics.h"

#include <algorithm>

namespace Orvel::ToolKit::LegacyInput::Internal::RaycastUtility {

using namespace Corvane;
using Preference = InputMT::RaycastPreference;

// Looks at the mouse and all fingers, not just at the pixel asked for: one finger on the interface
// blocks the raycast for another.
static bool IsAnyOverInterface() {
    return PointerEvents::IsOverInterface(Input::MousePosition()) ||
           std::ranges::any_of(Input::Touches(), PointerEvents::IsOverInterface, &Touch::position);
}

static Ref<Collider> Cast(const Camera& camera, Vector2 screenPosition, Preference preference) {
    const Ray ray = camera.ScreenPointToRay(screenPosition);
    const RaycastHit box = Physics::FirstBox(ray, camera.cullingMask, &camera);
    const RaycastHit flat = Physics::FirstFlat(ray, camera.cullingMask, &camera);
    // The preference matters only when both kinds were hit; if neither was, this returns null.
    if (!box.collider) return flat.collider;
    if (!flat.collider || preference == Preference::Collider3D) return box.collider;
    return preference == Preference::Collider2D || flat.IsBefore(box) ? flat.collider : box.collider;
}

SceneObject* Raycast(Vector2 screenPosition, const InputMT::Settings& settings) {
    if (settings.IsCheckTouchOverUI && IsAnyOverInterface()) return nullptr;
    if (Collider* onScreen = Physics::TopmostOnScreen(screenPosition)) return &onScreen->Owner();
    const std::vector<Camera*>& cameras = Camera::All();
    for (auto each = cameras.rbegin(); each != cameras.rend(); ++each) {
        const Camera& camera = **each;
        // A camera whose picture doesn't cover the pixel is skipped before its clear mode counts,
        // so it hides nothing there.
        if (!camera.PixelRect().Contains(screenPosition)) continue;
        if (Ref<Collider> hit = Cast(camera, screenPosition, settings.raycastPreference)) return &hit->Owner();
        if (camera.clearMode == ClearMode::Color) break;
    }
    return nullptr;
}

} // namespace Orvel::ToolKit::LegacyInput::Internal::RaycastUtility
