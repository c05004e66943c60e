/*
 * Checks how Input spreads events that arrive between two frames over the frames that follow, so
 * that a quick press and release are both seen. Play feeds a list of events, runs frames and
 * writes each one's touches, mouse and Escape key as a line of text; the tests compare these
 * lines. Input's state is static and outlives a call of Play, which one test uses to build on what
 * came before and the other clears between its cases.
 */
#include "corvane/input/Input.h"

#include "corvane/EngineFixture.h"

using namespace Corvane;
using Kind = DeviceEvent::Kind;
using testing::ElementsAreArray;

namespace {

class InputTest : public EngineTest {
protected:
    /// What each frame shows after all these happened between two frames, until nothing more changes.
    std::vector<std::string> Play(const std::vector<DeviceEvent>& events) {
        for (const DeviceEvent& event : events) Input::Feed(event);
        std::vector<std::string> frames;
        // Runs until a frame reads like the one before it. The text is never empty, so at least
        // two frames run. Events still waiting behind two equal frames would go unseen, so a list
        // of events has to change something in each frame until it is used up.
        for (std::string last; frames.empty() || frames.back() != last;) {
            if (!frames.empty()) last = frames.back();
            world.Frame(0.1f);
            frames.push_back(Now());
        }
        // The last frame merely repeats the one before. Input has still gone through it, so the
        // next Play starts one frame later than the lines tell.
        frames.pop_back();
        return frames;
    }

private:
    static std::string Now() {
        // Indexed by the number of the phase, so the order has to match that of the enum.
        static const char* phases[] = {"began", "moved", "stays", "ended", "cancelled"};
        std::string text;
        for (const Touch& touch : Input::Touches())
            text += std::to_string(touch.id) + " " + phases[int(touch.phase)] + " " + Place(touch.position) + ", ";
        text += "mouse " + Place(Input::MousePosition()) + State(Input::Mouse(0));
        if (std::string right = State(Input::Mouse(1)); !right.empty()) text += ", right" + right;
        if (std::string escape = State(Input::Key("Escape")); !escape.empty()) text += ", escape" + escape;
        return text;
    }
    static std::string Place(Vector2 p) { return std::to_string(int(p.x)) + " " + std::to_string(int(p.y)); }
    // Each word brings its own space in front, and a button at rest gives an empty string, by
    // which Now leaves out the right button and Escape.
    static std::string State(KeyState button) {
        return std::string(button.wentDown ? " down" : "") + (button.isHeld ? " held" : "") +
               (button.wentUp ? " up" : "");
    }
};

// Places from 0 to 1 from the top left, on a screen of 1280 x 720.
constexpr Vector2 here{0, 1}, there{0.5f, 0.75f}, beyond{0.75f, 0.5f};

// Input turns y around and scales to pixels: (0.5, 0.75) becomes 0.5 * 1280 = 640 and (1 - 0.75) *
// 720 = 180.
TEST_F(InputTest, EachFrameShowsOneChangeOfEverything) {
    struct Case {
        const char* name;
        std::vector<DeviceEvent> events;
        std::vector<std::string> frames;
    };
    // A second change of the same finger or button waits for the next frame, while different ones
    // share a frame. Moves wait for no frame of their own: the two moves of the flick vanish into
    // its end at 960 360. A mouse move after the release does wait, so that the release keeps its
    // place. When the first finger leaves, the mouse goes up and doesn't jump to the second.
    const Case cases[] = {
        {"a tap",
         {{Kind::TouchBegan, 0, there, {}}, {Kind::TouchEnded, 0, there, {}}},
         {"0 began 640 180, mouse 640 180 down held", "0 ended 640 180, mouse 640 180 up", "mouse 640 180"}},
        {"two taps of one finger",
         {{Kind::TouchBegan, 0, here, {}},
          {Kind::TouchEnded, 0, here, {}},
          {Kind::TouchBegan, 0, there, {}},
          {Kind::TouchEnded, 0, there, {}}},
         {"0 began 0 0, mouse 0 0 down held", "0 ended 0 0, mouse 0 0 up", "0 began 640 180, mouse 640 180 down held",
          "0 ended 640 180, mouse 640 180 up", "mouse 640 180"}},
        {"a flick begins where the finger came down, and ends where it left",
         {{Kind::TouchBegan, 0, here, {}},
          {Kind::TouchMoved, 0, there, {}},
          {Kind::TouchMoved, 0, beyond, {}},
          {Kind::TouchEnded, 0, beyond, {}}},
         {"0 began 0 0, mouse 0 0 down held", "0 ended 960 360, mouse 960 360 up", "mouse 960 360"}},
        {"the mouse follows the finger that is there longest",
         {{Kind::TouchBegan, 0, here, {}},
          {Kind::TouchBegan, 1, there, {}},
          {Kind::TouchEnded, 0, here, {}},
          {Kind::TouchMoved, 1, beyond, {}},
          {Kind::TouchEnded, 1, beyond, {}}},
         {"0 began 0 0, 1 began 640 180, mouse 0 0 down held", "0 ended 0 0, 1 ended 960 360, mouse 0 0 up",
          "mouse 0 0"}},
        {"a mouse is no finger, and its release shows where it was",
         {{Kind::MouseMoved, 0, there, {}},
          {Kind::MouseDown, 0, there, {}},
          {Kind::MouseUp, 0, there, {}},
          {Kind::MouseMoved, 0, here, {}},
          {Kind::MouseDown, 1, here, {}}},
         {"mouse 640 180 down held", "mouse 640 180 up", "mouse 0 0, right down held", "mouse 0 0, right held"}},
        {"a key that repeats while it is held",
         {{Kind::KeyDown, 0, {}, "Escape"}, {Kind::KeyDown, 0, {}, "Escape"}, {Kind::KeyUp, 0, {}, "Escape"}},
         {"mouse 0 0, escape down held", "mouse 0 0, escape up", "mouse 0 0"}},
        {"without the focus nothing is held, even if the window never tells of its end",
         {{Kind::TouchBegan, 0, there, {}},
          {Kind::KeyDown, 0, {}, "Escape"},
          {Kind::FocusLost, 0, {}, {}},
          {Kind::TouchMoved, 0, here, {}}},
         {"0 began 640 180, mouse 640 180 down held, escape down held",
          "0 cancelled 640 180, mouse 640 180 up, escape up", "mouse 640 180"}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        // The cases share Input. The one with the mouse, for example, leaves the right button
        // held, which would show up in the lines of the next.
        Input::Reset();
        EXPECT_THAT(Play(each.events), ElementsAreArray(each.frames));
    }
}

TEST_F(InputTest, OneFingerAtATimeWhenAsked) {
    Input::multiTouch = false;
    // Uses up the frame in which finger 0 begins, so the next lines start with "stays".
    Play({{Kind::TouchBegan, 0, here, {}}});
    EXPECT_THAT(Play({{Kind::TouchBegan, 1, there, {}}, {Kind::TouchMoved, 1, beyond, {}}}),
                testing::ElementsAre("0 stays 0 0, mouse 0 0 held"));
    // Finger 1 has not been lifted, but it doesn't move up when finger 0 leaves. Finger 2, which
    // comes after that, is taken, and begins a frame later because the mouse has to go up first.
    EXPECT_THAT(Play({{Kind::TouchEnded, 0, here, {}}, {Kind::TouchBegan, 2, there, {}}}),
                testing::ElementsAre("0 ended 0 0, mouse 0 0 up", "2 began 640 180, mouse 640 180 down held",
                                     "2 stays 640 180, mouse 640 180 held"));
}

} // namespace
