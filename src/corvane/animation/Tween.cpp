#include "corvane/animation/Tween.h"

#include "corvane/core/Clock.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Picture.h"

#include <algorithm>
#include <limits>

namespace Corvane {

namespace {

/// A callback that may replace itself while it runs.
class Slot {
public:
    void Set(std::function<void()> call) {
        function = std::move(call);
        isNew = true;
    }
    void operator()() {
        if (!function) return;
        auto running = std::exchange(function, nullptr);
        isNew = false;
        Guarded("tween", running);
        if (!isNew) function = std::move(running);
    }

private:
    std::function<void()> function;
    bool isNew = false;
};

} // namespace

/// The inside of a tween. It plays in passes of equal length; a place in a pass is counted in seconds, too.
class TweenState : public FramePool {
public:
    enum class Phase : std::uint8_t { Playing, Paused, Inner, Completed, Killed };

    TweenState(OwnerLife owner, double seconds, Ease ease) : owner(std::move(owner)), seconds(seconds), ease(ease) {}
    TweenState(const TweenState&) = delete;
    virtual ~TweenState() = default;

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
    Slot onUpdate, onComplete;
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

/// All that play or pause, in the order in which they move their targets, so that the last one rules.
static std::vector<Shared<TweenState>> tweens;

static void Enlist(TweenState* state) {
    if (!std::exchange(state->listed, true)) tweens.emplace_back(state);
}

void TweenState::Update() {
    if (!owner.GoesOn()) return Kill();
    if (phase == Phase::Paused) return;
    if (since != Time().frame) time += realTime ? Time().unscaledDelta : Time().delta;
    Advance();
}

void TweenState::Advance() {
    double total = Total();
    moving = true;
    bool goesOn = MoveTo(std::min(time, total));
    moving = false;
    if (std::exchange(again, false)) return PlayAgain();
    if (!IsOn()) return;
    if (!goesOn) return Kill();
    onUpdate();
    if (IsOn() && time >= total) Finish();
}

bool TweenState::MoveTo(double newTime) {
    if (!owner.GoesOn()) return false;
    BeginOnce();
    long last = seconds > 0 ? long(newTime / seconds) : 0;
    if (loops > 0) last = std::min(last, long(loops) - 1);
    for (; pass < last; ++pass) {
        if (!Show(PlaceIn(pass, seconds))) return false;
        if (loopMode == LoopMode::Restart) Rewind();
    }
    pass = last;
    return Show(PlaceIn(pass, std::min(newTime - double(pass) * seconds, seconds)));
}

void TweenState::Finish() {
    phase = Phase::Completed;
    Leave();
    auto awaited = std::exchange(completion, {});
    onComplete();
    if (awaited) awaited->Finish(TaskStatus::Done);
    if (phase != Phase::Completed || reusable) return;
    phase = Phase::Killed;
    Forget();
}

void TweenState::Kill() {
    if (phase == Phase::Killed) return;
    bool wasOn = IsOn();
    phase = Phase::Killed;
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

namespace {

/// What can be moved on a target, as up to four numbers.
struct Property {
    Vector4 (*read)(void* target);
    void (*write)(void* target, Vector4 value);
};

Vector4 Mix(Vector4 a, Vector4 b, float t) {
    return {a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t, a.z + (b.z - a.z) * t, a.w + (b.w - a.w) * t};
}

class PropertyTween final : public TweenState {
public:
    PropertyTween(OwnerLife owner, void* target, const Property& property, Vector4 to, float seconds)
        : TweenState(std::move(owner), seconds, Ease::OutQuadratic),
          target(target),
          property(property),
          to(to) {}
    float height = 0; // of each hop of a jump
    int hops = 0;

private:
    void Begin() override { from = property.read(target); }
    void Rewind() override { Show(0); }
    bool Show(double place) override {
        float part = seconds > 0 ? float(place / seconds) : 1;
        way = Eased(ease, part);
        shown = Mix(from, to, way);
        float hop = part * float(hops);
        hop -= std::floor(hop);
        shown.y += 4 * height * hop * (1 - hop);
        property.write(target, shown);
        return true;
    }
    /// Those that this one ruled over go on from where it leaves their value.
    void Leave() override {
        if (!begun) return;
        for (const auto& each : tweens) {
            if (each.Get() == this) return;
            auto* other = dynamic_cast<PropertyTween*>(each.Get());
            if (other && other->target == target && &other->property == &property && other->IsOn())
                other->GoOnFrom(shown);
        }
    }
    void GoOnFrom(Vector4 value) {
        if (!begun || loops != 1 || way >= 1) return;
        from = Mix(value, to, -way / (1 - way)); // then the rest of the way begins there
    }

    void* target;
    const Property& property;
    Vector4 from, to, shown;
    float way = 0;
};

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
        Guarded("tween", [&] { set(from + (to - from) * way); });
        return true;
    }
    std::function<void(float)> set;
};

class SequenceTween final : public TweenState {
public:
    explicit SequenceTween(OwnerLife owner) : TweenState(std::move(owner), 0, Ease::Linear) {}

