/*
 * Sets the belts up for a level and keeps their sound in step with time. Construct must come
 * first, as it brings the model and the audio manager that the other methods use.
 */
#include "game/conveyor/ConveyorManager.h"

#include "corvane/core/Clock.h"
#include "game/ScreenSizeUtility.h"
#include "game/audio/IAudioManager.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void ConveyorManager::Construct(IGameplayModel& model, IAudioManager& audio) {
    gameplayModel = &model;
    audioManager = &audio;
    if (!ScreenSizeUtility::IsSlimScreen()) return;
    GetTransform().SetLocalScale(Vector3::One * ScreenSizeUtility::SlimSizeScaleMultiplier);
    // Counts from the present position, so a second Construct would lower it again.
    GetTransform().SetLocalPosition(GetTransform().LocalPosition() - Vector3(0, slimOffset));
}

void ConveyorManager::ConfigureConveyors() {
    const bool two = gameplayModel->ConveyorConfig().twoConveyorMode;
    topPartTwoLines->SetActive(two);
    topPartOneLine->SetActive(!two);
    topLine->Owner().SetActive(two);
    // Both belts, even if only one goes on: otherwise the dishes of a top belt that drops out
    // would stay registered with the model.
    for (const auto& line : {topLine, bottomLine}) line->FoodLine().ReleaseAll(); // before any tells of new dishes
    if (two) topLine->Initialize(*gameplayModel, *audioManager, true);
    bottomLine->Initialize(*gameplayModel, *audioManager, false);
}

void ConveyorManager::Update() {
    const bool runs = !gameplayModel->IsPaused() && Time().scale > 0;
    // Only a change between running and standing reaches the audio manager.
    if (runs == audioIsPlaying) return;
    audioIsPlaying = runs;
    if (runs)
        audioManager->PlaySound(conveyorSound, AudioGroupName::Loop, false);
    else
        audioManager->StopLevelSounds();
}

} // namespace Orvel::Yumbalo
