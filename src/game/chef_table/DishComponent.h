#pragma once
#include "corvane/graphics/SpriteRenderer.h"

namespace Orvel::Yumbalo {

class FoodItem;

/// A place on a chef's dish for one kind of food, which it shows palely until it is there.
class DishComponent : public Corvane::Component {
    FIELDS(DishComponent, renderer)
public:
    bool IsAdded = false;

    /// Whether it took the food: the kind that it is for, and once only.
    bool TryToSetFoodItem(const FoodItem& item);
    Corvane::Sprite& ArtSprite() const { return *renderer->sprite; }
    const std::string& ComponentName() const { return ArtSprite().name; }

private:
    Corvane::Ref<Corvane::SpriteRenderer> renderer;
};

} // namespace Orvel::Yumbalo