    void Add(double at, TweenState* inner) {
        if (begun) throw InvalidOperation("a sequence that plays already takes no more tweens");
        if (!inner || !inner->IsOn() || inner == this) throw InvalidOperation("a sequence takes only tweens that play");
        if (inner->loops < 0) throw InvalidOperation("an endless tween can't be a part of a sequence");
        inner->phase = Phase::Inner;
        lastBegin = at;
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
        return now >= before ? Forward(now) : Backward(before, now);
    }
    bool Forward(double now) {
        for (Step& step : steps) {
            if (step.begin > now) break;
            if (step.passed || step.tween->phase == Phase::Killed) continue;
            if (!Play(step, now)) return false;
            if (now < step.end) continue;
            step.passed = true;
            step.tween->onComplete();
            if (HasChanged()) return false;
        }
        return true;
    }
    bool Backward(double before, double now) {
        for (auto step = steps.rbegin(); step != steps.rend(); ++step) {
            if (step->begin > before || step->end <= now || step->tween->phase == Phase::Killed) continue;
            step->passed = false;
            if (!Play(*step, now)) return false;
        }
        return true;
    }
    bool Play(Step& step, double now) {
        if (!step.tween->MoveTo(std::clamp(now - step.begin, 0.0, step.end - step.begin)))
            return step.tween->phase == Phase::Killed && !HasChanged();
        step.tween->onUpdate();
        return !HasChanged();
    }
    void Rewind() override {
        shown = 0;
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

Tween::Tween() = default;
Tween::Tween(Shared<TweenState> state) : state(std::move(state)) {}
Tween::Tween(const Tween&) = default;
Tween::Tween(Tween&&) noexcept = default;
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
    if (!value) throw InvalidOperation("only the tween of a free value takes new ends");
    value->from = from;
    value->to = to;
    value->seconds = seconds;
    Restart();
}

Task<> Tween::Completion() const {
    if (!IsPlaying()) throw InvalidOperation("Trying to await tween that is not playing");
    state->onComplete.Set(nullptr);
    if (!state->completion) state->completion = Shared(new TaskResult<void>);
    return Task<>(state->completion);
}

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
    Steps(state).lastBegin = state->seconds;
    state->seconds += seconds;
    return *this;
}
TweenSequence& TweenSequence::AppendCallback(std::function<void()> call) {
    return Append(Tweens::Sequence().OnComplete(std::move(call)));
}

static Shared<TweenState> Begin(TweenState* state) {
    Shared begun(state);
    Enlist(state);
    return begun;
}

static Vector4 ToNumbers(Vector3 v) { return {v.x, v.y, v.z, 0}; }
static Vector4 ToNumbers(Color c) { return {c.r, c.g, c.b, c.a}; }
static Vector3 ToVector(Vector4 v) { return {v.x, v.y, v.z}; }

template<class Target> static Target& As(void* target) { return *static_cast<Target*>(target); }

static constexpr Property worldPosition{[](void* t) { return ToNumbers(As<Transform>(t).Position()); },
                                        [](void* t, Vector4 v) { As<Transform>(t).SetPosition(ToVector(v)); }};
static constexpr Property localPosition{[](void* t) { return ToNumbers(As<Transform>(t).LocalPosition()); },
                                        [](void* t, Vector4 v) { As<Transform>(t).SetLocalPosition(ToVector(v)); }};
static constexpr Property localScale{[](void* t) { return ToNumbers(As<Transform>(t).LocalScale()); },
                                     [](void* t, Vector4 v) { As<Transform>(t).SetLocalScale(ToVector(v)); }};
static constexpr Property localAngles{[](void* t) { return ToNumbers(As<Transform>(t).LocalEulerAngles()); },
                                      [](void* t, Vector4 v) { As<Transform>(t).SetLocalEulerAngles(ToVector(v)); }};
static constexpr Property anchoredPosition{
    [](void* t) { return ToNumbers(As<ElementRect>(t).AnchoredPosition()); },
    [](void* t, Vector4 v) { As<ElementRect>(t).SetAnchoredPosition(ToVector(v)); }};
template<class T> static constexpr Property color{[](void* t) { return ToNumbers(As<T>(t).color); },
                                                  [](void* t, Vector4 v) { As<T>(t).color = {v.x, v.y, v.z, v.w}; }};
template<class T> static constexpr Property colorAlpha{[](void* t) { return Vector4{As<T>(t).color.a}; },
                                                       [](void* t, Vector4 v) { As<T>(t).color.a = v.x; }};
static constexpr Property groupAlpha{[](void* t) { return Vector4{As<CanvasGroup>(t).alpha}; },
                                     [](void* t, Vector4 v) { As<CanvasGroup>(t).alpha = v.x; }};
static constexpr Property fillAmount{[](void* t) { return Vector4{As<Picture>(t).fillAmount}; },
                                     [](void* t, Vector4 v) { As<Picture>(t).fillAmount = v.x; }};

template<class Target> static Tween Change(Target& target, const Property& property, Vector4 to, float seconds) {
    return Tween(Begin(new PropertyTween(LifeOf(&target), &target, property, to, seconds)));
}

namespace Tweens {

Tween Move(Transform& target, Vector3 position, float seconds) {
    return Change(target, worldPosition, ToNumbers(position), seconds);
}
Tween MoveLocal(Transform& target, Vector3 position, float seconds) {
    return Change(target, localPosition, ToNumbers(position), seconds);
}
Tween MoveAnchored(ElementRect& target, Vector2 position, float seconds) {
    return Change(target, anchoredPosition, ToNumbers(position), seconds);
}
Tween Jump(Transform& target, Vector3 position, float height, int hops, float seconds) {
    auto* jump = new PropertyTween(LifeOf(&target), &target, worldPosition, ToNumbers(position), seconds);
    jump->height = height;
    jump->hops = hops;
    return Tween(Begin(jump));
}
Tween Scale(Transform& target, Vector3 scale, float seconds) {
    return Change(target, localScale, ToNumbers(scale), seconds);
}
Tween Scale(Transform& target, float scale, float seconds) { return Scale(target, Vector3::One * scale, seconds); }
Tween Rotate(Transform& target, Vector3 degrees, float seconds) {
    return Change(target, localAngles, ToNumbers(degrees), seconds);
}

Tween Tint(Renderer& target, Color to, float seconds) {
    return Change(target, color<Renderer>, ToNumbers(to), seconds);
}
Tween Tint(Graphic& target, Color to, float seconds) { return Change(target, color<Graphic>, ToNumbers(to), seconds); }
Tween Fade(Renderer& target, float alpha, float seconds) {
    return Change(target, colorAlpha<Renderer>, {alpha}, seconds);
}
Tween Fade(Graphic& target, float alpha, float seconds) {
    return Change(target, colorAlpha<Graphic>, {alpha}, seconds);
}
Tween Fade(CanvasGroup& target, float alpha, float seconds) { return Change(target, groupAlpha, {alpha}, seconds); }
Tween Fill(Picture& target, float amount, float seconds) { return Change(target, fillAmount, {amount}, seconds); }

Tween Value(OwnerLife owner, float from, float to, float seconds, std::function<void(float)> set) {
    return Tween(Begin(new ValueTween(std::move(owner), from, to, seconds, std::move(set))));
}
TweenSequence Sequence(OwnerLife owner) { return TweenSequence(Begin(new SequenceTween(std::move(owner)))); }

void Step() {
    auto added = tweens.end();
    while (added != tweens.begin() && !added[-1]->settled) --added;
    for (auto tween = added; tween != tweens.end(); ++tween) { // each behind those that are at least as long
        (*tween)->settled = true;
        if ((*tween)->IsOn() && (*tween)->owner.GoesOn()) (*tween)->BeginOnce(); // before the others move anything
        auto isLonger = [](const auto& a, const auto& b) { return a->Total() > b->Total(); };
        std::rotate(std::upper_bound(added, tween, *tween, isLonger), tween, tween + 1);
    }

    for (std::size_t i = 0, count = tweens.size(); i < count; ++i) {
        Shared<TweenState> tween = tweens[i]; // callbacks may begin others
        if (tween->IsOn()) tween->Update();
    }
    std::erase_if(tweens, [](const auto& tween) {
        if (tween->IsOn()) return false;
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
