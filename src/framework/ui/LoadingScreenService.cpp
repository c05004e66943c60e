/*
 * Moves the shown progress with a single reusable tween, while realProgress holds the last report.
 * Show starts a slow creep, UpdateProgress restarts the tween towards the former report, and
 * CheckCompletion, called whenever a run ends, either creeps on to the latest report or hides a
 * full screen.
 */
#include "framework/ui/LoadingScreenService.h"

#include "framework/extensions/FloatExtensions.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

constexpr float FullProgress = 1, Tolerance = 0.01f;

static bool IsComplete(float progress) { return Equal(progress, FullProgress, Tolerance); }

bool LoadingScreenService::IsShowingNow() const { return loadingScreen && !IsComplete(ShownProgress()); }

Task<Ref<ILoadingScreen>> LoadingScreenService::Show(Ref<Transform> parent, bool autoHide, float startProgress) {
    realProgress = startProgress;
    const Ref<ILoadingScreen> screen = co_await factory.Create(parent);
    // A full screen shown without autoHide is left alone: its caller still has to hide it.
    if (loadingScreen && (hideAfterComplete || IsShowingNow())) loadingScreen->Hide(); // nobody else would
    loadingScreen = screen;
    hideAfterComplete = autoHide;
    realProgress = startProgress; // the former screen may have ended meanwhile
    BeginSimulation();
    // realProgress equals startProgress already, so this hurries straight to it: with the default
    // settings, 0.5 takes 0.5 * 10 = 5 seconds from 0.
    if (startProgress > 0) UpdateProgress(startProgress);
    co_return screen;
}

void LoadingScreenService::BeginSimulation() {
    auto show = [this](float progress) {
        if (loadingScreen) loadingScreen->SetProgress(progress);
    };
    const float target = settings->MaxSimulateProgress;
    progressTween.Kill();
    progressTween = Tweens::Value(this, ShownProgress(), target, target * settings->MaxLoadDuration, show);
    progressTween.SetRealTime().SetReusable().OnComplete([this] { CheckCompletion(); });
}

void LoadingScreenService::UpdateProgress(float progress) {
    if (!IsShowingNow() || std::isnan(progress)) return;
    // With the defaults, 0.3 shown and 0.5 reported before, a report of 0.8 runs to 0.5 in 0.2 *
    // 10 = 2 seconds, then creeps to 0.8 in 0.3 * 120 = 36.
    const float previousProgress = std::exchange(realProgress, progress);
    if (progress > FullProgress || IsComplete(progress))
        TweenTo(FullProgress, settings->MinLoadDuration);
    else
        TweenTo(previousProgress, settings->FastLoadDuration);
}

void LoadingScreenService::TweenTo(float target, float secondsPerUnit) {
    const float from = ShownProgress(), to = std::min(target, FullProgress);
    // A target behind the shown progress leaves the present run going, so the bar never moves
    // back.
    if (to >= from) progressTween.Restart(from, to, (to - from) * secondsPerUnit);
}

void LoadingScreenService::CheckCompletion() {
    if (IsShowingNow())
        TweenTo(realProgress, settings->MaxLoadDuration);
    else if (hideAfterComplete)
        HideLoadingScreen();
}

void LoadingScreenService::HideLoadingScreen() {
    if (Ref screen = std::exchange(loadingScreen, nullptr)) screen->Hide();
    progressTween.Kill();
    hideAfterComplete = false;
    realProgress = 0;
}

} // namespace Orvel::Template::Vizu
