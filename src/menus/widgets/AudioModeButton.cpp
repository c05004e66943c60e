/*
 * Lets many buttons switch one music whose source, first-run flag and start of silence are shared
 * per world. The first button to start without a source loads it, and the first with usable music
 * begins playback, perhaps after a delay. Later touches store the choice, then play or pause.
 */
#include "menus/widgets/AudioModeButton.h"

#include "corvane/audio/AudioSource.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/World.h"
#include "corvane/system/DateTime.h"
#include "corvane/system/Preferences.h"
#include "foundation/threading/CoroutineHelper.h"
#include "media/LoadResource.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

namespace {
struct SharedMusic {
    Ref<AudioSource> source;
    bool isFirstRun = true;
    DateTime silentSince;

    // A missing preference counts as 1, so the music plays until somebody switches it off. Callers
    // check source and clip first.
    bool IsWanted() const { return Preferences::Get(source->clip->name, 1) == 1; }
    /// Goes on from where it was paused.
    void PlayIfWanted() const {
        if (!source || !source->clip || !IsWanted()) return;
        // A paused source resumes here; Play is for one that is still silent afterwards.
        source->Unpause();
        if (!source->IsPlaying()) source->Play();
    }
};
SharedMusic& Music() { return PerWorld<SharedMusic>(); }
} // namespace

bool AudioModeButton::PreparedAudio() const {
    const Ref<AudioSource>& source = Music().source;
    return source && widgetRenderer && source->clip && !source->clip->name.empty();
}

void AudioModeButton::LoadMusic() const {
    const SceneObject* source = uriAudioObject.empty() ? nullptr : LoadResource<SceneObject>(uriAudioObject);
    if (!source) return;
    SceneObject& copy = world->Copy(*source);
    copy.name = "_fvtAuto_" + source->name;
    world->KeepAcrossScenes(copy);
    Music().source = copy.Get<AudioSource>();
}

void AudioModeButton::ShowMode() const {
    const Ref<Sprite>& picture = isOn ? on : off;
    if (auto* flat = dynamic_cast<SpriteRenderer*>(widgetRenderer.Get())) flat->sprite = picture;
    if (auto* mesh = dynamic_cast<MeshRenderer*>(widgetRenderer.Get())) mesh->sprite = picture;
}

void AudioModeButton::DoStart() {
    if (widgetSettings.widget) widgetRenderer = widgetSettings.widget->Get<Renderer>();
    // Once a source is there, the uriAudioObject of later buttons is not looked at.
    if (!Music().source) LoadMusic();
    if (!PreparedAudio()) return;
    isOn = Music().IsWanted();
    ShowMode();

    // Reached only with usable music, so a button without any does not use up the first run.
    if (!std::exchange(Music().isFirstRun, false)) return;
    Music().silentSince = DateTime::UtcNow();
    // The choice is read again when the delay ends, so music switched off meanwhile stays silent.
    if (delayStartAudio > 0.01f)
        Run(CoroutineHelper::WaitThenCallback(delayStartAudio, [] { Music().PlayIfWanted(); }));
    else
        Music().PlayIfWanted();
}

bool AudioModeButton::DoBreakTouch() {
    return App::AppState::instance().IsShowUIView() || App::AppState::instance().lockWidgets;
}

void AudioModeButton::DoTouch() {
    isOn = !isOn;
    if (!PreparedAudio()) return;
    ShowMode();
    SharedMusic& music = Music();
    // Must precede PlayIfWanted, which reads this preference.
    Preferences::Set(music.source->clip->name, int(isOn));
    Preferences::Flush();

    if (isOn) {
        // With the default of 15, music paused for 20 seconds is stopped and begins anew; after
        // 10, or exactly 15, it resumes.
        if (DateTime::UtcNow().SecondsSince(music.silentSince) > pauseTimeWait) music.source->Stop();
        music.PlayIfWanted();
    } else {
        music.source->Pause();
        music.silentSince = DateTime::UtcNow();
    }
}

} // namespace Orvel::ToolKit::StandardMenus
