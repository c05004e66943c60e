#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/core/Waits.h"

namespace Orvel::Template::Vizu {

inline Corvane::Task<> AsTask(const Corvane::Tween& tween) { return tween.Completion(); }

/// Tween::Completion that a cancellation ends, too: the tween's next update then kills it. Takes the place of what
/// OnUpdate was given before.
Corvane::Task<> AsTaskWithCancellationToken(Corvane::Tween tween, Corvane::Cancellation cancellation);

} // namespace Orvel::Template::Vizu
