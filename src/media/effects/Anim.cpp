/*
 * Shows or plays a named animation in one call, through a handle from AnimBasic::Create.
 * PlayWithSound sets up and starts the animation first, works out how many seconds it takes, and
 * then starts the sound of the same name, stretched to those seconds if asked.
 */
#include "media/effects/Anim.h"

#include "media/audio/Audio.h"

namespace Orvel::ToolKit::Utilities::Animation::Anim {

using namespace Corvane;

void SetAnimTime(Ref<SceneObject> obj, const std::string& animName, float time, bool isNormalized) {
    const std::unique_ptr<AnimBasic> anim = AnimBasic::Create(obj, animName);
    if (!anim) return;
    isNormalized ? anim->SetNormalizedTime(time) : anim->SetTime(time);
    // Setting the time alone doesn't pose the object; this does, without playing anything.
    anim->Update();
}

std::unique_ptr<AnimBasic> PlayWithSound(Ref<SceneObject> obj, const std::string& animName, float animSpeed,
                                         bool speedIsTime, WrapMode wrapMode, float soundVolume,
                                         std::optional<float> timeStart, bool alignSound) {
    Audio::SoundPtr sound;
    return PlayWithSound(sound, obj, animName, animSpeed, speedIsTime, wrapMode, soundVolume, timeStart, alignSound);
}

std::unique_ptr<AnimBasic> PlayWithSound(Audio::SoundPtr& sound, Ref<SceneObject> obj, const std::string& animName,
                                         float animSpeed, bool speedIsTime, WrapMode wrapMode, float soundVolume,
                                         std::optional<float> timeStart, bool alignSound) {
    // Cleared before the early return, so that a failed call doesn't leave the caller with a
    // former sound.
    sound = nullptr;
    std::unique_ptr<AnimBasic> anim = AnimBasic::Create(obj, animName);
    if (!anim) return nullptr;
    anim->SetEnabled(true);
    // Set before Play, which already poses the object, and the wrap mode has a say in that pose.
    anim->SetWrapMode(wrapMode);
    anim->Play(speedIsTime ? 1 / animSpeed : animSpeed, speedIsTime);
    // With speedIsTime, 2 means 2 seconds and Play gets 1 / 2. Otherwise a clip of 3 seconds at
    // speed 1.5 takes 3 / 1.5 = 2.
    const float seconds = speedIsTime ? animSpeed : anim->Length() / animSpeed;
    // Comes after Play, which sets a time of its own. At 0 seconds Play has jumped to the end, and
    // a start time would undo that.
    if (timeStart && seconds != 0) anim->SetTime(*timeStart);
    sound = Audio::PlaySound(animName, soundVolume, alignSound ? seconds : 1, alignSound, wrapMode == WrapMode::Loop);
    return anim;
}

} // namespace Orvel::ToolKit::Utilities::Animation::Anim
