/*
 * Runs a full-screen ad from one clock: Step adds up the seconds, and input and drawing compare
 * that sum with the same three limits. The ad can be closed after 5 seconds, tells of its reward
 * after 10 and closes itself after 20. Draw changes nothing and works out each picture from the
 * time, the fingers on the close button and whether the reward has been told.
 */
#include "ads/stand_in/FullScreenAd.h"

#include "ads/stand_in/InventedAd.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Screen.h"
#include "corvane/math/Interpolate.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

namespace {

constexpr float closableAfter = 5, rewardAfter = 10, goneAfter = 20; // seconds
constexpr float buttonSize = 104, buttonMargin = 24;                 // on a screen that is 720 high

struct Pictures {
    const Sprite &close = AdPicture("close"), &groove = AdPicture("groove"), &fill = AdPicture("fill"),
                 &badge = AdPicture("badge"), &gift = AdPicture("gift"), &check = AdPicture("check"),
                 &star = AdPicture("star");
};

// A listener may leave a callback empty, and calling an empty std::function would throw.
void Call(const std::function<void()>& function) {
    if (function) function();
}

} // namespace

Rect FullScreenAd::CloseButton() {
    const Rect safe = SafePartOf(Screen::Area());
    // The largest unit at which the button and a margin on both sides still fit the safe part.
    // Where all of a 1280 by 720 screen is safe, the height decides: the unit is 1 and the button
    // lies at (24, 592), 104 wide.
    const float room = std::min(safe.width, safe.height) / (buttonSize + 2 * buttonMargin);
    const float unit = std::min(float(Screen::height) / 720, room), size = buttonSize * unit;
    return {safe.x + buttonMargin * unit, safe.YMax() - buttonMargin * unit - size, size, size};
}

bool FullScreenAd::HasRun(double seconds) const { return time + 0.001 >= seconds; } // frames don't add up exactly

/// Small fingers miss, so the whole corner counts.
bool FullScreenAd::IsOnCloseButton(Vector2 position) const {
    const Rect button = CloseButton();
    const float slack = button.width / 3;
    // There is no bound to the left or above, so everything out to the corner of the screen
    // counts. A button 104 wide reaches about 35 pixels further to the right and down.
    return HasRun(closableAfter) && position.x < button.XMax() + slack && position.y > button.y - slack;
}

void FullScreenAd::OnOpened() { Call(listener.opened); }
void FullScreenAd::OnClosed() { Call(listener.closed); }

void FullScreenAd::Step(float seconds) {
    time += seconds;
    if (HasRun(goneAfter)) Close();
    // The flag is set only once the time has come, because && stops before the exchange. After
    // that the exchange returns true, so the reward is told once.
    if (HasRun(rewardAfter) && !std::exchange(hasRewarded, true)) Call(listener.rewarded);
}

// To close the ad, a finger has to come down on the button and be lifted there; if it slides off
// first, nothing happens. One that came down at 4.9 seconds, before the button worked, counts as a
// touch of the ad even if it is lifted on the button at 5.1.
void FullScreenAd::OnTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began && IsOnCloseButton(touch.position)) pressing.insert(touch.id);
    if (!touch.IsOver()) return;
    // Erased before the check for a cancelled touch, or the button would stay dim and still for a
    // finger that is gone.
    const bool wasPressing = pressing.erase(touch.id) > 0;
    if (touch.phase == TouchPhase::Cancelled) return;
    if (!wasPressing) return Call(listener.touched);
    if (IsOnCloseButton(touch.position)) Close();
}

void FullScreenAd::OnKey(const std::string& name) {
    if (name == "Escape" && HasRun(closableAfter)) Close();
}

void FullScreenAd::Draw(DrawList& list) const {
    const Easel easel(list);
    const Rect screen = Screen::Area();
    InventedAd::InTurn(turn).DrawScene(easel, screen, float(time));
    // Shown only if someone listens for a reward. At 66 units up it lies in the lowest 120, which
    // scenes keep free.
    if (listener.rewarded) DrawWayToReward(Stage(easel, screen, SafePartOf(screen)).easel.At({0, 66}));
    if (HasRun(closableAfter)) DrawCloseButton(easel);
}

void FullScreenAd::DrawCloseButton(Easel easel) const {
    const Rect button = CloseButton();
    const float age = float(time) - closableAfter;
    // The pulse goes from 1 to 1.14, so the button is never drawn smaller than CloseButton says.
    const float pulse = pressing.empty() ? 1.07f + 0.07f * Swing(age, 1.2f) : 1;
    const Color tint = pressing.empty() ? Color::White : Color{0.85f, 0.85f, 0.9f, 1};
    easel.At(button.Center()).Scaled(pulse * button.width / buttonSize).Draw(PerWorld<Pictures>().close, tint);
}

/// A star runs along a groove to the gift, which then jumps and is ticked off.
void FullScreenAd::DrawWayToReward(Easel easel) const {
    const Pictures& pictures = PerWorld<Pictures>();
    constexpr Vector2 start{-226, 0}, goal{210, 0};
    // Stops 48 units short of the gift: from x = -226 at the start through -32 after 5 seconds to
    // 162 after 10.
    const Vector2 star = Lerp(start, goal - Vector2(48, 0), float(time) / rewardAfter);
    easel.Slice(pictures.groove, {start.x - 30, -30, goal.x - start.x + 30, 60});
    easel.Slice(pictures.fill, {start.x - 18, -18, star.x - start.x + 36, 36});
    if (!hasRewarded) {
        easel.At(goal).Draw(pictures.badge);
        easel.At(goal).Draw(pictures.gift);
        return easel.At(star).Turned(10 * Swing(float(time), 1.6f)).Scaled(0.8f).Draw(pictures.star);
    }

    // HasRun lets the reward come a thousandth of a second early, so the age can be just below 0.
    // Clamp01 then keeps the root below from a negative number.
    const float age = float(time) - rewardAfter, burst = Clamp01(age / 0.9f), jump = Clamp01(age / 0.5f);
    for (int ray = 0; ray < 8; ++ray) {
        const Easel spark = easel.At(goal).Turned(45 * float(ray) + 20).At({50 + 80 * std::sqrt(burst), 0});
        spark.Scaled(0.55f * (1 - burst * burst)).Draw(pictures.star);
    }
    // Swing with a period of 2 makes an arch while jump goes from 0 to 1: the prize is 1.22 times
    // as large after a quarter of a second and back to its size after half a second.
    const Easel prize = easel.At(goal).Scaled(1 + 0.22f * Swing(jump, 2));
    prize.Draw(pictures.badge);
    prize.Turned(7 * Swing(age, 1.4f)).Draw(pictures.gift);
    prize.At({40, 30}).Scaled(jump).Draw(pictures.check);
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
