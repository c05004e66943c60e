#pragma once
#include "corvane/animation/Animator.h"
#include "foundation/serialization/SerializableDictionaryBase.h"
#include "framework/sound_groups/AudioClipsContainer.h"

// What the states of an animator do to the sounds of loaded groups. A sound that isn't there is an error line.

namespace Orvel::Template::Vizu {

enum class BehaviourState { OnEnter, OnExit };
ENUM_NAMES(BehaviourState, OnEnter, OnExit)

enum class SoundAction { Play, Stop, Pause, Resume };
ENUM_NAMES(SoundAction, Play, Stop, Pause, Resume)

enum class FadeType { ToTargetVolume, OnPercent };
ENUM_NAMES(FadeType, ToTargetVolume, OnPercent)

/// Acts either when its state is entered or when it is left.
class SoundStateBehaviour : public Corvane::StateBehaviour {
    FIELDS(SoundStateBehaviour, BehaviourState)
public:
    Vizu::BehaviourState BehaviourState = Vizu::BehaviourState::OnEnter;

    void OnStateEnter(Corvane::Animator&) final;
    void OnStateExit(Corvane::Animator&) final;

protected:
    void Construct(AudioClipsContainer& clipsContainer) { container = &clipsContainer; }
    virtual void Act(const AudioClipsContainer& clips) = 0;

private:
    Corvane::Injected<AudioClipsContainer> container;
};

/// Runs its actions in their order, up to the first sound that isn't there. What it plays follows its object.
class SoundBehaviour final : public SoundStateBehaviour {
    FIELDS(SoundBehaviour, SoundActionsMap)
public:
    ToolKit::SerializableDictionaryBase<std::string, SoundAction> SoundActionsMap;

private:
    void Act(const AudioClipsContainer& clips) override;
};

class SoundFadeBehaviour final : public SoundStateBehaviour {
    FIELDS(SoundFadeBehaviour, SoundName, FadeTime, FadeType, TargetVolume, FadePercent)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"FadeTime", 0, 3600}, {"TargetVolume", 0, 1}};

    std::string SoundName;
    float FadeTime = 1;
    Vizu::FadeType FadeType = Vizu::FadeType::ToTargetVolume;
    float TargetVolume = 1;
    float FadePercent = 0.1f; // added to the volume that the sound has in its template

    bool IsFadeToTargetVolume() const { return FadeType == Vizu::FadeType::ToTargetVolume; }

private:
    void Act(const AudioClipsContainer& clips) override;
};

} // namespace Orvel::Template::Vizu
