/*
 * Plays several tweens on one clock. Each added tween becomes a step with a fixed beginning and
 * end, and from then on the sequence moves it through MoveTo and calls its callbacks itself. Show
 * turns the place into eased time and goes forward or backward over the steps. Tweens have to be
 * added before the sequence has begun, and so before the next Step of the world.
 */
#include "corvane/animation/TweenState.h"

#include <algorithm>

namespace Corvane {

namespace {

class SequenceTween final : public TweenState {
public:
    explicit SequenceTween(OwnerLife owner) : TweenState(std::move(owner), 0, Ease::Linear) {}

    void Add(double at, TweenState* inner) {
        if (begun) throw InvalidOperation("a sequence that plays already takes no more tweens");
        if (!inner || !inner->IsOn() || inner == this) throw InvalidOperation("a sequence takes only tweens that play");
        if (inner->loops < 0) throw InvalidOperation("an endless tween can't be a part of a sequence");
        inner->phase = Phase::Inner;
        lastBegin = at;
        // The end is fixed now, so loops set on the tween later don't lengthen its step. A tween
        // of 1 s with one of 3 s joined to it makes 3 s.
        seconds = std::max(seconds, at + inner->Total());
        steps.push_back({at, at + inner->Total(), Shared(inner)});
    }
    double lastBegin = 0;

private:
    struct Step {
        double begin, end;
        Shared<TweenState> tween;
        bool passed = false;
    };

    bool Show(double place) override {
        double now = ease == Ease::Linear || seconds == 0 ? place : seconds * Eased(ease, float(place / seconds));
        double before = std::exchange(shown, now);
        // Standing still counts as forward, so that steps at 0 are played at the very first
        // showing.
        return now >= before ? Forward(now) : Backward(before, now);
    }
    bool Forward(double now) {
        for (Step& step : steps) {
            if (step.begin > now) break;
            if (step.passed || step.tween->phase == Phase::Killed) continue;
            // A step that a long frame jumped over is still played, clamped to its end, and
            // completed below.
            if (!PlayStep(step, now)) return false;
            if (now < step.end) continue;
            step.passed = true;
            step.tween->onComplete(step.tween->owner);
            if (HasChanged()) return false;
        }
        return true;
    }
    bool Backward(double before, double now) {
        for (auto step = steps.rbegin(); step != steps.rend(); ++step) {
            // Skips steps not yet reached and those still wholly past. From 3 back to 1, a step
            // from 1 to 2 returns to its beginning, while those from 0 to 1 and from 4 to 5 stay
            // as they are.
            if (step->begin > before || step->end <= now || step->tween->phase == Phase::Killed) continue;
            step->passed = false;
            if (!PlayStep(*step, now)) return false;
        }
        return true;
    }
    bool PlayStep(Step& step, double now) {
        if (!step.tween->MoveTo(std::clamp(now - step.begin, 0.0, step.end - step.begin)))
            return step.tween->phase == Phase::Killed && !HasChanged();
        step.tween->onUpdate(step.tween->owner);
        return !HasChanged();
    }
    void Rewind() override {
        shown = 0;
        // Last to first, so that a value moved by several steps is left at the beginning of the
        // first one.
        for (auto step = steps.rbegin(); step != steps.rend(); ++step) {
            step->passed = false;
            step->tween->pass = 0;
            if (step->tween->begun && step->tween->owner.GoesOn()) step->tween->Rewind();
        }
    }
    void Forget() override {
        TweenState::Forget();
        for (Step& step : steps) step.tween->Forget();
    }

    std::vector<Step> steps; // in the order of their beginnings
    double shown = 0;
};

} // namespace

// The cast is unchecked: the handle must come from Tweens::Sequence, and a default one can't be
// added to.
static SequenceTween& Steps(const Shared<TweenState>& state) { return static_cast<SequenceTween&>(*state); }

TweenSequence::TweenSequence(Shared<TweenState> state) : Tween(std::move(state)) {}

TweenSequence& TweenSequence::Append(const Tween& tween) {
    Steps(state).Add(state->seconds, tween.state.Get());
    return *this;
}
TweenSequence& TweenSequence::Join(const Tween& tween) {
    Steps(state).Add(Steps(state).lastBegin, tween.state.Get());
    return *this;
}
TweenSequence& TweenSequence::AppendInterval(float seconds) {
    // A tween joined after an interval begins with the interval, not behind it.
    Steps(state).lastBegin = state->seconds;
    state->seconds += seconds;
    return *this;
}
TweenSequence& TweenSequence::AppendCallback(std::function<void()> call) {
    // An empty sequence has no length, so it is completed as soon as the time reaches it.
    return Append(Tweens::Sequence().OnComplete(std::move(call)));
}

TweenSequence Tweens::Sequence(OwnerLife owner) {
    return TweenSequence(TweenState::Play(new SequenceTween(std::move(owner))));
}

} // namespace Corvane
