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
    Tweens::Sequence()
        .Append(Tweens::Scale(button, 1.2f, 0.5f))
        .Append(Tweens::Scale(button, 1.0f, 0.5f))
        .SetLoops(-1)
        .SetRealTime();
}

void GameUI::OnEnable() {
    playButton->onClick.Add(this, &GameUI::StartGame);
    playBackgroundButton->onClick.Add(this, &GameUI::ClickPlay);
    pauseButton->onClick.Add(this, &GameUI::PauseGame);
    levelLoader->OnLevelChange.Add(this, &GameUI::ResumeGame);
    if (!crossPromoButton) return;
    crossPromoButton->OnPromoBannerOpened.Add(this, &GameUI::ShowPopup);
    crossPromoButton->OnPromoBannerClosed.Add(this, &GameUI::HidePopup);
}
void GameUI::OnDisable() {
    playButton->onClick.Remove(this, &GameUI::StartGame);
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
    topUI->SetActive(true);
}
void GameUI::HideUI(bool closeCrossPromoBanner) {
    if (crossPromoButton) {
        if (closeCrossPromoBanner) crossPromoButton->CloseBanner(); // first, for that brings the controls back
        crossPromoButton->HideButton();
    }
    pauseButton->Owner().SetActive(false);
    topUI->SetActive(false);
}

void GameUI::StartLevel() { Run(OpenLevel()); }
Routine GameUI::OpenLevel() {
    if (waitingForPlayButton) co_yield Until([this] { return !waitingForPlayButton; });
    if (crossPromoButton) crossPromoButton->LoadNextCrossPromoIcon();
    Play(blindsOpen);
    co_yield MoveBlinds(false);
    if (!gameplayModel->IsPaused()) ShowUI();
}

void GameUI::EndLevel() {
    if (!levelHasEnded) Run(CloseLevel());
}
Routine GameUI::CloseLevel() {
    levelHasEnded = true;
    // They may have opened in this very frame, and their closing would put the banner over the victory screen.
    if (settingsAreOpen) co_yield Until([this] { return !settingsAreOpen; });
    pauseButton->Owner().SetActive(false);
    if (crossPromoButton) crossPromoButton->HideButton();
    input->DropHeldItem();
    input->Enabled = false;
    Play(blindsClosed);
    gameplayModel->SetPaused(true);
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
void GameUI::StartGame() {
    ResumeGame();
    waitingForPlayButton = false;
}

void GameUI::StopGame(Fader& dimmer) {
    HideUI(true);
    input->Enabled = false;
    gameplayModel->SetPaused(true);
    Time().scale = 0;
    dimmer.Fade(true).Forget();
}
void GameUI::ResumeGame() {
    levelHasEnded = false;
    playButton->Owner().SetActive(false);
    ShowUI();
    input->Enabled = true;
    gameplayModel->SetPaused(false);
    Time().scale = 1;
    fader->Fade(false).Forget();
    startFader->Fade(false).Forget();
    Play(clickSound);
}

void GameUI::PauseGame() { Run(ShowSettings()); }
Routine GameUI::ShowSettings() {
    Play(clickSound);
    StopGame(*fader);
    settingsAreOpen = true;
    Template::Vizu::IView* view = nullptr;
    Guarded("settings", [&] { view = &viewFactory->Instantiate(SettingsPopupViewType::SettingsPopup); });
    if (view) {
        SettingsViewOpened();
        Play(clickSound);
        Task<Template::Vizu::ViewResult> shown = view->Show();
        co_yield Until([&] { return !shown.IsRunning(); }); // however it ends
    }
    settingsAreOpen = false;
    HidePopup();
    if (view) SettingsViewClosed();
}

void GameUI::ShowPopup() {
    HideUI(false);
    input->Enabled = false;
    gameplayModel->SetPaused(true);
}
void GameUI::HidePopup() {
    if (levelHasEnded)
        Time().scale = 1; // and the end of the level goes on
    else
        ResumeGame();
}

void GameUI::Play(Ref<AudioClip> sound) { audioManager->PlaySound(sound, AudioGroupName::UI, false); }

} // namespace Orvel::Yumbalo
