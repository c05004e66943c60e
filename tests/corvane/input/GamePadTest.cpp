/*
 * Sends game pads made of SDL's virtual joysticks through a window into Input, and checks the axes
 * and the Submit button that come out. A VirtualPad changes the state in SDL; Frame then carries
 * the window's events to Input, advances the world and reads the axes. The window has to listen to
 * pads before one is made, since SDL's joystick part isn't running until then.
 */
#include "corvane/EngineFixture.h"
#include "corvane/input/Input.h"

#include <SDL2/SDL.h>

using namespace Corvane;

namespace {

/// A pad that is plugged in as long as this lives.
class VirtualPad {
public:
    VirtualPad()
        : pad(SDL_JoystickOpen(SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                         SDL_CONTROLLER_BUTTON_MAX, 0))) {}
    // SDL detaches by device index, which can shift as pads come and go, so the index is looked up
    // by the instance id. Closing comes last because that id is read from the open pad.
    ~VirtualPad() {
        for (int index = 0; index < SDL_NumJoysticks(); ++index)
            if (SDL_JoystickGetDeviceInstanceID(index) == SDL_JoystickInstanceID(pad)) SDL_JoystickDetachVirtual(index);
        SDL_JoystickClose(pad);
    }
    void Set(SDL_GameControllerButton button, bool isHeld) { SDL_JoystickSetVirtualButton(pad, button, isHeld); }
    // Both go from -1 to 1. SDL's y axis grows downwards, hence the minus: up 1 becomes -32767.
    void Push(float right, float up) {
        SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTX, Sint16(right * SDL_JOYSTICK_AXIS_MAX));
        SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, Sint16(-up * SDL_JOYSTICK_AXIS_MAX));
    }

private:
    SDL_Joystick* pad;
};

class GamePadTest : public EngineTest {
protected:
    GamePadTest() {
        setenv("SDL_VIDEODRIVER", "dummy", true);
        setenv("SDL_JOYSTICK_ALLOW_BACKGROUND_EVENTS", "1", true); // such a window never has the focus
        // Made here and not in an initialiser, as the variables must be set before SDL starts.
        window.emplace(WindowOptions{.title = "Test", .width = 16, .height = 16});
    }
    ~GamePadTest() override { unsetenv("SDL_VIDEODRIVER"); }

    /// Gives the axes after it.
    Vector2 Frame() {
        for (const DeviceEvent& event : window->TakeEvents()) Input::Feed(event);
        world.Frame(0.1f);
        return {Input::Axis("Horizontal"), Input::Axis("Vertical")};
    }
    std::optional<Window> window;
};

TEST_F(GamePadTest, CrossAndStickMoveTheAxes) {
    EXPECT_FALSE(SDL_WasInit(SDL_INIT_JOYSTICK)) << "nobody has asked for pads yet";
    window->ListenToPads();
    VirtualPad pad;
    Frame();
    pad.Push(0.2f, -0.2f);
    EXPECT_EQ(Frame(), Vector2()) << "a worn stick at rest";
    pad.Push(0.3f, 0.95f);
    EXPECT_EQ(Frame(), Vector2(0, 1));
    pad.Set(SDL_CONTROLLER_BUTTON_DPAD_LEFT, true);
    pad.Set(SDL_CONTROLLER_BUTTON_DPAD_DOWN, true);
    // The stick is still pushed up, but the cross goes before it.
    EXPECT_EQ(Frame(), Vector2(-1, -1));
    Input::Feed({DeviceEvent::Kind::FocusLost, 0, {}, {}});
    EXPECT_EQ(Frame(), Vector2());
}

TEST_F(GamePadTest, PadsComeAndGoAndCountAsOneWithTheKeys) {
    window->ListenToPads();
    // Built in place: a copy would detach the same pad when it is destroyed.
    std::optional<VirtualPad> first(std::in_place), second;
    Frame();
    first->Set(SDL_CONTROLLER_BUTTON_A, true);
    first->Push(-1, 0);
    EXPECT_EQ(Frame(), Vector2(-1, 0));
    EXPECT_TRUE(Input::NamedButton("Submit").wentDown);

    second.emplace();
    Frame();
    second->Set(SDL_CONTROLLER_BUTTON_A, true);
    Input::Feed({DeviceEvent::Kind::KeyDown, 0, {}, "Return"});
    Frame();
    // The first pad held Submit already, so another pad and a key make no new press.
    EXPECT_FALSE(Input::NamedButton("Submit").wentDown);

    first.reset();
    Input::Feed({DeviceEvent::Kind::KeyUp, 0, {}, "Return"});
    EXPECT_EQ(Frame(), Vector2());
    // The second pad still holds it; it goes up when the last holder is unplugged.
    EXPECT_TRUE(Input::NamedButton("Submit").isHeld);
    second.reset();
    Frame();
    EXPECT_TRUE(Input::NamedButton("Submit").wentUp);
}

} // namespace
