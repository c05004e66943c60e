/*
 * Holds the tween of a free value and the handle through which callers steer any tween. The handle
 * only shares a TweenState: the setters write into it, and Kill, Complete and Restart pass the
 * call on. A default handle has no state; playing controls ignore that, but the setters need one.
 */
#include "corvane/animation/TweenState.h"

#include <algorithm>

namespace Corvane {

namespace {

class ValueTween final : public TweenState {
public:
    ValueTween(OwnerLife owner, float from, float to, float seconds, std::function<void(float)> set)
        : TweenState(std::move(owner), seconds, Ease::OutQuadratic),
          from(from),
          to(to),
          set(std::move(set)) {}
    float from, to;

private:
    void Rewind() override { Show(0); }
    bool Show(double place) override {
        float way = Eased(ease, seconds > 0 ? float(place / seconds) : 1);
        Guarded(owner, "tween", [&] { set(from + (to - from) * way); });
        return true;
    }
    std::function<void(float)> set;
};

} // namespace

// These are defined here because the header only declares TweenState, and Shared needs the whole
// type to release it.
Tween::Tween() = default;
Tween::Tween(Shared<TweenState> state) : state(std::move(state)) {}
Tween::Tween(const Tween&) = default;
Tween::Tween(Tween&&) noexcept = default;
// Taking the argument by value serves copies and moves alike; the old state leaves with the
// argument.
Tween& Tween::operator=(Tween other) noexcept {
    std::swap(state, other.state);
    return *this;
}
Tween::~Tween() = default;

Tween& Tween::SetEase(Ease ease) {
    state->ease = ease;
    return *this;
}
Tween& Tween::SetLoops(int count, LoopMode mode) {
    // Any negative count becomes -1, without end, and 0 becomes 1, since a tween plays at least
    // once.
    state->loops = count < 0 ? -1 : std::max(count, 1);
    state->loopMode = mode;
    return *this;
}
Tween& Tween::SetRealTime() {
    state->realTime = true;
    return *this;
}
Tween& Tween::SetReusable() {
    state->reusable = true;
    return *this;
}
Tween& Tween::OnUpdate(std::function<void()> call) {
    state->onUpdate.Set(std::move(call));
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> call) {
    state->onComplete.Set(std::move(call));
    return *this;
}

bool Tween::IsPlaying() const { return state && state->phase == TweenState::Phase::Playing && state->owner.GoesOn(); }
void Tween::Pause() {
    if (IsPlaying()) state->phase = TweenState::Phase::Paused;
}
void Tween::Resume() {
    if (state && state->phase == TweenState::Phase::Paused) state->phase = TweenState::Phase::Playing;
}
void Tween::Kill() {
    // The copy keeps the state alive through the call, even if a callback in it drops this very
    // handle.
    if (Shared kept = state) kept->Kill();
}
void Tween::Complete() {
    if (Shared kept = state) kept->Complete();
}
void Tween::Restart() {
    if (Shared kept = state) kept->Restart();
}
void Tween::Restart(float from, float to, float seconds) {
    auto* value = dynamic_cast<ValueTween*>(state.Get());
    // The cast also gives null for an empty handle, so that throws as well.
    if (!value) throw InvalidOperation("only the tween of a free value takes new ends");
    value->from = from;
    value->to = to;
    value->seconds = seconds;
    Restart();
}

Task<> Tween::Completion() const {
    if (!IsPlaying()) throw InvalidOperation("Trying to await tween that is not playing");
    state->onComplete.Set(nullptr);
    // All who await the same run share one result; Finish and Kill take it out of the state, so a
    // later run gets its own.
    if (!state->completion) state->completion = Shared(new TaskResult<void>);
    return Task<>(state->completion);
}

Tween Tweens::Value(OwnerLife owner, float from, float to, float seconds, std::function<void(float)> set) {
    return Tween(TweenState::Play(new ValueTween(std::move(owner), from, to, seconds, std::move(set))));
}

} // namespace Corvane
