/*
 * Draws a line as one flat quad for each stretch between points, with fans of triangles at its
 * corners and ends. Draw measures the whole length first, because width and colour depend on the
 * part of the way covered. Then it walks the points, carrying the last Knot and heading along so
 * that each corner can be filled before the next stretch. A loop ends in a corner at its seam, an
 * open line in caps.
 */
#include "corvane/animation/LineRenderer.h"

#include "corvane/graphics/QuadIndices.h"
#include "corvane/math/Interpolate.h"

#include <numbers>

namespace Corvane {

float Stroke::WidthAt(float along) const {
    return Lerp(startWidth, endWidth, along) * widthCurve.Evaluate(along, 1) * widthMultiplier;
}
Color Stroke::ColorAt(float along) const { return Lerp(startColor, endColor, along) * colorGradient.Evaluate(along); }

namespace {

/// The line where it goes through one of its points.
struct Knot {
    Vector2 place;
    float halfWidth;
    Color32 color;

    // A zero direction gives the centre of the line, which Fan uses as its hub.
    DrawList::Corner Toward(Vector2 direction) const { return {place + direction * halfWidth, {}, color}; }
};

// A quarter turn counter-clockwise: (1, 0) becomes (0, 1).
Vector2 LeftOf(Vector2 direction) { return {-direction.y, direction.x}; }
Vector2 Turned(Vector2 direction, float angle) {
    return direction * std::cos(angle) + LeftOf(direction) * std::sin(angle);
}

struct Pen {
    DrawList& list;
    Matrix space;

    void Stretch(const Knot& from, const Knot& to, Vector2 heading) const {
        const Vector2 left = LeftOf(heading);
        const DrawList::Corner corners[] = {from.Toward(left), to.Toward(left), to.Toward(-left), from.Toward(-left)};
        list.Add(nullptr, space, corners, QuadIndices);
    }
    // Three vertices over a half turn make four triangles of 45 degrees. A negative angle runs
    // clockwise.
    void Fan(const Knot& at, Vector2 from, float angle, int vertices) const {
        static constexpr int triangle[] = {0, 1, 2};
        const float step = angle / float(vertices + 1);
        for (int i = 0; i <= vertices; ++i) {
            const DrawList::Corner corners[] = {at.Toward({}), at.Toward(Turned(from, step * float(i))),
                                                at.Toward(Turned(from, step * float(i + 1)))};
            list.Add(nullptr, space, corners, triangle);
        }
    }
    /// Fills the gap that a turn leaves on its outer side.
    void Corner(const Knot& at, Vector2 before, Vector2 after, int vertices) const {
        // The signed angle between the headings, positive to the left. A left turn opens its gap
        // on the right: from (1, 0) to (0, 1) the fan runs from (0, -1) to (1, 0). Without
        // vertices it is a single triangle that cuts the corner straight.
        const float turn = std::atan2(Dot(LeftOf(before), after), Dot(before, after));
        if (std::abs(turn) > 1e-3f) Fan(at, turn > 0 ? -LeftOf(before) : LeftOf(before), turn, vertices);
    }
    void Cap(const Knot& at, Vector2 outwards, int vertices) const {
        // A half turn from the right edge around the tip to the left one; without vertices the end
        // stays cut off flat.
        if (vertices > 0) Fan(at, -LeftOf(outwards), std::numbers::pi_v<float>, vertices);
    }
};

} // namespace

Bounds LineRenderer::WorldBounds() const {
    if (positions.empty()) return {GetTransform().Position(), {}};
    // Without keys the factor is 1, as in WidthAt.
    float widest = stroke.widthCurve.keys.empty() ? 1 : 0;
    for (const CurveKey& key : stroke.widthCurve.keys) widest = std::max(widest, key.value);
    widest *= std::max(stroke.startWidth, stroke.endWidth) * stroke.widthMultiplier;
    Bounds bounds = Bounds::Around(positions);
    // Widened before the transform, since in local space Draw has the object's matrix scale the
    // width, too.
    bounds.extents += Vector3::One * (widest / 2);
    return useWorldSpace ? bounds : BoundsOf(bounds, GetTransform().ToWorld());
}

void LineRenderer::Draw(DrawList& list) const {
    if (positions.size() < 2) return;
    // Three points make two stretches, or three in a loop, where the modulo in `point` leads back
    // to the first.
    const std::size_t stretches = positions.size() - (loop ? 0 : 1);
    auto point = [&](std::size_t i) -> Vector2 { return positions[i % positions.size()]; };
    float total = 0;
    for (std::size_t i = 0; i < stretches; ++i) total += Distance(point(i), point(i + 1));
    // Avoids dividing by a zero length below, and turns away NaN as well.
    if (!(total > 0)) return;

    const Color tint = FinalColor();
    auto knot = [&](Vector2 place, float way) {
        return Knot{place, stroke.WidthAt(way / total) / 2, stroke.ColorAt(way / total) * tint};
    };
    const Pen pen{list, useWorldSpace ? Matrix() : GetTransform().ToWorld()};
    const Knot first = knot(point(0), 0);
    Knot last = first;
    Vector2 firstHeading, heading;
    float way = 0;
    for (std::size_t i = 1; i <= stretches; ++i) {
        const float length = Distance(last.place, point(i));
        // Repeated points have no heading, and would divide by zero.
        if (length == 0) continue;
        const Vector2 next = (point(i) - last.place) / length;
        // Still 0 until the first stretch that has a length, even if the line starts with repeated
        // points.
        if (way == 0)
            firstHeading = next;
        else
            pen.Corner(last, heading, next, stroke.cornerVertices);
        const Knot reached = knot(point(i), way += length);
        pen.Stretch(last, reached, next);
        last = reached;
        heading = next;
    }
    if (loop) return pen.Corner(last, heading, firstHeading, stroke.cornerVertices);
    // The line's beginning faces backwards, against its first heading.
    pen.Cap(first, -firstHeading, stroke.capVertices);
    pen.Cap(last, heading, stroke.capVertices);
}

} // namespace Corvane
