/*
 * Feeds made-up SDL events to a Window and checks the DeviceEvents that TakeEvents makes of them.
 * The helpers push fingers, mouse buttons and changes of the window into SDL's queue, and
 * TakeEvents then translates them in their order. Places come out as fractions of the picture, so
 * the size that the window has at that point in the queue matters.
 */
#include "corvane/platform/Window.h"

#include <SDL2/SDL_events.h>
#include <cstdlib>
#include <gmock/gmock.h>

namespace Corvane {
namespace {

using Kind = DeviceEvent::Kind;
using testing::ElementsAre;

/// What real hands do comes this way; scripts and all other tests begin behind it.
class WindowEventsTest : public testing::Test {
protected:
    WindowEventsTest() {
        // SDL reads the variable when the window opens, so it must be set before and is taken back
        // right after.
        setenv("SDL_VIDEODRIVER", "dummy", true);
        window.emplace(WindowOptions{.title = "Test", .width = 40, .height = 20});
        unsetenv("SDL_VIDEODRIVER");
        // Opening a window can leave events of its own, which would otherwise stand before those
        // of a test.
        window->TakeEvents();
    }

    static void Push(SDL_Event event) { SDL_PushEvent(&event); }
    // SDL gives a finger's place as a fraction of the window, but a mouse button's, below, in
    // pixels.
    static void Finger(Uint32 type, SDL_FingerID finger) {
        SDL_Event event{type};
        event.tfinger.fingerId = finger;
        event.tfinger.x = 0.25f;
        event.tfinger.y = 0.75f;
        Push(event);
    }
    static void Button(Uint32 type, Uint8 button) {
        SDL_Event event{type};
        event.button.button = button;
        event.button.x = 10;
        event.button.y = 10;
        Push(event);
    }
    static void Desktop(Uint8 what, int width = 0, int height = 0) {
        SDL_Event event{SDL_WINDOWEVENT};
        event.window.event = what;
        event.window.data1 = width;
        event.window.data2 = height;
        Push(event);
    }
    static DeviceEvent Event(Kind kind, int id = 0, Vector2 place = {}) { return {kind, id, place, {}}; }

    // Optional because the constructor has to set the environment before the window is made.
    std::optional<Window> window;
};

// Finger 700 gets number 0 and finger 0 gets 1. When 700 is lifted, 0 is free again and goes to
// 701, while the other finger keeps its 1.
TEST_F(WindowEventsTest, AFingerKeepsItsNumberAndANewOneGetsTheLowestThatIsFree) {
    Finger(SDL_FINGERDOWN, 700);
    Finger(SDL_FINGERDOWN, 0);
    Finger(SDL_FINGERUP, 700);
    Finger(SDL_FINGERMOTION, 0);
    Finger(SDL_FINGERDOWN, 701);
    const Vector2 place{0.25f, 0.75f};
    EXPECT_THAT(window->TakeEvents(), ElementsAre(Event(Kind::TouchBegan, 0, place), Event(Kind::TouchBegan, 1, place),
                                                  Event(Kind::TouchEnded, 0, place), Event(Kind::TouchMoved, 1, place),
                                                  Event(Kind::TouchBegan, 0, place)));
}

// The point (10, 10) is (0.25, 0.5) in a window of 40 by 20 and (0.5, 1) after it shrinks to 20 by
// 10. The extra button X1 gives no event.
TEST_F(WindowEventsTest, TheMouseIsMeasuredByTheSizeThatTheWindowHasThen) {
    Button(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT);
    Button(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_X1);
    Desktop(SDL_WINDOWEVENT_SIZE_CHANGED, 20, 10);
    Button(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT);
    EXPECT_THAT(window->TakeEvents(), ElementsAre(Event(Kind::MouseDown, 1, {0.25f, 0.5f}), Event(Kind::Resized),
                                                  Event(Kind::MouseUp, 0, {0.5f, 1})));
}

// The picture is 40 by 30. The finger is at 0.75 * 60 = 45, and (45 - 15) / 30 = 1. The mouse at
// 10 lies on the upper bar, so its press is dropped, but its release is still told, at (10 - 15) /
// 30.
TEST_F(WindowEventsTest, TouchesCountInThePictureAndNoneBeginsOnABar) {
    Desktop(SDL_WINDOWEVENT_SIZE_CHANGED, 40, 60); // 15 pixels above and below
    Finger(SDL_FINGERDOWN, 0);
    Button(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT);
    Button(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT);
    EXPECT_THAT(window->TakeEvents(), ElementsAre(Event(Kind::Resized), Event(Kind::TouchBegan, 0, {0.25f, 1}),
                                                  Event(Kind::MouseUp, 0, {0.25f, -5 / 30.0f})));
}

// Being restored counts once after being minimized; after being maximized, or a second time, it
// gives nothing.
TEST_F(WindowEventsTest, OnlyAWindowThatWasMinimizedResumes) {
    for (Uint8 what : {SDL_WINDOWEVENT_MAXIMIZED, SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_MINIMIZED,
                       SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_RESTORED})
        Desktop(what);
    EXPECT_THAT(window->TakeEvents(), ElementsAre(Event(Kind::Paused), Event(Kind::Resumed)));
}

} // namespace
} // namespace Corvane
