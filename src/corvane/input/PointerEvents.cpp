/*
 * Finds what lies under each pointer and tells the handlers there about presses, clicks and drags.
 * Step passes the touches and then the mouse to Follow, which sends them on to Begin, Move and
 * End. Begin settles who will hear of the release, the click and the drag, and keeps them in a
 * Press until the pointer lifts. Topmost searches the overlay canvases first and then the cameras,
 * from the last to the first. It all reads the current frame of Input, so Input::Step has to come
 * before.
 */
#include "corvane/input/PointerEvents.h"

#include "corvane/core/Log.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/input/Input.h"
#include "corvane/physics/Physics.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Graphic.h"

#include <algorithm>

Corvane::Vector3 Corvane::PointerEvent::WorldPosition() const {
    return camera ? camera->ScreenToWorldPoint(position) : Vector3(position);
}

namespace Corvane::PointerEvents {

struct Hit {
    SceneObject* object = nullptr;
    Camera* camera = nullptr;
    bool isInterface = false;
};

static bool Catches(const DrawOrder::Entry& entry, Vector2 world) {
    // The clip is compared in world coordinates, while the graphic below gets the point in its
    // own.
    if (auto clip = entry.Clip(); clip && !clip->Contains(world)) return false;
    const Graphic& graphic = *entry.graphic;
    const Matrix& place = graphic.GetTransform().ToWorld();
    return graphic.CatchesTouches() && !place.HidesPictures() && graphic.Contains(Inverse(place).Point(world));
}

/// The topmost of what a camera shows there; null stands for the canvases on the screen.
static Hit TopmostOf(Camera* camera, Vector2 screen) {
    Hit hit{.camera = camera};
    Vector2 world = screen;
    int height = 0;
    if (camera) {
        world = camera->ScreenToWorldPoint(screen);
        for (const Collider2D* collider : Physics2D::At(world, camera->cullingMask)) {
            if (!Physics::IsFound(*collider, camera->cullingMask, camera)) continue;
            hit.object = &collider->Owner();
            // The search below stops at this height: with 3 in an order of 10 entries, those from
            // 9 down to 3 are tried, and the collider stays the hit if none of them catches. A
            // negative height becomes 0, as it serves as an index.
            height = std::max(Physics2D::HeightOf(*collider), 0);
            break;
        }
    }
    auto order = DrawOrder::LowestFirst();
    for (int i = int(order.size()) - 1; i >= height; --i) {
        const DrawOrder::Entry& entry = order[std::size_t(i)];
        if (entry.graphic && entry.IsShownBy(camera) && Catches(entry, world))
            return {&entry.component->Owner(), camera, true};
    }
    return hit;
}

static Hit Topmost(Vector2 screen) {
    if (Hit hit = TopmostOf(nullptr, screen); hit.object) return hit;
    const auto& cameras = Camera::All();
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {
        if (!(*camera)->PixelRect().Contains(screen)) continue;
        Hit hit = TopmostOf(*camera, screen);
        if (hit.object || (*camera)->clearMode == ClearMode::Color) return hit; // a cleared picture hides all before it
    }
    return {};
}

bool IsOverInterface(Vector2 screen) { return Topmost(screen).isInterface; }

template<class Handler> static Handler* As(Component& component) {
    return component.IsActiveAndEnabled() ? dynamic_cast<Handler*>(&component) : nullptr;
}

/// The nearest object from here upwards that handles an event. In a closed group it is silent, but still the nearest.
template<class Handler> static Ref<SceneObject> ReceiverOf(const Hit& hit) {
    for (Transform* at = hit.object ? &hit.object->GetTransform() : nullptr; at; at = at->Parent())
        for (Component* component : at->Owner().Components())
            if (As<Handler>(*component)) return CanvasGroup::IsOpen(at->Owner()) ? &at->Owner() : nullptr;
    return nullptr;
}

template<class Handler>
static void Tell(const Ref<SceneObject>& receiver, void (Handler::*call)(const PointerEvent&), PointerEvent event) {
    if (!receiver) return;
    const auto& components = receiver->Components();
    // The index and the size, read anew each time, hold up when the list grows. As is asked just
    // before each call, so a component that an earlier handler has disabled is left out.
    for (std::size_t i = 0; i < components.size(); ++i) // a handler may add some
        if (auto* handler = As<Handler>(*components[i]))
            Guarded(*components[i], "pointer event", [&] { (handler->*call)(event); });
}

struct Press {
    PointerEvent event;
    Ref<SceneObject> lifted, clicked, dragged; // who hears of its end, of a click and of a drag
    bool isDrag = false;
};
static std::vector<Press> presses;

void Reset() { presses.clear(); }

static void Begin(int pointer, Vector2 position) {
    Hit hit = Topmost(position);
    PointerEvent event{
        .pointer = pointer, .position = position, .delta = {}, .pressPosition = position, .camera = hit.camera};
    // These are found before OnPointerDown runs, so what it changes in the scene doesn't alter who
    // hears of the rest.
    presses.push_back({event, ReceiverOf<IPointerUp>(hit), ReceiverOf<IPointerClick>(hit), ReceiverOf<IDrag>(hit)});
    Tell(ReceiverOf<IPointerDown>(hit), &IPointerDown::OnPointerDown, event);
}

static void Move(Press& press, Vector2 position) {
    press.event.delta = position - press.event.position;
    press.event.position = position;
    // Without a receiver for drags isDrag stays false, so a press that wanders far can still end
    // as a click.
    if (!press.dragged || press.event.delta == Vector2()) return;
    if (!press.isDrag) {
        // 15 pixels on a height of 1080. The distance counts from where the press began, so slow
        // movement adds up, but the way up to here is in no delta that OnDrag gets.
        float tremble = float(Screen::height) / 72;
        if (Distance(position, press.event.pressPosition) < tremble) return;
        press.isDrag = true;
        Tell(press.dragged, &IBeginDrag::OnBeginDrag, press.event);
    }
    Tell(press.dragged, &IDrag::OnDrag, press.event);
}

static void End(const Press& press, bool isCancelled) {
    // Decided before any handler runs, since OnPointerUp may move or hide the object. Letting go
    // over another child is still a click if the same receiver is the nearest.
    bool isClick = !isCancelled && !press.isDrag && press.clicked &&
                   ReceiverOf<IPointerClick>(Topmost(press.event.position)) == press.clicked;
    Tell(press.lifted, &IPointerUp::OnPointerUp, press.event);
    if (isClick) Tell(press.clicked, &IPointerClick::OnPointerClick, press.event);
    // A cancelled press gets this too, as it does OnPointerUp; only its click falls away.
    if (press.isDrag) Tell(press.dragged, &IEndDrag::OnEndDrag, press.event);
}

static void Follow(int pointer, Vector2 position, TouchPhase phase) {
    if (phase == TouchPhase::Began) return Begin(pointer, position);
    auto press = std::ranges::find(presses, pointer, [](const Press& each) { return each.event.pointer; });
    // The usual case for a mouse that moves with no button held, and for presses that Reset has
    // forgotten.
    if (press == presses.end()) return;
    // Comes before the end, so a last movement still reaches OnDrag ahead of OnEndDrag.
    Move(*press, position);
    if (phase != TouchPhase::Ended && phase != TouchPhase::Cancelled) return;
    // Taken out of the list first, so that the handlers called by End no longer find it there.
    Press ended = std::move(*press);
    presses.erase(press);
    End(ended, phase == TouchPhase::Cancelled);
}

void Step() {
    for (const Touch& touch : Input::Touches()) Follow(touch.id, touch.position, touch.phase);

    KeyState left = Input::Mouse(0); // which fingers drive, too
    TouchPhase phase = left.wentUp ? TouchPhase::Ended : TouchPhase::Moved;
    // While fingers drive the button the phase stays Moved, and no second press begins for the
    // mouse.
    if (left.wentDown && Input::Touches().empty()) phase = TouchPhase::Began;
    // Comes last to override Ended, as losing everything releases the button too, and that must
    // not click.
    if (Input::HasLostAll()) phase = TouchPhase::Cancelled;
    Follow(PointerEvent::Mouse, Input::MousePosition(), phase);
}

} // namespace Corvane::PointerEvents
