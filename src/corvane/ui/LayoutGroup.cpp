#include "corvane/ui/LayoutGroup.h"

#include "corvane/scene/SceneObject.h"

namespace Corvane {

static Roster<LayoutGroup> groups;

void LayoutGroup::OnEnable() {
    groups.Add(*this);
    MarkForRebuild();
}
void LayoutGroup::OnDisable() { groups.Remove(*this); }

void LayoutGroup::ArrangeAll() {
    for (LayoutGroup* group : groups.All()) group->Arrange();
}

void LayoutGroup::Arrange() {
    auto* own = dynamic_cast<ElementRect*>(&GetTransform());
    if (!own) return;
    FindPlaces(*own);
    if (places == placed) return;
    for (const Place& place : places) place.element->SetLocalPosition(place.position);
    std::swap(places, placed);
}

void LayoutGroup::FindPlaces(ElementRect& own) {
    places.clear();
    float length = -spacing;
    for (Transform* child : own.Children()) {
        auto* element = dynamic_cast<ElementRect*>(child);
        if (!element || !element->Owner().IsActive()) continue;
        places.push_back({element, {}});
        length += spacing + (vertical ? element->Size().y : element->Size().x);
    }

    Rect room = own.GetRect();
    room.x += float(padding.left);
    room.y += float(padding.bottom);
    room.width -= float(padding.left + padding.right);
    room.height -= float(padding.bottom + padding.top);
    float x = room.x + (room.width - length) * alignment.x;
    float top = room.y + (room.height - length) * alignment.y + length;
    for (Place& place : places) {
        Vector2 size = place.element->Size(), corner;
        if (vertical) {
            corner = {room.x + (room.width - size.x) * alignment.x, top - size.y};
            top -= size.y + spacing;
        } else {
            corner = {x, room.y + (room.height - size.y) * alignment.y};
            x += size.x + spacing;
        }
        place.position = corner + size * place.element->Pivot();
    }
}

} // namespace Corvane
