#pragma once
#include "media/audio/Audio.h"
#include "scenario/player/ScenarioPlayer.h"

/// For commands: two values that scripts tune by assigning them, and the way to sounds.
namespace Orvel::ToolKit::Scenario::ScenarioUtils {

inline float AnimSpeed() { return ScenarioPlayer::Globals().GetFloatVar("[animspeed]", 1); }
inline void SetAnimSpeed(float speed) { ScenarioPlayer::Globals().SetFloatVar("[animspeed]", speed); }

inline float VoiceFadeTime() { return ScenarioPlayer::Globals().GetFloatVar("[voicefadetime]", 0.25f); }
inline void SetVoiceFadeTime(float seconds) { ScenarioPlayer::Globals().SetFloatVar("[voicefadetime]", seconds); }

using Audio::PlaySound;

} // namespace Orvel::ToolKit::Scenario::ScenarioUtils
