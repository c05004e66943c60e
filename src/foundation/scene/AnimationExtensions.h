#pragma once
#include "corvane/animation/Animation.h"

namespace Orvel::ToolKit {

// Both put everything where a clip has it, and leave nothing playing. What fails meanwhile is only logged, and that
// only in a development build.

void SetFirstFrameOfAnimation(Corvane::Ref<Corvane::Animation> animation, const std::string& clipName);
/// Also of a clip that loops. Throws when there is no such clip.
void SetLastFrameOfAnimation(Corvane::Ref<Corvane::Animation> animation, const std::string& clipName);

} // namespace Orvel::ToolKit
