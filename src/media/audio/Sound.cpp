/*
 * Plays one clip on one audio source. Stopped, paused or playing isn't stored but read from the
 * source's play flag and sample position, which is why SetPaused and SetTime shift positions that
 * lie at an end. Update() moves the fade on and then sends volume and mute to the source.
 * Destroy() lets go of the source, and the setters then do nothing.
 */
#include "media/audio/Sound.h"

#include "corvane/scene/World.h"
#include "media/LoadResource.h"
#include "media/audio/Group.h"

#include <cmath>

namespace Orvel::ToolKit::Audio {

using namespace Corvane;

// A clip of 3 seconds that shall take 2 gets 3 / 2 = 1.5; 0 seconds divide to infinity, which
// gives 1.
float PitchToLast(float length, float seconds) {
    if (length <= 0) return seconds < 0 ? -1 : 1;
    const float pitch = length / seconds;
    return std::isfinite(pitch) ? pitch : 1;
}

AudioClip* Sound::Click() { return LoadResource<AudioClip>(PathToClickAudio); }

bool Sound::Stopped() const {
    if (!Clip()) return true;
    return !source->IsPlaying() && (source->SamplePosition() <= 0 || source->SamplePosition() >= Clip()->Length());
}

void Sound::SetPaused(bool paused) {
    if (!Clip() || paused == Paused()) return;
    if (paused) {
        source->Pause();
        if (source->SamplePosition() == 0) source->SetSamplePosition(1); // at 0 it would count as stopped
        return;
    }
    // Paused() is also true of a sound that has ended, so the position may be Length() here, one
    // past the last sample.
    if (source->SamplePosition() >= Clip()->Length()) source->SetSamplePosition(Clip()->Length() - 1);
    source->Unpause();
}

float Sound::Time() const { return Length() > 0 ? float(source->SamplePosition()) / float(Clip()->Rate()) : 0; }

void Sound::SetTime(float seconds) {
    if (Length() <= 0) return;
    const double first = !IsPlaying() && !Stopped() ? 1 : 0; // one that is paused mustn't come to count as stopped
    // Clamped as a double, since the cast to int is undefined for values out of its range. At
    // 44100 samples a second, 5 seconds in a clip of 88200 samples give 220500, cut to 88199.
    const double position = std::fmax(double(seconds) * Clip()->Rate(), first);
    source->SetSamplePosition(int(std::fmin(position, Clip()->Length() - 1)));
}

void Sound::SetLoop(bool loop) {
    if (source) source->loop = loop;
}

void Sound::SetPitch(float pitch) {
    if (source) source->pitch = pitch;
}

float Sound::PlayLength() const { return Pitch() == 0 ? INFINITY : Length() / Pitch(); }

void Sound::SetPlayLength(float seconds) { SetPitch(PitchToLast(Length(), seconds)); }

void Sound::SetVolume(float newVolume) {
    volume = newVolume;
    Update();
}

void Sound::Update() {
    if (!source) return;
    // Destroy() empties source, so the lines below mustn't run after it.
    if (!fade.Update(volume)) return Destroy();
    source->volume = volume * (group ? group->Volume() : 1);
    source->mute = group && !group->Enabled();
    source->Apply();
}

void Sound::Destroy(float time) {
    if (!source) return;
    if (time <= 0) source->enabled = false; // silent now, not only at the end of the frame
    // source is emptied first, so Stopped() holds at once and a second call does nothing. With a
    // time above 0 the volume stays as last applied, because Update() no longer reaches the
    // source.
    world->Destroy(std::exchange(source, nullptr).Get(), time);
}

} // namespace Orvel::ToolKit::Audio
