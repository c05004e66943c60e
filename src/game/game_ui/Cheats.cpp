/*
 * Built only with ORVEL_CHEATS: panels for belt speeds, level choice and progress, and a click
 * that ends the level. The panels add their handlers in OnEnable and remove the same ones in
 * OnDisable. For the belts the sliders hold the values: a change updates its label, then both
 * belts are set from both sliders.
 */
#ifdef ORVEL_CHEATS
#include "game/game_ui/Cheats.h"

#include "corvane/scene/SceneObject.h"
#include "corvane/system/Format.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/LevelLoader.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

static void Toggle(SceneObject& panel) { panel.SetActive(!panel.IsSwitchedOn()); }

void CheatConveyorSpeed::OnEnable() {
    cheatButton->onClick.Add(this, &CheatConveyorSpeed::ToggleConveyorOptions);
    topConveyorSpeed->onValueChanged.Add(this, &CheatConveyorSpeed::UpdateSpeedTop);
    bottomConveyorSpeed->onValueChanged.Add(this, &CheatConveyorSpeed::UpdateSpeedBottom);
}
// Mirrors OnEnable line by line; a handler left in place would be added a second time at the next
// enabling.
void CheatConveyorSpeed::OnDisable() {
    cheatButton->onClick.Remove(this, &CheatConveyorSpeed::ToggleConveyorOptions);
    topConveyorSpeed->onValueChanged.Remove(this, &CheatConveyorSpeed::UpdateSpeedTop);
    bottomConveyorSpeed->onValueChanged.Remove(this, &CheatConveyorSpeed::UpdateSpeedBottom);
}

void CheatConveyorSpeed::ToggleConveyorOptions() {
    Toggle(*cheatOptions);
    const float top = conveyors->TopLine().ConveyorSpeed(), bottom = conveyors->BottomLine().ConveyorSpeed();
    topConveyorSpeed->SetValue(top); // this already sets both belts, so both speeds were read before
    // With belts at 2 and 3 and this slider still at 1, the line above has just set the bottom
    // belt to 1; this brings it back to 3.
    bottomConveyorSpeed->SetValue(bottom);
}

void CheatConveyorSpeed::UpdateSpeedTop(float speed) {
    // The label is rounded, the belt is not: 2.34 reads 2.3.
    topLineSpeed->SetText(Format("{0:F1}", speed));
    ApplyConveyorSpeed();
}
void CheatConveyorSpeed::UpdateSpeedBottom(float speed) {
    bottomLineSpeed->SetText(Format("{0:F1}", speed));
    ApplyConveyorSpeed();
}
// Writes both belts whichever slider moved, so the other slider must already show its belt's
// speed. ToggleConveyorOptions sees to that.
void CheatConveyorSpeed::ApplyConveyorSpeed() {
    conveyors->TopLine().ChangeConveyorSpeed(topConveyorSpeed->Value());
    conveyors->BottomLine().ChangeConveyorSpeed(bottomConveyorSpeed->Value());
}

void CheatLevelSelect::Construct(LevelLoader& loader, GameStatisticsModel& statistics) {
    levelLoader = &loader;
    model = &statistics;
}

void CheatLevelSelect::OnEnable() {
    cheatButton->onClick.Add(this, &CheatLevelSelect::ToggleLevelOptions);
    levelSelector->onValueChanged.Add(this, &CheatLevelSelect::ChangeLevelNumber);
    loadLevel->onClick.Add(this, &CheatLevelSelect::LoadLevel);
}
void CheatLevelSelect::OnDisable() {
    cheatButton->onClick.Remove(this, &CheatLevelSelect::ToggleLevelOptions);
    levelSelector->onValueChanged.Remove(this, &CheatLevelSelect::ChangeLevelNumber);
    loadLevel->onClick.Remove(this, &CheatLevelSelect::LoadLevel);
}

// The slider returns to the current level at each toggle, so a number chosen but not loaded is
// dropped.
void CheatLevelSelect::ToggleLevelOptions() {
    levelSelector->SetValue(float(model->currentLevel));
    Toggle(*levelOptions);
}
void CheatLevelSelect::ChangeLevelNumber(float number) { levelNumber->SetText(Format("{0}", number)); }
// The loader gets one less than the slider's number: 5 becomes 4.
void CheatLevelSelect::LoadLevel() { levelLoader->LoadLevel(int(levelSelector->Value()) - 1); }

void CheatResetProgress::OnEnable() { cheatButton->onClick.Add(this, &CheatResetProgress::ResetProgress); }
void CheatResetProgress::OnDisable() { cheatButton->onClick.Remove(this, &CheatResetProgress::ResetProgress); }
void CheatResetProgress::ResetProgress() { statisticsModel->ResetProgress(); }

void SkipLevel::Construct(Ref<GameUI> ui) { gameUI = ui; }
// Goes straight to the interface, whereas CustomerController calls FinishLevel on the statistics
// first.
void SkipLevel::OnPointerClick(const PointerEvent&) { gameUI->EndLevel(); }

} // namespace Orvel::Yumbalo
#endif
