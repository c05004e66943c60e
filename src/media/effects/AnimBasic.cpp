/*
 * Holds what both kinds of animation share: choosing the handle for an object, folding the time
 * and starting to play. Play() relies on the subclass for Begin, SetSpeed, SetTime and Update, and
 * calls them in that order.
 */
#include "media/effects/AnimBasic.h"

#include "corvane/system/Device.h"
#include "corvane/system/Format.h"
#include "media/effects/AnimNew.h"
#include "media/effects/AnimOld.h"

#include <cmath>

namespace Orvel::ToolKit::Utilities::Animation {

using Corvane::Log, Corvane::LogLevel;

std::unique_ptr<AnimBasic> AnimBasic::Create(Corvane::Ref<Corvane::SceneObject> obj, const std::string& animName) {
    if (!obj) {
        Log(LogLevel::Error, "Attempt to get \"" + animName + "\" animation state of null object");
        return nullptr;
    }
    std::unique_ptr<AnimBasic> anim;
    // An object that has both components is played through its Animation.
    if (auto* animation = obj->Get<Corvane::Animation>())
        anim = std::make_unique<AnimOld>(*animation, animName);
    else if (auto* animator = obj->Get<Corvane::Animator>())
        anim = std::make_unique<AnimNew>(*animator, animName);
    else if (Corvane::ThisDevice().isDevelopmentBuild)
        Log(LogLevel::Error,
            Corvane::Format("anim {0}: object {1} has no Animation or Animator component!", animName, obj->name));
    // The constructors report failure by an empty AnimName, since they have no return value; such
    // a handle is dropped here.
    return anim && !anim->AnimName.empty() ? std::move(anim) : nullptr;
}

float AnimBasic::WrapAnimTime() const {
    const bool asClipSays = WrapMode() == Corvane::WrapMode::Default && CurrentClip();
    return Corvane::WrapTime(Time(), Length(), asClipSays ? CurrentClip()->wrapMode : WrapMode());
}

void AnimBasic::Play(float animSpeed, bool speedIsTime) {
    if (!Begin()) return;
    // Infinity, as from 1 / 0 seconds, can't serve as a speed, so it turns into a normal speed and
    // a start at the far end.
    const bool backwards = animSpeed < 0, jumps = !std::isfinite(animSpeed);
    if (jumps)
        SetSpeed(backwards ? -1 : 1);
    else
        SetSpeed(speedIsTime ? animSpeed * Length() : animSpeed);
    // Speed 1 starts at 0 and -1 at Length(); infinity starts at Length() and minus infinity at 0.
    SetTime(backwards != jumps ? Length() : 0);
    Update();
}

} // namespace Orvel::ToolKit::Utilities::Animation
