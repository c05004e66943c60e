#pragma once
#include "corvane/graphics/SpriteRenderer.h"

namespace Orvel::Yumbalo {

class FoodItem;

/// A place for one kind of food, which its picture shows.
class FoodComponent : public Corvane::Component {
    FIELDS(FoodComponent, itemRenderer, isPlaced)
public:
    bool isPlaced = false; // it takes nothing any more

    /// Whether the plate's object is named like the picture, which then gets its full colour.
    bool TrySetComponent(const FoodItem& item);

private:
    Corvane::Ref<Corvane::SpriteRenderer> itemRenderer;
};

} // namespace Orvel::Yumbalo
