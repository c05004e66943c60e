/*
 * Keeps the list of running tweens and takes each through its life: begin, move, finish, kill,
 * restart. Step settles the new ones in their order and updates all of them; the last in the list
 * writes last and so rules. Callbacks may kill, restart or begin tweens at nearly every point, so
 * the phase is set before they are called and checked again after.
 */
#include "corvane/animation/TweenState.h"

#include <algorithm>

namespace Corvane {

static std::vector<Shared<TweenState>> tweens;

static void Enlist(TweenState* state) {
    if (!std::exchange(state->listed, true)) tweens.emplace_back(state);
}

Shared<TweenState> TweenState::Play(TweenState* made) {
    Shared kept(made);
    Enlist(made);
    return kept;
}
const std::vector<Shared<TweenState>>& TweenState::All() { return tweens; }

void TweenState::Update() {
    if (!owner.GoesOn()) return Kill();
    if (phase == Phase::Paused) return;
    // The delta covers the time before this frame, so the frame of a restart adds nothing.
    if (since != Time().frame) time += realTime ? Time().unscaledDelta : Time().delta;
    Advance();
}

void TweenState::Advance() {
    double total = Total();
    moving = true;
    bool goesOn = MoveTo(std::min(time, total));
    moving = false;
    // A Restart from inside MoveTo was only noted, because rewinding there would upset the rounds
    // being shown.
    if (std::exchange(again, false)) return PlayAgain();
    if (!IsOn()) return;
    if (!goesOn) return Kill();
    onUpdate(owner);
    if (IsOn() && time >= total) Finish();
}

bool TweenState::MoveTo(double newTime) {
    if (!owner.GoesOn()) return false;
    BeginOnce();
    long last = seconds > 0 ? long(newTime / seconds) : 0;
    // At the very end of 3 rounds of 0.5 s the division gives 3; it is held to round 2, which is
    // then shown at its full 0.5.
    if (loops > 0) last = std::min(last, long(loops) - 1);
    for (; pass < last; ++pass) {
        // Rounds that a long frame skips are shown to their end, so that a sequence misses none of
        // its steps.
        if (!Show(PlaceIn(pass, seconds))) return false;
        if (loopMode == LoopMode::Restart) Rewind();
    }
    pass = last;
    return Show(PlaceIn(pass, std::min(newTime - double(pass) * seconds, seconds)));
}

void TweenState::Finish() {
    phase = Phase::Completed;
    Leave();
    // Taken out before the callback, so that one who restarts the tween and awaits it again gets a
    // new result.
    auto awaited = std::exchange(completion, {});
    onComplete(owner);
    if (awaited) awaited->Finish(TaskStatus::Done);
    if (phase != Phase::Completed || reusable) return;
    phase = Phase::Killed;
    Forget();
}

void TweenState::Kill() {
    if (phase == Phase::Killed) return;
    bool wasOn = IsOn();
    phase = Phase::Killed;
    // A completed tween has already left in Finish.
    if (wasOn) Leave();
    Forget();
    if (auto awaited = std::exchange(completion, {})) awaited->Finish(TaskStatus::Cancelled);
}

void TweenState::Complete() {
    if (!IsOn()) return;
    if (loops < 0) return Kill();
    time = Total();
    Advance();
}

void TweenState::Restart() {
    if (phase == Phase::Inner || phase == Phase::Killed) return;
    if (moving)
        again = true;
    else
        PlayAgain();
}

void TweenState::PlayAgain() {
    phase = Phase::Playing;
    time = 0;
    since = Time().frame;
    pass = 0;
    if (begun && owner.GoesOn()) Rewind();
    Enlist(this);
}

namespace Tweens {

void Step() {
    auto added = tweens.end();
    while (added != tweens.begin() && !added[-1]->settled) --added;
    // Of 0.1 s and 0.3 s begun together, the shorter goes last and rules. Begin must not start
    // tweens here, as a growing list would invalidate these iterators.
    for (auto tween = added; tween != tweens.end(); ++tween) { // each behind those that are at least as long
        (*tween)->settled = true;
        if ((*tween)->IsOn() && (*tween)->owner.GoesOn()) (*tween)->BeginOnce(); // before the others move anything
        auto isLonger = [](const auto& a, const auto& b) { return a->Total() > b->Total(); };
        std::rotate(std::upper_bound(added, tween, *tween, isLonger), tween, tween + 1);
    }

    // The count is taken beforehand, so tweens begun by callbacks wait for the next Step to be
    // settled.
    for (std::size_t i = 0, count = tweens.size(); i < count; ++i) {
        Shared<TweenState> tween = tweens[i]; // callbacks may begin others
        if (tween->IsOn()) tween->Update();
    }
    std::erase_if(tweens, [](const auto& tween) {
        if (tween->IsOn()) return false;
        // Cleared so that a restart can enlist the tween again, as a new one at the end.
        tween->listed = tween->settled = false;
        return true;
    });
}

void KillAll() {
    for (std::size_t i = 0; i < tweens.size(); ++i) { // whoever awaits one may begin another
        Shared<TweenState> tween = tweens[i];
        tween->Kill();
        tween->listed = false;
    }
    tweens.clear();
}

} // namespace Tweens

} // namespace Corvane
