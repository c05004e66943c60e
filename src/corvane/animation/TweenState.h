#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/core/Clock.h"

#include <limits>
#include <vector>

namespace Corvane {

/// A callback that may replace itself while it runs.
class TweenCallback {
public:
    void Set(std::function<void()> call) {
        function = std::move(call);
        isNew = true;
    }
    void operator()(const OwnerLife& owner) {
        if (!function) return;
        auto running = std::exchange(function, nullptr);
        isNew = false;
        Guarded(owner, "tween", running);
        if (!isNew) function = std::move(running);
    }

private:
    std::function<void()> function;
    bool isNew = false;
};

/// The inside of a tween. It plays in passes of equal length; a place in a pass is counted in seconds, too.
class TweenState : public FramePool {
public:
    enum class Phase : std::uint8_t { Playing, Paused, Inner, Completed, Killed };

    TweenState(OwnerLife owner, double seconds, Ease ease) : owner(std::move(owner)), seconds(seconds), ease(ease) {}
    TweenState(const TweenState&) = delete;
    virtual ~TweenState() = default;

    /// Begins to play a new one.
    static Shared<TweenState> Play(TweenState* made);
    /// All that play or pause, in the order in which they move their targets, so that the last one rules.
    static const std::vector<Shared<TweenState>>& All();

    bool IsOn() const { return phase == Phase::Playing || phase == Phase::Paused; }
    double Total() const { return loops < 0 ? std::numeric_limits<double>::infinity() : loops * seconds; }

    void Update();
    /// Shows everything as it is at a time, passes counted through. False when a target has gone, or when this was
    /// ended or restarted meanwhile.
    bool MoveTo(double newTime);
    void BeginOnce() {
        if (!std::exchange(begun, true)) Begin();
    }
    void Kill();
    void Complete();
    void Restart();

    /// Back to where it began, without a word to anybody.
    virtual void Rewind() = 0;
    /// Lets go of everything that callbacks hold; they may hold this.
    virtual void Forget() {
        onUpdate.Set(nullptr);
        onComplete.Set(nullptr);
    }

    int references = 0;
    OwnerLife owner;
    double seconds; // of one pass
    Ease ease;
    LoopMode loopMode = LoopMode::Restart;
    int loops = 1;
    long pass = 0;
    Phase phase = Phase::Playing;
    bool realTime = false, reusable = false, begun = false;
    bool listed = false, settled = false; // in the list of all, and in its right place there
    TweenCallback onUpdate, onComplete;
    Shared<TaskResult<void>> completion;

protected:
    virtual void Begin() {}
    virtual bool Show(double place) = 0;
    virtual void Leave() {} // it no longer moves its target
    /// Whether a callback has ended or restarted it.
    bool HasChanged() const { return again || phase == Phase::Completed || phase == Phase::Killed; }

private:
    double PlaceIn(long ofPass, double place) const {
        return loopMode == LoopMode::Yoyo && ofPass % 2 ? seconds - place : place;
    }
    /// Shows it at its time, and ends it there if that is its end.
    void Advance();
    void Finish();
    void PlayAgain();

    double time = 0;
    long since = Time().frame; // the frame in which it was started adds nothing
    bool moving = false, again = false;
};

} // namespace Corvane
