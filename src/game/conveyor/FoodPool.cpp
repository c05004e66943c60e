/*
 * Lends out plates and takes them back, making a new one only when none is idle. Initialize must
 * come before GetFoodItem, since a new plate needs the parent and the audio manager.
 */
#include "game/conveyor/FoodPool.h"

#include "corvane/scene/World.h"
#include "framework/help_hand/HelpHand.h"
#include "game/audio/IAudioManager.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void FoodPool::Initialize(Transform& newParent, IAudioManager& newAudioManager, int initialFoodItems) {
    parent = &newParent;
    audioManager = &newAudioManager;
    while (int(foodPool.size()) < initialFoodItems) foodPool.push(&Create());
}

FoodItem& FoodPool::GetFoodItem() {
    if (foodPool.empty()) return Create();
    FoodItem& item = *foodPool.front();
    foodPool.pop();
    return item;
}

void FoodPool::ReleaseFoodItem(FoodItem& item) {
    // Switching it off also ends a drag or jump, through the plate's OnDisable.
    item.Owner().SetActive(false);
    if (auto* hand = item.Owner().GetInChildren<Template::Vizu::HelpHand>(Search::InactiveToo)) hand->Hide();
    // Goes to the back of the queue, so the plate that has been idle longest is used next.
    foodPool.push(&item);
}

FoodItem& FoodPool::Create() {
    SceneObject& made = world->Copy(foodTemplate->Owner(), &*parent, [](SceneObject& copy) { copy.SetActive(false); });
    FoodItem& item = *made.Get<FoodItem>();
    // Added once per plate, as it outlasts every ride. It keeps the audio manager of that moment;
    // a later Initialize doesn't change it.
    item.OnPickUp.Add(&item, [audio = audioManager, up = pickUpSound, down = dropSound](bool pickedUp) {
        audio->PlaySound(pickedUp ? up : down, AudioGroupName::UI, false);
    });
    return item;
}

} // namespace Orvel::Yumbalo
