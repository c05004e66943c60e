/*
 * Keeps the strips and covers of the current world and stands between the window and the program.
 * Feed offers each event to the overlays before Input gets it, Frame runs either the world or the
 * topmost cover, and Draw puts the layers on top of each other. A new cover first lies in
 * `waiting`, which already shuts Input off, and moves to `covers`, which stops the world, once
 * Input has lost all that was held. What an overlay throws while it draws, steps or hears of a
 * touch ends in Ask.
 */
#include "corvane/app/Overlays.h"

#include "corvane/app/Splash.h"
#include "corvane/core/MainThread.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/graphics/Screen.h"
#include "corvane/scene/World.h"
#include "corvane/ui/ElementLayout.h"

#include <algorithm>
#include <set>

namespace Corvane::Overlays {

namespace {

using Kind = DeviceEvent::Kind;

/// A touch that began on an overlay.
struct Claim {
    // Doesn't keep a strip alive. When the owner has gone, Tell does nothing, but the claim still
    // swallows the finger's events until it ends.
    std::weak_ptr<Overlay> owner;
    Touch touch;
};

struct Layers {
    std::vector<std::weak_ptr<Strip>> strips;    // the topmost last
    std::vector<std::shared_ptr<Cover>> covers;  // the same
    std::vector<std::shared_ptr<Cover>> waiting; // for the world to let go
    // Set by Frame after a world frame that ran with a cover waiting and left Input holding
    // nothing; cleared by the Open that shuts Input off.
    bool hasLetGo = false;

    std::vector<Claim> claims;
    std::set<std::string> keys;                 // that went down on the topmost cover
    bool isMinimized = false, isFocused = true; // the window

