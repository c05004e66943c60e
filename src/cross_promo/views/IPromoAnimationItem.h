#pragma once
#include "corvane/core/Routine.h"

namespace Orvel::ToolKit::CrossPromotion {

/// One phase of a promotion's animation. When its content isn't there, or no longer, it does nothing. It has to outlive
/// its routines.
class IPromoAnimationItem {
public:
    virtual ~IPromoAnimationItem() = default;

    virtual bool isPlaying() const = 0;
    virtual void SetFirstFrame() = 0;
    /// Ends when the pose has been drawn.
    virtual Corvane::Routine SetFirstFrameAsync() = 0;
    /// Plays it once, and ends with it.
    virtual Corvane::Routine PlayAsync() = 0;
    virtual void Stop() = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
