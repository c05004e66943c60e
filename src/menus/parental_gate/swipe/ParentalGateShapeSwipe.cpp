/*
 * Lets a knob be dragged along a line in the world and tells how far it came. The knob's button
 * begins and ends the drag. In between, Update turns the pointer into a place in this object's
 * plane and SwipePath slides the knob towards it; without a drag the knob falls back. OnEnable
 * builds the path that the rest relies on: the knob's place and the points of the foreground are
 * both worked out from it and from progress.
 */
#include "menus/parental_gate/swipe/ParentalGateShapeSwipe.h"

#include "corvane/math/Interpolate.h"
#include "corvane/scene/World.h"
#include "foundation/scene/CameraExtensions.h"
#include "media/input/InputMT.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ParentalGateShapeSwipe::Wake() {
    Knob->MouseDown.Add(this, [this](ButtonWidget&) { isSwiping = true; });
    Knob->MouseUp.Add(this, [this](ButtonWidget&) { EndDrag(); });
}

void ParentalGateShapeSwipe::OnEnable() {
    SetUpLine(backgroundShape, "Background", 1, BackgroundColor, 0);
    SetUpLine(foregroundShape, "Foreground", ForegroundScale, ForegroundColor, -0.01f);
    // Half the width of the wider of the two lines: a width of 0.4 with a ForegroundScale of 1.5
    // gives 0.3.
    radius = Shape->stroke.widthMultiplier * std::max(1.f, ForegroundScale) / 2;
    progress = 0;
    isSwiping = false;

    const Vector2 pixel = GetPixelSize(TheCamera(), &GetTransform());
    // The longer side of a pixel counts: 0.01 by 0.02 with a DetailSize of 3 gives a resolution of
    // 0.06. A DetailSize of 0 leaves a path of one point, on which progress stays 0.
    path = SwipePath(Shape->positions, Shape->loop, std::max(pixel.x, pixel.y) * DetailSize);
    MoveKnob(path.PlaceAt(0));
    ShowPoints(*backgroundShape, path.Points().size());
    ShowPoints(*foregroundShape, 0);
}

void ParentalGateShapeSwipe::SetUpLine(Ref<LineRenderer>& line, const char* name, float scale, Color color, float z) {
    // Made once; a later enabling finds the line and only copies the look of the Shape again.
    if (!line) line = &world->Create(name, &GetTransform()).Add<LineRenderer>();
    line->Owner().layer = Owner().layer;
    line->GetTransform().SetLocalPosition({0, 0, z});
    line->sortingOrder = Shape->sortingOrder;
    line->useWorldSpace = false;
    line->stroke.widthMultiplier = Shape->stroke.widthMultiplier * scale;
    line->stroke.startColor = line->stroke.endColor = color;
    line->stroke.cornerVertices = Shape->stroke.cornerVertices;
    line->stroke.capVertices = Shape->stroke.capVertices;
}

void ParentalGateShapeSwipe::ShowPoints(LineRenderer& line, std::size_t count) const {
    // Takes room for the whole path at once, so the foreground can grow during a drag without a
    // new allocation.
    line.positions.reserve(path.Points().size());
    line.positions.resize(count);
    for (std::size_t i = 0; i < count; ++i) line.positions[i] = path.Points()[i].place;
}

void ParentalGateShapeSwipe::Enable(bool value) {
    EnableTouch(Knob, value);
    isPaused = !value;
}

void ParentalGateShapeSwipe::Update() {
    if (isPaused) return;
    const std::optional<Vector2> pointer = PointerPlace(); // asking for it may begin or end the drag
    if (!isSwiping) return FallBack();
    // With no place in the plane the knob waits where it is, and the drag goes on.
    if (pointer) Follow(*pointer);
}

/// Where the ray through the pointer meets this object's plane.
std::optional<Vector2> ParentalGateShapeSwipe::PointerPlace() const {
    const Ray ray = TheCamera().ScreenPointToRay(LegacyInput::InputMT::mousePosition());
    const Matrix toLocal = Inverse(GetTransform().ToWorld());
    const Vector3 origin = toLocal.Point(ray.origin), direction = toLocal.Vector(ray.direction);
    // In local space the plane is z = 0, so from z -10 with a direction of z 0.5 it is met at 20.
    const float distance = -origin.z / direction.z;
    // A ray along the plane divides by zero, and a negative distance means that the plane lies
    // behind its origin.
    if (!std::isfinite(distance) || distance < 0) return {};
    return Vector2(origin + direction * distance);
}

void ParentalGateShapeSwipe::Follow(Vector2 pointer) {
    // Each step starts where the last one left the knob, so more of them carry it further in one
    // frame.
    for (int i = 0; i < UpdateIterations; ++i) StepToward(pointer);
    ShowPoints(*foregroundShape, path.CountUpTo(progress));
    if (ReleaseMouseOnSuccess && progress >= 1) EndDrag();
}

void ParentalGateShapeSwipe::StepToward(Vector2 pointer) {
    const Vector2 knob = Knob->GetTransform().LocalPosition();
    const float distance = Distance(pointer, knob), reach = std::max(radius * MaxRange, 0.f);
    // With a reach of 1 and a pointer 4 away, a RangePower of 1 pulls to 1 from the knob, 0.5
    // pulls to 2, and 0 sets no limit. As reach is never negative, distance can't be 0 here.
    if (distance > reach) pointer = Lerp(knob, pointer, std::pow(reach / distance, RangePower));
    const SwipePath::Point reached = path.Slide(progress, pointer, radius);
    progress = reached.progress;
    MoveKnob(reached.place);
}

void ParentalGateShapeSwipe::FallBack() {
    if (ProgressDecay <= 0 || progress >= 1) return;
    // With a ProgressDecay of 0.5 a frame of 0.02 seconds takes 0.01 away, so a whole way back
    // would last 2 seconds.
    progress = Clamp01(progress - ProgressDecay * Time().unscaledDelta);
    MoveKnob(path.PlaceAt(progress));
    ShowPoints(*foregroundShape, path.CountUpTo(progress));
}

void ParentalGateShapeSwipe::MoveKnob(Vector2 place) {
    Transform& knob = Knob->GetTransform();
    knob.SetLocalPosition({place.x, place.y, knob.LocalPosition().z});
}

void ParentalGateShapeSwipe::EndDrag() {
    // The flag falls before the event fires. A drag that ended on arrival is therefore not
    // reported again when the button goes up.
    if (std::exchange(isSwiping, false)) SwipeFinished(progress);
}

void ParentalGateShapeSwipe::OverwriteShape() {
    if (GenerateVertexCount < 2 || !Shape) return;
    Shape->positions.clear();
    for (int i = 0; i < GenerateVertexCount; ++i) {
        // Four corners give 0, 90, 180 and 270 degrees, so the first is (0, radius) and the second
        // (radius, 0).
        const float angle = 360 * DegreesToRadians * float(i) / float(GenerateVertexCount);
        Shape->positions.emplace_back(GenerateRadius * std::sin(angle), GenerateRadius * std::cos(angle));
    }
    // Two corners stay a single stroke; as a loop the path would also run back to the first.
    Shape->loop = GenerateVertexCount > 2;
}

} // namespace Orvel::ToolKit::StandardMenus
