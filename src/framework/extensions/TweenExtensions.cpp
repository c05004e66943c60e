/*
 * Ties a tween's end to a cancellation by checking it at each update, so a request takes effect at
 * the next one.
 */
#include "framework/extensions/TweenExtensions.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<> AsTaskWithCancellationToken(Tween tween, Cancellation cancellation) {
    Task<> end = tween.Completion();
    tween.OnUpdate([tween, cancellation]() mutable {
        if (cancellation.IsRequested()) tween.Kill();
    });
    return end;
}

} // namespace Orvel::Template::Vizu
