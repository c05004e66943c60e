/*
 * Plays a clip of an Animation by its name. The constructor makes sure that the component has the
 * clip, loading and adding it if need be; afterwards State() looks it up for every access, and
 * speed, time and wrap mode live in that state.
 */
#include "media/effects/AnimOld.h"

#include "media/LoadResource.h"

namespace Orvel::ToolKit::Utilities::Animation {

AnimOld::AnimOld(Corvane::Animation& animation, const std::string& animName)
    : AnimBasic(animation, animName),
      animation(&animation) {
    if (AnimName.empty() && animation.IsPlaying()) AnimName = animation.Current()->name;
    if (AnimName.empty() || animation.Find(AnimName)) return;
    for (const char* folder : {"Animation/", "Animations/"})
        if (auto* clip = LoadResource<Corvane::AnimationClip>(folder + AnimName)) {
            animation.AddClip(*clip, AnimName);
            return;
        }
    // The empty name makes AnimBasic::Create return null.
    AnimName.clear();
}

Corvane::Animation::State& AnimOld::State() const {
    if (auto* state = animation->Find(AnimName)) return *state;
    // Reached when the clip was removed after the handle was made.
    throw Corvane::NullReference(animation->Title() + " has no clip \"" + AnimName + '"');
}

void AnimOld::SetWrapMode(Corvane::WrapMode mode) {
    // Must come before the new mode is set, because WrapAnimTime() folds by the present one.
    SetTime(WrapAnimTime());
    State().wrapMode = mode;
}

bool AnimOld::Begin() {
    animation->Play(AnimName).Forget();
    return true;
}

void AnimOld::Stop() {
    // Asks for this clip by name, since Stop() without one would also end another clip that plays
    // now.
    if (animation->IsPlaying(AnimName)) animation->Stop();
}

void AnimOld::Update() { State().clip->Sample(SceneObject(), WrapAnimTime(), State().targets); }

} // namespace Orvel::ToolKit::Utilities::Animation
