#pragma once
#include "media/audio/Sound.h"
#include "media/effects/AnimBasic.h"

#include <optional>

/// Each of these does nothing where AnimBasic::Create gives no handle.
namespace Orvel::ToolKit::Utilities::Animation::Anim {

/// Shows an animation at a time: seconds, or a part of its length.
void SetAnimTime(Corvane::Ref<Corvane::SceneObject> obj, const std::string& animName, float time,
                 bool isNormalized = false);

/// Plays an animation and, if there is one, the sound "Sounds/" + `animName`; gives the handle, or null. With
/// `speedIsTime`, `animSpeed` is the seconds that it shall take; with 0 it jumps to its end. With `alignSound` the
/// sound takes as long as the animation.
std::unique_ptr<AnimBasic> PlayWithSound(Corvane::Ref<Corvane::SceneObject> obj, const std::string& animName,
                                         float animSpeed = 1, bool speedIsTime = false,
                                         Corvane::WrapMode wrapMode = Corvane::WrapMode::Once, float soundVolume = 1,
                                         std::optional<float> timeStart = {}, bool alignSound = false);
/// The same, and hands out the sound, or null.
std::unique_ptr<AnimBasic> PlayWithSound(Audio::SoundPtr& sound, Corvane::Ref<Corvane::SceneObject> obj,
                                         const std::string& animName, float animSpeed = 1, bool speedIsTime = false,
                                         Corvane::WrapMode wrapMode = Corvane::WrapMode::Once, float soundVolume = 1,
                                         std::optional<float> timeStart = {}, bool alignSound = false);

} // namespace Orvel::ToolKit::Utilities::Animation::Anim
