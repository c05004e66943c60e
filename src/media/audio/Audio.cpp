/*
 * Turns plain calls into work for the AudioController's named groups. Playing picks a group and a
 * pitch and leaves the rest to Group::Play; finding and aborting walk through the sounds of all
 * groups. The click is the one sound remembered here, once per world.
 */
#include "media/audio/Audio.h"

#include "media/LoadResource.h"
#include "media/audio/AudioController.h"

namespace Orvel::ToolKit::Audio {

using namespace Corvane;

SoundPtr PlaySound(Ref<AudioClip> clip, float volume, float speed, bool speedIsTime, bool loop,
                   std::optional<float> timeStart, const std::string& groupName) {
    // Group::Play checks the clip as well, but its length may be read before that.
    if (!clip) return nullptr;
    Group& group = AudioController::GetGroup(groupName.empty() ? GroupNameSound : groupName);
    // A clip of 4 seconds that shall take 2 needs a pitch of 2.
    const float pitch = speedIsTime ? PitchToLast(float(clip->Seconds()), speed) : speed;
    SoundPtr sound = group.Play(clip, nullptr, 0, pitch, loop, false, volume);
    if (sound && timeStart) sound->SetTime(*timeStart);
    return sound;
}

SoundPtr PlaySound(const std::string& clipPath, float volume, float speed, bool speedIsTime, bool loop,
                   std::optional<float> timeStart, const std::string& groupName) {
    return PlaySound(LoadResource<AudioClip>("Sounds/" + clipPath), volume, speed, speedIsTime, loop, timeStart,
                     groupName);
}

SoundPtr& ClickSound() {
    // PerWorld keeps one value for each type, so a type of its own keeps the click apart from any
    // other SoundPtr stored that way.
    struct Click {
        SoundPtr sound;
    };
    return PerWorld<Click>().sound;
}

void PlayClick(float volume) {
    SoundPtr& click = ClickSound();
    // A silent or paused click would otherwise hold back the next one without being heard.
    if (click && (click->Volume() <= 0 || click->Paused())) click->Destroy();
    if (!click || click->Stopped()) click = PlaySound(Sound::Click(), volume);
}

// Takes one step of the walk, so nothing behind the first match is looked at. Groups come in the
// order of their making, so this needn't be the oldest match of all.
static SoundPtr First(const Sequence<SoundPtr>& sounds) {
    auto first = sounds.begin();
    return first == sounds.end() ? nullptr : *first;
}

SoundPtr FindSound(Ref<AudioClip> clip) { return First(AudioController::Find(clip)); }
SoundPtr FindSound(const std::string& clipName) { return First(AudioController::Find(clipName)); }

// Ending sounds during the walk is allowed, because Group::Where walks over a copy of its list.
static void DestroyAll(const Sequence<SoundPtr>& sounds) {
    for (const SoundPtr& sound : sounds) sound->Destroy();
}

void AbortSound(Ref<AudioClip> clip) { DestroyAll(AudioController::Find(clip)); }
void AbortSound(const std::string& clipName) { DestroyAll(AudioController::Find(clipName)); }
void AbortAllSounds() { AudioController::StopAll(); }

// Asking for a group makes it if need be. Before any sound the volume is therefore 1, and one that
// is set so early counts for later sounds.
float SoundVolume() { return AudioController::GetGroup(GroupNameSound).Volume(); }
float VoiceVolume() { return AudioController::GetGroup(GroupNameVoice).Volume(); }
float MusicVolume() { return AudioController::GetGroup(GroupNameMusic).Volume(); }
void SetSoundVolume(float volume) { AudioController::GetGroup(GroupNameSound).SetVolume(volume); }
void SetVoiceVolume(float volume) { AudioController::GetGroup(GroupNameVoice).SetVolume(volume); }
void SetMusicVolume(float volume) { AudioController::GetGroup(GroupNameMusic).SetVolume(volume); }

} // namespace Orvel::ToolKit::Audio
