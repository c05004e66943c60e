/*
 * Lets animator states act on sounds. The base class receives both the enter and the exit call,
 * lets through the one that BehaviourState selects, and hands the injected container to the Act of
 * the derived class, which looks its clips up by name at that moment.
 */
#include "framework/sound_groups/SoundBehaviours.h"

#include "corvane/scene/Transform.h"

namespace Orvel::Template::Vizu {

void SoundStateBehaviour::OnStateEnter(Corvane::Animator&) {
    if (BehaviourState == Vizu::BehaviourState::OnEnter) Act(*container);
}

void SoundStateBehaviour::OnStateExit(Corvane::Animator&) {
    if (BehaviourState == Vizu::BehaviourState::OnExit) Act(*container);
}

void SoundBehaviour::Act(const AudioClipsContainer& clips) {
    for (const auto& [clipName, action] : SoundActionsMap) {
        const PooledAudioClip& clip = clips.GetAudioClip(clipName);
        switch (action) {
        case SoundAction::Play: clip.PlayOnTransform(&GetTransform()); break;
        case SoundAction::Stop: clip.Stop(); break;
        case SoundAction::Pause: clip.Pause(); break;
        case SoundAction::Resume: clip.Resume(); break;
        }
    }
}

void SoundFadeBehaviour::Act(const AudioClipsContainer& clips) {
    const PooledAudioClip& clip = clips.GetAudioClip(SoundName);
    // The step counts from the template's volume, not from the present one, so repeating it
    // doesn't add up: 0.5 with 0.1 gives 0.6 each time. The sum is clamped: 0.95 with 0.1 gives 1,
    // and 0.3 with -0.5 gives 0.
    clip.Fade(IsFadeToTargetVolume() ? TargetVolume : std::clamp(clip.Volume() + FadePercent, 0.0f, 1.0f), FadeTime);
}

} // namespace Orvel::Template::Vizu
