/*
 * Keeps a roster of the enabled groups and, in the layout step, has each work out places for its
 * active children through the subclass's FindPlaces. Elements are moved only when the outcome
 * differs from the one applied last.
 */
#include "corvane/ui/ElementLayout.h"

#include "corvane/scene/SceneObject.h"
#include "corvane/scene/TimeAllowance.h"

namespace Corvane {

static Roster<ElementLayout> groups;

void ElementLayout::OnEnable() {
    groups.Add(*this);
    MarkForRebuild();
}
void ElementLayout::OnDisable() { groups.Remove(*this); }

void ElementLayout::ArrangeAll() {
    const TimeAllowance::Round round;
    for (ElementLayout* group : groups.All()) {
        TimeAllowance::Begin(group->Allowance());
        group->Arrange();
    }
}

static Rect Inside(Rect outer, Padding padding) {
    return Rect::Between(outer.Min() + Vector2(float(padding.left), float(padding.bottom)),
                         outer.Max() - Vector2(float(padding.right), float(padding.top)));
}

void ElementLayout::Arrange() {
    auto* own = dynamic_cast<ElementRect*>(&GetTransform());
    if (!own) return;
    wanted.clear();
    for (Transform* child : own->Children())
        if (auto* element = dynamic_cast<ElementRect*>(child); element && element->Owner().IsActive())
            wanted.push_back({element, {}});
    if (!wanted.empty()) FindPlaces(wanted, Inside(own->GetRect(), padding));

    // Compares with the places given last time, not with where the elements are now, so one that
    // has been moved since stays there. MarkForRebuild empties `placed` to get past this.
    if (wanted == placed) return;
    for (const Place& place : wanted) place.element->SetLocalPosition(place.position);
    // Swapping keeps the memory of both lists for the next frame; `wanted` is cleared before its
    // next use.
    std::swap(wanted, placed);
}

} // namespace Corvane
