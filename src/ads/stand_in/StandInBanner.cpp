/*
 * Works out where a banner lies and ties its strip to the listener. Positions count from the top,
 * but the screen's y goes up, so Area turns them over. OnFilled makes or renews the strip, and
 * UpdateScreen shows or hides it and tells of an impression once for each filling.
 */
#include "ads/stand_in/StandInBanner.h"

#include "corvane/app/Overlays.h"
#include "corvane/graphics/Screen.h"

#include <cmath>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

static Vector2 PixelsOf(Sdk::AdSize size, Vector2 screen) {
    using enum Sdk::AdSize::Kind;
    const float tenth = std::ceil(screen.y / 10);
    switch (size.kind) {
    case Banner: return {320, 50};
    case MediumRectangle: return {300, 250};
    case IABBanner: return {468, 60};
    case Leaderboard: return {728, 90};
    case SmartBanner: return {screen.x, tenth};
    case AnchoredAdaptive: break;
    }
    // A width that is given is kept within the screen; without one the banner is as wide as the
    // screen. On 1280 by 720 a width of 400 gives 400 by 72.
    return {size.width > 0 ? std::min(float(size.width), screen.x) : screen.x, tenth};
}

/// How much of the free room lies to the left of it, and below it.
static Vector2 SharesOf(Sdk::AdPosition position) {
    using enum Sdk::AdPosition;
    switch (position) {
    case Top: return {0.5f, 1};
    case Bottom: return {0.5f, 0};
    case TopLeft: return {0, 1};
    case TopRight: return {1, 1};
    case BottomLeft: return {0, 0};
    case BottomRight: return {1, 0};
    case Center: break;
    }
    return {0.5f, 0.5f};
}

Rect StandInBanner::Area() const {
    const Vector2 screen = Screen::Size();
    const Vector2 pixels = PixelsOf(size, screen), room = screen - pixels;
    std::lock_guard hold(placeLock);
    // The corner is the upper left one: 10 from the top of a screen 720 high, a banner of 50 gets
    // y = 660.
    if (const auto* corner = std::get_if<Vector2>(&place)) return {corner->x, room.y - corner->y, pixels.x, pixels.y};
    const Vector2 shares = SharesOf(std::get<Sdk::AdPosition>(place));
    return {std::floor(room.x * shares.x), std::floor(room.y * shares.y), pixels.x, pixels.y};
}

void StandInBanner::MoveTo(Place to) {
    std::lock_guard hold(placeLock);
    place = to;
}

void StandInBanner::OnFilled(bool canBeShown) {
    // Each new filling may count as an impression again.
    wasSeen = false;
    if (!canBeShown)
        strip = nullptr;
    else if (strip)
        strip->Refresh();
    else
        strip = MakeAdStrip([this] { return Area(); }, [this] { Tell(&Sdk::IAdListener::OnClicked); });

    Tell([this](Sdk::IAdListener& to) {
        Show();
        to.OnLoaded();
    });
}

void StandInBanner::UpdateScreen() {
    constexpr std::int64_t micros = 500;
    if (!strip) return;
    // Read once, so that both uses below agree even if it changes in between.
    const bool isVisible = isWanted;
    strip->SetVisible(isVisible);
    // The exchange comes last: while the banner is hidden or covered it isn't reached, and the
    // impression waits until the banner can be seen.
    if (isVisible && !Overlays::IsCovered() && !std::exchange(wasSeen, true)) TellOfImpression(micros);
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
