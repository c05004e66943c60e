/*
 * Measures buttons on the screen and tells where a step may go from them. Measure joins the boxes
 * of all renderers in a tree into an optional one, which stays empty if there are none; both forms
 * of CalcBounds then fall back to the point where the object stands. Only the member form stores
 * its result, for later readers of bounds.
 */
#include "media/input/InputMTButton.h"

#include "corvane/graphics/Renderer.h"
#include "media/input/InputMTMenu.h"

#include <algorithm>

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

static void Include(std::optional<Bounds>& total, Bounds box) {
    // The first box is taken as it is, since joining it to an empty one would stretch it to where
    // that lies.
    if (total)
        total->Encapsulate(box);
    else
        total = box;
}

static Matrix ToScreen(const Camera* camera) { return camera ? camera->WorldToScreen() : Matrix(); }

static void Measure(const SceneObject& object, const Matrix& toScreen, std::optional<Bounds>& total) {
    // A switched-off object hides its children, too, whereas a disabled renderer leaves them to be
    // measured.
    if (!object.IsSwitchedOn()) return;
    if (auto* renderer = object.Get<Renderer>(); renderer && renderer->enabled)
        Include(total, BoundsOf(renderer->WorldBounds(), toScreen));
    for (const Transform* child : object.GetTransform().Children()) Measure(child->Owner(), toScreen, total);
}

static Bounds PointOf(const SceneObject& object, const Matrix& toScreen) {
    return {toScreen.Point(object.GetTransform().Position()), {}};
}

InputMTMenu* InputMTButton::Menu() const { return Owner().GetInParents<InputMTMenu>(); }

bool InputMTButton::CanConnect(const Target& other, bool canGoX, bool canGoY) const {
    auto allows = [&](const std::vector<Target>& list) { return list.empty() || std::ranges::count(list, other) > 0; };
    // If HorizontalConnections holds only B and VerticalConnections is empty, C can't be reached
    // sideways, but it can when canGoY is set.
    return !other || (canGoX && allows(HorizontalConnections)) || (canGoY && allows(VerticalConnections));
}

Ref<SceneObject> InputMTButton::GetTransition(int moveX, int moveY) const {
    // A step of (-1, 1) gets TransitionLeft even if that is null; TransitionUp isn't tried then.
    if (moveX) return moveX < 0 ? TransitionLeft : TransitionRight;
    if (moveY) return moveY < 0 ? TransitionDown : TransitionUp;
    return nullptr;
}

bool InputMTButton::CalcBounds() {
    const Matrix toScreen = ToScreen(OwnerCamera ? OwnerCamera.Get() : Camera::Main());
    std::optional<Bounds> found;
    Measure(BoundsObject ? *BoundsObject : Owner(), toScreen, found);
    bounds = found.value_or(PointOf(Owner(), toScreen));
    return hasBounds = found.has_value();
}

void InputMTButton::UpdateBounds(std::optional<Bounds>& total) {
    // The mere point of a button without renderers must not widen the total.
    if (CalcBounds()) Include(total, bounds);
}

Bounds InputMTButton::CalcBounds(const Target& object) {
    if (!object) return {};
    const Matrix toScreen = ToScreen(Camera::Main());
    std::optional<Bounds> found;
    Measure(*object, toScreen, found);
    return found.value_or(PointOf(*object, toScreen));
}

} // namespace Orvel::ToolKit::LegacyInput
