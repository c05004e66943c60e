/*
 * Forwards calls on a clip to the sound variation that its two names stand for. Each call looks
 * the variation up anew, first the group and then the clip in it, and nothing is kept between
 * calls. So a PooledAudioClip can be made before its group is loaded and still works after the
 * group was released and loaded again. Play goes through PlayOnTransform with a null transform,
 * while PlayAsync starts the sound itself and then polls it frame by frame.
 */
#include "framework/sound_groups/PooledAudioClip.h"

#include "corvane/core/Waits.h"
#include "corvane/scene/Transform.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static SoundVariation* VariationOf(const PooledAudioClip& clip) {
    const SoundGroup* group = SoundGroup::Find(clip.Group);
    return group ? group->FindVariation(clip.ClipName) : nullptr;
}

// Takes the Ref by value, since the coroutine outlives the call that began it. The Ref is tested
// again each frame before it is used, and a null one ends the wait at once.
static Task<> UntilSilent(Ref<SoundVariation> variation) {
    while (variation && variation->IsPlaying()) co_await NextFrame();
}

void PooledAudioClip::Play(float volumePercentage, std::optional<float> pitch, float delaySoundTime) const {
    PlayOnTransform(nullptr, volumePercentage, pitch, delaySoundTime);
}

// Not a coroutine itself: the sound is started during the call, and only the waiting is left to
// the returned task.
Task<> PooledAudioClip::PlayAsync(float volumePercentage, std::optional<float> pitch, float delaySoundTime) const {
    SoundVariation* variation = VariationOf(*this);
    if (variation) variation->Play({volumePercentage, pitch, delaySoundTime});
    return UntilSilent(variation);
}

void PooledAudioClip::PlayOnTransform(Ref<Transform> transform, float volumePercentage, std::optional<float> pitch,
                                      float delaySoundTime) const {
    if (auto* variation = VariationOf(*this)) variation->Play({volumePercentage, pitch, delaySoundTime, transform});
}

void PooledAudioClip::Stop() const {
    if (auto* variation = VariationOf(*this)) variation->Stop();
}

void PooledAudioClip::Pause() const {
    if (auto* variation = VariationOf(*this)) variation->Pause();
}

void PooledAudioClip::Resume() const {
    if (auto* variation = VariationOf(*this)) variation->Resume();
}

void PooledAudioClip::Fade(float newVolume, float fadeTime, std::function<void()> completionCallback) const {
    if (auto* variation = VariationOf(*this)) variation->FadeTo(newVolume, fadeTime, std::move(completionCallback));
}

void PooledAudioClip::FadeOutAndStop(std::function<void()> actionCallback) const {
    if (auto* variation = VariationOf(*this)) variation->FadeOutAndStop(std::move(actionCallback));
}

// A missing variation and one whose volume is 0 give the same answer, so 0 doesn't tell whether
// the group is loaded.
float PooledAudioClip::Volume() const {
    const SoundVariation* variation = VariationOf(*this);
    return variation ? variation->volume : 0;
}

bool PooledAudioClip::IsPlay() const {
    const SoundVariation* variation = VariationOf(*this);
    return variation && variation->IsPlaying();
}

} // namespace Orvel::Template::Vizu
