/*
 * Draws the start picture with a DrawList of its own and hands it to the window as a finished
 * picture. `covered` is the only state: Show sets it, Fit draws again for the same window while it
 * is set, and Hide clears it.
 */
#include "corvane/app/Splash.h"

#include "corvane/assets/Assets.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/platform/Window.h"

#include <algorithm>

namespace Corvane::Splash {

static Window* covered = nullptr;

static void DrawInMiddle(DrawList& list, const Sprite& sprite, Vector2 screen, float scale) {
    Matrix place{{scale, 0, 0}, {0, scale, 0}, {0, 0, 1}, screen / 2};
    list.AddSprite(sprite, place, sprite.GetRect(), Color::White);
}

void Show(Window& window) {
    const Sprite &back = Assets::Get<Sprite>("splash_back"), &logo = Assets::Get<Sprite>("logo");
    Vector2 screen{float(window.Width()), float(window.Height())}, reference{1280, 720};
    DrawList list(window.GetPainter());
    list.Begin(window.Width(), window.Height(), Color::White);
    // Turns y round, so that 0 is the lower edge: y becomes the window's height less y.
    list.SetView({{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {0, screen.y, 0}}, {0, 0, window.Width(), window.Height()});
    // The larger ratio fills the window and lets the rest hang over; for the logo the smaller one
    // counts, so 1920 by 720 gives min(1.5, 1) = 1.
    DrawInMiddle(list, back, screen, std::max(screen.x / back.Size().x, screen.y / back.Size().y));
    DrawInMiddle(list, logo, screen, std::min(screen.x / reference.x, screen.y / reference.y));
    list.Flush();
    window.ShowSplash(window.GetPainter().Picture());
    covered = &window;
}

void Fit() {
    if (covered) Show(*covered);
}

bool IsShown() { return covered != nullptr; }

void Hide() {
    if (covered) std::exchange(covered, nullptr)->HideSplash();
}

} // namespace Corvane::Splash
