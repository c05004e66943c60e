#pragma once
#include "corvane/audio/AudioClip.h"
#include "game/conveyor/FoodItem.h"

#include <queue>

namespace Orvel::Yumbalo {

class IAudioManager;

/// Keeps the plates that are on no belt right now, switched off. None is ever destroyed.
class FoodPool {
    FIELDS(FoodPool, foodTemplate, pickUpSound, dropSound)
public:
    /// Sees to it that at least so many are idle. New ones are made below `parent`.
    void Initialize(Corvane::Transform& parent, IAudioManager& audioManager, int initialFoodItems);
    /// An idle one, still switched off; a new one if there is none.
    FoodItem& GetFoodItem();
    void ReleaseFoodItem(FoodItem& item);

private:
    FoodItem& Create();

    Corvane::Ref<FoodItem> foodTemplate;
    Corvane::Ref<Corvane::AudioClip> pickUpSound, dropSound;

    Corvane::Ref<Corvane::Transform> parent;
    Corvane::Injected<IAudioManager> audioManager;
    std::queue<Corvane::Ref<FoodItem>> foodPool;
};

} // namespace Orvel::Yumbalo
