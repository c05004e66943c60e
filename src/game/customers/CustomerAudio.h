#pragma once
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

enum class CustomerAudioClipId {
    AngryAction1 = 0,
    AngrySound1 = 1,
    AngryAction2 = 2,
    AngrySound2 = 3,
    ChewSound = 4,
    HappyActionSound = 5,
    HappyIdleSound = 6,
    SpitSound = 7,
    WalkAngrySound = 8,
    StepSound = 9,
    RainbowSound = 10,
    Success = 11,
    Failure = 12
};

/// What customers sound like.
struct CustomerAudioClips : Corvane::Asset {
    FIELDS(CustomerAudioClips, angry1, angry2, angryAction1, angryAction2, walkAngry, chew, happy, happyIdle, spit,
           step, rainbow, success, failure)
    Corvane::Ref<Corvane::AudioClip> angry1, angry2, angryAction1, angryAction2, walkAngry, chew, happy, happyIdle,
        spit, step, rainbow, success, failure;

    /// Absent when it isn't set.
    Corvane::Ref<Corvane::AudioClip> GetClipById(CustomerAudioClipId id) const;
};

/// The voice of a customer. Whoever listens to it plays the sounds.
class CustomerAudio : public Corvane::Component {
    FIELDS(CustomerAudio, audioClipsConfig)
public:
    Corvane::Event<Corvane::Ref<Corvane::AudioClip>, bool> OnPlaySound; // and whether its pitch varies

    void PlayClip(CustomerAudioClipId clipId, bool randomPitch) const;

private:
    Corvane::Ref<CustomerAudioClips> audioClipsConfig;
};

} // namespace Orvel::Yumbalo
