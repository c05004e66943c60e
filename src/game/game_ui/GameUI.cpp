/*
 * Leads a level from the closed blinds to the victory screen and holds it in between when
 * something covers it. Two things hold a level: the time scale, and HoldLevel with the input and
 * the model's pause. Wake sets both and ResumeGame lifts both. OpenLevel and CloseLevel are
 * routines that wait until time runs, so a start or an end that comes while time stands is carried
 * out later. levelHasEnded links them: it lets CloseLevel run once per level and keeps a closing
 * popup from resuming a finished one.
 */
#include "game/game_ui/GameUI.h"

#include "game/audio/IAudioManager.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/cross_promo_glue/CrossPromoButton.h"
#include "game/game_ui/Fader.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/IGameplayModel.h"
#include "game/levels/LevelLoader.h"
#include "game/settings/SettingsPopupView.h"
#include "game/views/DefaultViewFactory.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

// The play button and the settings stop time itself. Under another game's banner and at the end of a level it goes on,
// and only the level is held.
static bool TimeRuns() { return Time().scale > 0; }

void GameUI::Construct(IGameplayModel& model, LevelLoader& loader, IAudioManager& audio, DragNDropInput& dragInput,
                       DefaultViewFactory& factory) {
    gameplayModel = &model;
    levelLoader = &loader;
    audioManager = &audio;
    input = &dragInput;
    viewFactory = &factory;
    audioManager->PlayMusic(backgroundMusic);
}

void GameUI::Wake() {
    StopGame(*startFader);
    playButton->Owner().SetActive(true);
    Transform& button = playButton->GetTransform();
    // The pulse needs real time, because StopGame has just set the time scale to 0.
    Tweens::Sequence()
        .Append(Tweens::Scale(button, 1.2f, 0.5f))
        .Append(Tweens::Scale(button, 1.0f, 0.5f))
        .SetLoops(-1)
        .SetRealTime();
}

void GameUI::OnEnable() {
    playButton->onClick.Add(this, &GameUI::ResumeGame);
    playBackgroundButton->onClick.Add(this, &GameUI::ClickPlay);
    pauseButton->onClick.Add(this, &GameUI::PauseGame);
    levelLoader->OnLevelChange.Add(this, &GameUI::ResumeGame);
    if (!crossPromoButton) return;
    crossPromoButton->OnPromoBannerOpened.Add(this, &GameUI::ShowPopup);
    crossPromoButton->OnPromoBannerClosed.Add(this, &GameUI::HidePopup);
}
void GameUI::OnDisable() {
    playButton->onClick.Remove(this, &GameUI::ResumeGame);
    playBackgroundButton->onClick.Remove(this, &GameUI::ClickPlay);
    pauseButton->onClick.Remove(this, &GameUI::PauseGame);
    levelLoader->OnLevelChange.Remove(this, &GameUI::ResumeGame);
    if (!crossPromoButton) return;
    crossPromoButton->OnPromoBannerOpened.Remove(this, &GameUI::ShowPopup);
    crossPromoButton->OnPromoBannerClosed.Remove(this, &GameUI::HidePopup);
}

void GameUI::ShowUI() {
    if (crossPromoButton) crossPromoButton->ShowButton();
    pauseButton->Owner().SetActive(true);
    TopUI->SetActive(true);
}
void GameUI::HideUI(bool closeCrossPromoBanner) {
    if (crossPromoButton) {
        if (closeCrossPromoBanner) crossPromoButton->CloseBanner(); // first, for that brings the controls back
        crossPromoButton->HideButton();
    }
    pauseButton->Owner().SetActive(false);
    TopUI->SetActive(false);
}

void GameUI::StartLevel() {
    levelHasEnded = false;
    Run(OpenLevel());
}
Routine GameUI::OpenLevel() {
    if (!TimeRuns()) co_yield Until(TimeRuns); // the first level waits for the play button
    if (crossPromoButton) crossPromoButton->LoadNextCrossPromoIcon();
    Play(blindsOpen);
    co_yield MoveBlinds(false);
    // The blinds take 1.5 s, in which the settings or a banner may have opened. The controls then
    // stay hidden, and ResumeGame shows them when the popup closes.
    if (!gameplayModel->IsPaused()) ShowUI();
}

void GameUI::EndLevel() {
    // The exchange sets the flag and returns its old value, so a second call finds true and does
    // nothing until StartLevel clears it.
    if (!std::exchange(levelHasEnded, true)) Run(CloseLevel());
}
Routine GameUI::CloseLevel() {
    // The settings may have opened in this very frame, and their closing would put the banner over the victory screen.
    if (!TimeRuns()) co_yield Until(TimeRuns);
    pauseButton->Owner().SetActive(false);
    if (crossPromoButton) crossPromoButton->HideButton();
    input->DropHeldItem();
    // This hold outlasts the routine. It is lifted by ResumeGame, which OnLevelChange calls for
    // the next level.
    HoldLevel(true);
    Play(blindsClosed);
    co_yield MoveBlinds(true);
    fader->Fade(true).Forget();
    HideUI(true);
    audioManager->PlaySound(victoryJingle, AudioGroupName::VictoryJiggle, false);
    victoryScreen->Show().Forget();
}

Task<> GameUI::MoveBlinds(bool close) {
    return Tweens::MoveAnchored(*blinds, {0, close ? 0.0f : 1000.0f}, 1.5f)
        .SetEase(Ease::InOutQuadratic)
        .SetRealTime()
        .Completion();
}

void GameUI::ClickPlay() { playButton->Click(); }

void GameUI::HoldLevel(bool hold) {
    input->Enabled = !hold;
    gameplayModel->SetPaused(hold);
}

void GameUI::StopGame(Fader& dimmer) {
    // Must come first: closing an open banner can lead through HidePopup to ResumeGame, which
    // would undo the hold and the stopped time if they were already set.
    HideUI(true);
    HoldLevel(true);
    Time().scale = 0;
    dimmer.Fade(true).Forget();
}
void GameUI::ResumeGame() {
    playButton->Owner().SetActive(false);
    ShowUI();
    HoldLevel(false);
    Time().scale = 1;
    // Either fader may be the dark one, depending on what stopped the game. One that is already
    // clear returns at once.
    fader->Fade(false).Forget();
    startFader->Fade(false).Forget();
    Play(clickSound);
}

void GameUI::PauseGame() { Run(ShowSettings()); }
Routine GameUI::ShowSettings() {
    Play(clickSound);
    StopGame(*fader);
    Template::Vizu::IView* view = nullptr;
    Guarded("settings", [&] { view = &viewFactory->Instantiate(SettingsPopupViewType::SettingsPopup); });
    if (view) {
        SettingsViewOpened();
        Play(clickSound);
        Task<Template::Vizu::ViewResult> shown = view->Show();
        co_yield Until([&] { return !shown.IsRunning(); }); // however it ends
    }
    // Also reached when no view could be made, since StopGame has already run and the game would
    // otherwise stand still for good. SettingsViewClosed is then left out, just as
    // SettingsViewOpened was.
    HidePopup();
    if (view) SettingsViewClosed();
}

void GameUI::ShowPopup() {
    HideUI(false);
    HoldLevel(true);
}
void GameUI::HidePopup() {
    // A level that ended under a popup gets only its time back, which ends the wait in CloseLevel.
    // ResumeGame would show the controls and set the finished level going again.
    if (levelHasEnded)
        Time().scale = 1; // CloseLevel goes on
    else
        ResumeGame();
}

void GameUI::Play(Ref<AudioClip> sound) { audioManager->PlaySound(sound, AudioGroupName::UI, false); }

} // namespace Orvel::Yumbalo
