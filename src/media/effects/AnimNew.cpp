/*
 * Plays a state of an Animator by its name. The state is looked up anew at each use, and Stay()
 * tells whether the animator is in it or on the way to it; time and playing are read from there.
 * Speed and wrap mode are written to the shared animator and clip.
 */
#include "media/effects/AnimNew.h"

#include "corvane/system/Device.h"

namespace Orvel::ToolKit::Utilities::Animation {

using Corvane::Animator;

// A given name is kept even if the animator has no such state; Begin() finds that out. Without a
// name and a current state it stays empty, and Create gives null.
AnimNew::AnimNew(Animator& animator, const std::string& animName) : AnimBasic(animator, animName), animator(&animator) {
    if (AnimName.empty() && animator.Current()) AnimName = animator.Current()->state->name;
}

const Animator::Stay* AnimNew::Stay() const {
    // The current state comes first, so it wins when a transition leads from a state to itself.
    for (const Animator::Stay* stay : {animator->Current(), animator->Next()})
        if (stay && stay->state->name == AnimName) return stay;
    return nullptr;
}

Corvane::AnimationClip* AnimNew::CurrentClip() const {
    const Corvane::AnimatorState* state = animator->Find(AnimName);
    return state ? state->clip.Get() : nullptr;
}

// The time runs on past the clip's end, so a looping state, too, counts as playing only in its
// first round.
bool AnimNew::IsPlaying() const { return Stay() && (Speed() >= 0 ? Time() < Length() : Time() > 0); }

void AnimNew::SetTime(float time) {
    if (animator->Find(AnimName)) animator->SetTime(AnimName, time);
}

void AnimNew::SetWrapMode(Corvane::WrapMode mode) {
    currentWrapMode = mode;
    if (!CurrentClip()) return;
    // Folded by the old mode, so before the new one is set: a looping clip of 2 seconds at time 5
    // goes to 1 and keeps its pose. Without Stay() it is skipped, as SetTime would take the
    // animator into the state.
    if (Stay()) SetTime(WrapAnimTime());
    CurrentClip()->wrapMode = mode;
}

bool AnimNew::Begin() {
    if (animator->Find(AnimName)) {
        animator->Play(AnimName);
        return Stay(); // a behaviour may have played another
    }
    if (Corvane::ThisDevice().isDevelopmentBuild)
        Corvane::Log(Corvane::LogLevel::Error,
                     "Animation state '" + AnimName + "' not found (object: '" + SceneObject().name + "')");
    return false;
}

} // namespace Orvel::ToolKit::Utilities::Animation
