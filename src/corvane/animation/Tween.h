#pragma once
#include "corvane/animation/Ease.h"
#include "corvane/core/Task.h"
#include "corvane/core/detail/ServiceMemory.h"
#include "corvane/math/Color.h"
#include "corvane/math/Vector.h"

#include <functional>

namespace Corvane {

class CanvasGroup;
class Graphic;
class Picture;
class ElementRect;
class Renderer;
class Transform;
class TweenState;

enum class LoopMode {
    Restart, // each time from the beginning
    Yoyo     // there and back again
};

/// A value on its way to another one. It plays by itself from the moment it is made, in game time, and needs nobody to
/// hold it. This is only a handle: cheap to copy, and harmless when the tween has ended.
///
///     Tweens::Move(plate, slot, 0.5f).SetEase(Ease::InOutSine).OnComplete([this] { Land(); });
///
/// It reads where the way begins at its first update. When its target is destroyed it ends, as if killed. Of several
/// tweens of one value the one begun last rules, and of those begun together the shortest; when that ends, the next one
/// goes on from there. So "up in 0.1 s" and "back in 0.3 s", begun together, make a bounce.
class Tween {
public:
    Tween();
    explicit Tween(Shared<TweenState> state);
    Tween(const Tween&);
    Tween(Tween&&) noexcept;
    Tween& operator=(Tween) noexcept;
    ~Tween();

    /// Ease::OutQuadratic unless set.
    Tween& SetEase(Ease ease);
    /// How often it plays; -1: without end.
    Tween& SetLoops(int count, LoopMode mode = LoopMode::Restart);
    /// Goes on while the game's time stands still.
    Tween& SetRealTime();
    /// It can be restarted after its end, until it is killed.
    Tween& SetReusable();
    /// Called after each update; the last one set counts.
    Tween& OnUpdate(std::function<void()> call);
    /// Called at the end, but not when it is killed; the last one set counts.
    Tween& OnComplete(std::function<void()> call);

    /// From its beginning until its end, its kill or the destruction of its target, unless paused. Even one of no
    /// length plays until the next update.
    bool IsPlaying() const;
    void Pause();
    void Resume();
    /// Ends it where it is.
    void Kill();
    /// Ends it at its end, inside this call. An endless one has none, and is killed.
    void Complete();
    /// Plays it from the beginning once more, along the same way.
    void Restart();
    /// The same with new ends, for a free value.
    void Restart(float from, float to, float seconds);

    /// A task that ends with it, cancelled when it is killed. Takes the place of what OnComplete was given before.
    /// Throws when it isn't playing.
    Task<> Completion() const;

protected:
    friend class TweenSequence;
    Shared<TweenState> state;
};

/// Tweens one after another, or side by side, played as one. Its own ease, which is linear unless set, bends the time
/// of the whole, and its clock is that of all parts. It ends, as if killed, with the target of the tween that it is at.
class TweenSequence final : public Tween {
public:
    TweenSequence() = default;
    explicit TweenSequence(Shared<TweenState> state);
    /// After everything added so far. The tween is a part of this one from then on; it can't be endless.
    TweenSequence& Append(const Tween& tween);
    /// Together with what was appended last.
    TweenSequence& Join(const Tween& tween);
    TweenSequence& AppendInterval(float seconds);
    /// Called each time the sequence comes by.
    TweenSequence& AppendCallback(std::function<void()> call);
};

namespace Tweens {

Tween Move(Transform& target, Vector3 position, float seconds); // in the world
Tween MoveLocal(Transform& target, Vector3 position, float seconds);
Tween MoveAnchored(ElementRect& target, Vector2 position, float seconds);
/// Through the air to a place in the world, in hops of this height; `height` is that of one hop. The ease is that of
/// the way over the ground.
Tween Jump(Transform& target, Vector3 position, float height, int hops, float seconds);
Tween Scale(Transform& target, Vector3 scale, float seconds);
Tween Scale(Transform& target, float scale, float seconds);
/// To local angles in degrees, all the way: from 0 to 720 makes two turns.
Tween Rotate(Transform& target, Vector3 degrees, float seconds);

Tween Tint(Renderer& target, Color color, float seconds);
Tween Tint(Graphic& target, Color color, float seconds);
Tween Fade(Renderer& target, float alpha, float seconds);
Tween Fade(Graphic& target, float alpha, float seconds);
Tween Fade(CanvasGroup& target, float alpha, float seconds);
Tween Fill(Picture& target, float amount, float seconds);

/// A free value, handed to `set` at each update as long as the owner lives: a scene object, a component or a service.
Tween Value(OwnerLife owner, float from, float to, float seconds, std::function<void(float)> set);
template<class Owner> Tween Value(Owner* owner, float from, float to, float seconds, std::function<void(float)> set) {
    return Value(LifeOf(owner), from, to, seconds, std::move(set));
}

/// An empty one, to be added to. With an owner it ends, as if killed, when that is destroyed.
TweenSequence Sequence(OwnerLife owner = {});
template<class Owner> TweenSequence Sequence(Owner* owner) { return Sequence(LifeOf(owner)); }

/// The world's part: moves all tweens on by one frame.
void Step();
void KillAll();

} // namespace Tweens

} // namespace Corvane
