/*
 * Looks up the clip for an id in the configured clips and passes it to the listeners of
 * OnPlaySound, which do the playing. An id whose clip isn't set makes no sound.
 */
#include "game/customers/CustomerAudio.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

Ref<AudioClip> CustomerAudioClips::GetClipById(CustomerAudioClipId id) const {
    using enum CustomerAudioClipId;
    switch (id) {
    case AngryAction1: return angryAction1;
    case AngrySound1: return angry1;
    case AngryAction2: return angryAction2;
    case AngrySound2: return angry2;
    case ChewSound: return chew;
    case HappyActionSound: return happy;
    case HappyIdleSound: return happyIdle;
    case SpitSound: return spit;
    case WalkAngrySound: return walkAngry;
    case StepSound: return step;
    case RainbowSound: return rainbow;
    case Success: return success;
    case Failure: return failure;
    }
    // Reached by a number outside the enum. PlayClip takes the empty reference as nothing to play.
    return {};
}

void CustomerAudio::PlayClip(CustomerAudioClipId clipId, bool randomPitch) const {
    if (Ref<AudioClip> clip = audioClipsConfig->GetClipById(clipId)) OnPlaySound(clip, randomPitch);
}

} // namespace Orvel::Yumbalo
