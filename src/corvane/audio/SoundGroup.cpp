/*
 * A SoundVariation drives one AudioSource on its own object: Play copies its settings there, and
 * fades then change only that copy. Update moves the object along with what it follows and counts
 * down a delay before the source starts. Enabled groups are kept in a shared list, which Find
 * searches by object name.
 */
#include "corvane/audio/SoundGroup.h"

#include "corvane/core/Clock.h"
#include "corvane/scene/SceneObject.h"

namespace Corvane {

AudioSource& SoundVariation::Source() {
    if (!source) source = &Owner().Add<AudioSource>();
    return *source;
}

void SoundVariation::Play(const Options& options) {
    if (!IsActiveAndEnabled()) return;
    // Stop clears the fade, the delay and what it follows, so it has to come before the new
    // options are taken.
    Stop();
    AudioSource& voice = Source();
    if (const auto* group = Owner().GetInParents<SoundGroup>()) {
        voice.mixer = group->mixer;
        voice.group = group->mixerGroup;
    }
    voice.clip = clip;
    // With 0.8 of its own and 0.5 in the options it begins at 0.4.
    voice.volume = volume * options.volume;
    voice.pitch = options.pitch.value_or(pitch);
    voice.loop = loop;
    voice.spatialBlend = options.follows ? 1 : 0;
    follows = options.follows;
    // It is moved at once, or it would begin at its old place.
    Follow();
    if (options.delay > 0)
        delayLeft = options.delay;
    else
        voice.Play();
}

void SoundVariation::Stop() {
    fade.Kill();
    delayLeft.reset();
    isPaused = false;
    follows = nullptr;
    if (source) source->Stop();
}

void SoundVariation::Pause() {
    isPaused = true;
    if (source) source->Pause();
}

void SoundVariation::Resume() {
    isPaused = false;
    if (source) source->Unpause();
}

void SoundVariation::FadeTo(float newVolume, float seconds, std::function<void()> then) {
    fade.Kill();
    // It starts from the volume of the moment, so a fade that replaces another goes on from where
    // that one was.
    fade = Tweens::Value(this, Source().volume, newVolume, seconds, [this](float now) { Source().volume = now; });
    fade.SetEase(Ease::Linear).SetRealTime().OnComplete(std::move(then));
}

void SoundVariation::FadeOutAndStop(std::function<void()> then) {
    FadeTo(0, fadeOutSeconds, [this, then = std::move(then)] {
        // By the time `then` runs the variation has stopped, so `then` may play it again.
        Stop();
        if (then) then();
    });
}

void SoundVariation::Follow() {
    if (follows) GetTransform().SetPosition(follows->Position());
}

void SoundVariation::Update() {
    Follow();
    // While paused the delay stands still. A delay of 0.1 with frames of 0.04 seconds leaves 0.06,
    // 0.02 and -0.02, so it plays in the third.
    if (!delayLeft || isPaused) return;
    *delayLeft -= Time().unscaledDelta;
    if (*delayLeft > 0) return;
    delayLeft.reset();
    Source().Play();
}

SoundGroup* SoundGroup::Find(std::string_view groupName) {
    for (SoundGroup* group : all)
        if (group->Owner().name == groupName) return group;
    Log(LogLevel::Warning, "There is no sound group \"" + std::string(groupName) + '"');
    return nullptr;
}

std::vector<SoundVariation*> SoundGroup::Variations() const { return Owner().GetAllInChildren<SoundVariation>(); }

SoundVariation* SoundGroup::FindVariation(std::string_view variationName) const {
    SoundVariation* found = nullptr;
    Owner().VisitUntil(Search::ActiveOnly, [&found, &variationName](SceneObject& object) {
        // An object of that name without a variation doesn't end the search.
        return object.name == variationName && (found = object.Get<SoundVariation>());
    });
    return found;
}

} // namespace Corvane
