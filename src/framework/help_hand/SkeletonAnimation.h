#pragma once
#include "corvane/core/Task.h"
#include "corvane/skeleton/Skeleton.h"

namespace Orvel::Template::Vizu {

enum class SkeletonAnimationPlayMode { Once = 0, Loop = 1 };

/// Plays an animation in place of the present one. The task ends when it has played through once, or, like that of a
/// loop, when something else takes its place: whoever awaits it then goes on before the new one is set. It is cancelled
/// with the figure.
Corvane::Task<> PlayAnimation(Corvane::Skeleton& skeleton, const std::string& name, SkeletonAnimationPlayMode playMode,
                              float mixDuration = 0.001f);

} // namespace Orvel::Template::Vizu
