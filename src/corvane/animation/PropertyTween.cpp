/*
 * Moves a value of a target, such as a position, a colour or a fill, from where it stands to a
 * given end. Each value is described by a pair of functions that read and write it as a Vector4,
 * so that one tween class serves them all. TweenState runs the clock and calls Begin, Show and
 * Leave. Tweens of the same value find each other through the shared list, and one that leaves
 * hands its last value to those it overruled.
 */
#include "corvane/animation/TweenState.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Picture.h"

namespace Corvane {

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
        // A tween of no length is at its end from the first showing, which also avoids a division
        // by zero.
        float part = seconds > 0 ? float(place / seconds) : 1;
        way = Eased(ease, part);
        shown = Mix(from, to, way);
        // Hops follow the plain time, not the eased way. With 2 hops, part 0.75 gives 1.5, of
        // which 0.5 is kept: the middle of the second hop, where 4 * 0.5 * 0.5 = 1 adds the full
        // height. At part 1 nothing is left over, so the jump lands on its end.
        float hop = part * float(hops);
        hop -= std::floor(hop);
        shown.y += 4 * height * hop * (1 - hop);
        property.write(target, shown);
        return true;
    }
    /// Those that this one ruled over go on from where it leaves their value.
    void Leave() override {
        // Before it has begun there is no shown value to hand on.
        if (!begun) return;
        for (const auto& each : All()) {
            // The list is in the order of writing, so only the tweens before this one were
            // overruled by it.
            if (each.Get() == this) return;
            auto* other = dynamic_cast<PropertyTween*>(each.Get());
            // Properties are compared by address, as each is one static object. So Move and Jump
            // hand over to each other, but Move and MoveLocal don't.
            if (other && other->target == target && &other->property == &property && other->IsOn())
                other->GoOnFrom(shown);
        }
    }
    // Chooses a new beginning from which the present way yields the given value. With to 10, way
    // 0.5 and value 20 the factor is -1 and from becomes 30; halfway from 30 to 10 is 20.
    void GoOnFrom(Vector4 value) {
        // At way 1 the factor below would divide by zero, and with more loops the new beginning
        // would also hold for the rounds to come.
        if (!begun || loops != 1 || way >= 1) return;
        from = Mix(value, to, -way / (1 - way)); // then the rest of the way begins there
    }

    void* target;
    // Only a reference, so the property has to outlive the tween, as the static ones below do.
    const Property& property;
    Vector4 from, to, shown;
    float way = 0;
};

} // namespace

static Vector4 ToNumbers(Vector3 v) { return {v.x, v.y, v.z, 0}; }
static Vector4 ToNumbers(Color c) { return {c.r, c.g, c.b, c.a}; }
static Vector3 ToVector(Vector4 v) { return {v.x, v.y, v.z}; }

// The void pointer must have been made from exactly this type, since the cast can't check or
// adjust it.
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
    // The tween's life is tied to the target: MoveTo asks for it before it shows anything, so the
    // raw pointer isn't used after the target's end.
    return Tween(TweenState::Play(new PropertyTween(LifeOf(&target), &target, property, to, seconds)));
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
    return Tween(TweenState::Play(jump));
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

} // namespace Tweens

} // namespace Corvane