    Event<> coveredFrame;
    std::optional<DrawList> list; // so that a frame finds the memory of the last one
};

Layers& All() { return PerWorld<Layers>(); }

// A cover that throws is only marked here; RemoveClosing takes it away in the next frame. A strip
// stays and is asked again.
template<class Call> void Ask(Overlay& overlay, const char* what, Call&& call) {
    try {
        call();
    } catch (...) {
        LogFailure(WhoIs(nullptr, &typeid(overlay)), what);
        if (auto* cover = dynamic_cast<Cover*>(&overlay)) cover->Close();
    }
}

Rect AreaOf(Strip& strip) {
    Rect area;
    Ask(strip, "Area", [&] { area = strip.Area(); });
    return area;
}

// Touches and keys.

/// From the moment at which a cover is asked for.
bool IsShutOff() { return !All().covers.empty() || !All().waiting.empty(); }

// Once shut off, the strips are passed over: the topmost cover gets the touch wherever it lies,
// and nobody gets it while the first cover still waits.
std::shared_ptr<Overlay> OverlayAt(Vector2 position) {
    const Layers& all = All();
    if (IsShutOff()) return all.covers.empty() ? nullptr : all.covers.back();
    for (std::size_t i = all.strips.size(); i-- > 0;)
        if (auto strip = all.strips[i].lock(); strip && AreaOf(*strip).Contains(position)) return strip;
    return nullptr;
}

// Takes a copy, as the handler may change the list of claims, and the lock keeps the owner alive
// until it returns.
void Tell(Claim claim) {
    if (auto owner = claim.owner.lock()) Ask(*owner, "OnTouch", [&] { owner->OnTouch(claim.touch); });
}

/// Input knows nothing of these fingers, and so ignores the rest of their way.
void CancelTouchesAndKeys() {
    All().keys.clear();
    // The list is emptied before anyone is told, so a handler that leads back here cancels nothing
    // twice.
    for (Claim& claim : std::exchange(All().claims, {})) {
        claim.touch.phase = TouchPhase::Cancelled;
        Tell(claim);
    }
}

/// False when the touch is no overlay's.
bool TakeTouch(int id, Vector2 place, TouchPhase phase) {
    // From fractions counted from the upper left to pixels from the lower left: on a screen of 800
    // by 600, (0.25, 0.25) becomes (200, 450).
    const Vector2 position = Vector2(place.x, 1 - place.y) * Screen::Size();
    std::vector<Claim>& claims = All().claims;
    auto claim = std::ranges::find(claims, id, [](const Claim& each) { return each.touch.id; });
    if (phase == TouchPhase::Began) {
        if (claim != claims.end()) claims.erase(claim); // its end got lost
        const std::shared_ptr<Overlay> owner = OverlayAt(position);
        if (owner) Tell(claims.emplace_back(Claim{owner, {id, position, {}, phase}}));
        return owner != nullptr;
    }
    // A finger that began elsewhere stays the program's, even when it crosses a strip.
    if (claim == claims.end()) return false;
    claim->touch = {id, position, position - claim->touch.position, phase};
    const Claim changed = *claim;
    // Erasing makes `claim` invalid, hence the copy; the owner hears of the end when the claim is
    // already gone.
    if (changed.touch.IsOver()) claims.erase(claim);
    Tell(changed);
    return true;
}

bool TakeTouch(const DeviceEvent& event) {
    switch (event.kind) {
    case Kind::TouchBegan: return TakeTouch(event.id, event.position, TouchPhase::Began);
    case Kind::TouchMoved: return TakeTouch(event.id, event.position, TouchPhase::Moved);
    case Kind::TouchEnded: return TakeTouch(event.id, event.position, TouchPhase::Ended);
    case Kind::MouseDown: return event.id == 0 && TakeTouch(Overlay::MouseId, event.position, TouchPhase::Began);
    case Kind::MouseMoved: return TakeTouch(Overlay::MouseId, event.position, TouchPhase::Moved);
    case Kind::MouseUp: return event.id == 0 && TakeTouch(Overlay::MouseId, event.position, TouchPhase::Ended);
    default: return false;
    }
}

void HandKeyToCover(const DeviceEvent& event) {
    const std::shared_ptr<Cover> cover = All().covers.back();
    if (event.kind == Kind::KeyDown) All().keys.insert(event.key);
    // A key that went down before this cover was on top isn't in the set, so letting it go tells
    // the cover nothing.
    if (event.kind == Kind::KeyUp && All().keys.erase(event.key))
        Ask(*cover, "OnKey", [&] { cover->OnKey(event.key); });
}

// Coming and going.

/// The focus is the first to go and the last to come back.
void TellWorld() {
    // Worked out anew at each change, so a window that regains the focus under a cover doesn't
    // give it to the world.
    const bool isFocused = All().isFocused && !IsCovered();
    if (!isFocused) world->SetFocused(false);
    world->SetPaused(All().isMinimized || IsCovered());
    world->SetFocused(isFocused);
}

void FollowWindow(Kind kind) {
    switch (kind) {
    case Kind::FocusGained:
    case Kind::FocusLost: All().isFocused = kind == Kind::FocusGained; break;
    case Kind::Paused:
    case Kind::Resumed: All().isMinimized = kind == Kind::Paused; break;
    default: return;
    }
    if (kind == Kind::FocusLost || kind == Kind::Paused) CancelTouchesAndKeys();
    TellWorld();
}

void OpenWaiting() {
    Layers& all = All();
    // Under an open cover the world has already let go, so a further one needn't wait for it.
    if (all.waiting.empty() || !(all.hasLetGo || IsCovered())) return;
    Splash::Hide(); // it would hide the way out
    // A cover that OnOpened asks for lands in the emptied list and opens in the next frame,
    // without disturbing this loop.
    for (const auto& cover : std::exchange(all.waiting, {})) {
        CancelTouchesAndKeys();
        all.covers.push_back(cover);
        TellWorld();
        Ask(*cover, "OnOpened", [&] { cover->OnOpened(); });
    }
}

void RemoveClosing() {
    auto& covers = All().covers;
    // Searches from the start after each removal, since OnClosed may change the list or close
    // another cover.
    for (auto found = covers.begin(); (found = std::ranges::find_if(covers, &Cover::IsClosing)) != covers.end();) {
        const std::shared_ptr<Cover> cover = *found;
        // A lower cover holds no fingers or keys: they were cancelled when the next one came to
        // lie over it.
        if (cover == covers.back()) CancelTouchesAndKeys();
        std::erase(covers, cover);
        TellWorld();
        Ask(*cover, "OnClosed", [&] { cover->OnClosed(); });
    }
}

/// What overlays have set off mustn't race with the clock, or no two runs would be the same.
void CatchUp() {
    if (WorkerThreads::WaitsEachFrame()) WorkerThreads::Finish();
}

// The world's Frame doesn't run now, so its clock is moved on here. The first CatchUp finishes
// what the listeners set off before the cover steps, the second what the step set off.
void StepCover(float seconds) {
    world->clock.stalled += seconds;
    world->clock.utcNow += std::int64_t(double(seconds) * Clock::TicksPerSecond);
    All().coveredFrame();
    CatchUp();
    Cover& cover = *All().covers.back();
    Ask(cover, "Step", [&] { cover.Step(seconds); });
    CatchUp();
}

void DrawIn(DrawList& list, Rect area, Overlay& overlay) {
    // Put as a negation, the test turns away NaN as well as an empty area.
    if (!(area.width > 0 && area.height > 0)) return;
    ViewScreen(list, area);
    Ask(overlay, "Draw", [&] { overlay.Draw(list); });
}

void DrawProgram(DrawList& list) {
    if (IsCovered()) ElementLayout::ArrangeAll(); // the window may have got another size
    DrawFrame(list);
    // In the order of the list, so that the last one is on top; OverlayAt therefore searches from
    // the end.
    for (const auto& held : All().strips)
        if (auto strip = held.lock()) DrawIn(list, AreaOf(*strip), *strip);
}

} // namespace

void Add(const std::shared_ptr<Strip>& strip) {
    std::erase_if(All().strips, [](const auto& each) { return each.expired(); });
    All().strips.push_back(strip);
}

void Open(std::shared_ptr<Cover> cover) {
    // Only for the first cover: Input is told to let go before it is shut off, and a true left by
    // an earlier cover must not open this one too soon.
    if (!IsShutOff()) {
        Input::Feed({Kind::FocusLost, 0, {}, {}});
        All().hasLetGo = false;
    }
    All().waiting.push_back(std::move(cover));
}

bool IsCovered() { return !All().covers.empty(); }

Event<>& CoveredFrame() { return All().coveredFrame; }

void Feed(const DeviceEvent& event) {
    if (TakeTouch(event)) return;
    if (IsCovered()) HandKeyToCover(event);
    if (!IsShutOff()) Input::Feed(event);
    FollowWindow(event.kind);
}

void Frame(float seconds, const std::function<void()>& draw) {
    OpenWaiting(); // first, so that the world doesn't wake between two covers
    RemoveClosing();
    CatchUp();
    if (IsCovered()) {
        StepCover(seconds);
        if (draw) draw();
        return;
    }
    // Noted before the frame: a cover opened during frame 1 gives the world frame 2 to let go, and
    // opens in frame 3 at the earliest.
    const bool isLettingGo = IsShutOff();
    world->Frame(seconds, draw);
    if (isLettingGo && Input::HasLostAll()) All().hasLetGo = true;
}

void Draw(Painter& painter) {
    Layers& all = All();
    if (!all.list || &all.list->GetPainter() != &painter) all.list.emplace(painter);
    DrawList& list = *all.list;

    // Walks down from the topmost to the first opaque one. Of three covers with the middle one
    // opaque, it stops at 1: covers 1 and 2 are drawn, cover 0 and the program aren't.
    std::size_t lowest = all.covers.size(); // of those that can be seen
    bool isHidden = false;
    while (lowest > 0 && !isHidden) isHidden = all.covers[--lowest]->IsOpaque();
    isHidden ? list.Begin(Screen::width, Screen::height, Color::Black) : DrawProgram(list);
    for (std::size_t i = lowest; i < all.covers.size(); ++i) DrawIn(list, Screen::Area(), *all.covers[i]);
    list.Flush();
}

} // namespace Corvane::Overlays
