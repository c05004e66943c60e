/*
 * Types into a text field through Input and reads what it keeps. The constructor builds a field
 * with a limit of 4 characters and taps the middle of the screen, so each test starts with a field
 * that is listening. Tap and Type feed their events and then run a frame to have them handled. The
 * last test takes the longer way, from SDL's event queue through a window.
 */
#include "corvane/ui/TextField.h"

#include "corvane/EngineFixture.h"
#include "corvane/assets/Content.h"
#include "corvane/input/Input.h"

#include <SDL2/SDL_events.h>

using namespace Corvane;
using Kind = DeviceEvent::Kind;

namespace {

class TextFieldTest : public EngineTest {
protected:
    TextFieldTest() {
        Content::AddFolder(ORVEL_CONTENT);
        field = Read(R"({"name": "Canvas", "rect": {}, "components": [{"type": "Canvas"}], "children": [
            {"name": "Field", "rect": {}, "components": [{"type": "Picture"}, {"type": "TextGraphic", "id": "label"},
                {"type": "TextField", "label": "#label", "characterLimit": 4}]}]})")
                    .GetInChildren<TextField>();
        Tap({0.5f, 0.5f});
    }
    void Tap(Vector2 place) {
        for (Kind kind : {Kind::TouchBegan, Kind::TouchEnded}) Input::Feed({kind, 0, place, {}});
        Run(0.05f);
    }
    std::string Type(const std::string& text) {
        Input::Feed({Kind::Typed, 0, {}, text});
        Run(0.05f);
        return field->Text();
    }
    Ref<TextField> field;
};

TEST_F(TextFieldTest, CountsAndErasesWholeCharacters) {
    // A backspace in an empty field does nothing, and the tab is dropped.
    EXPECT_EQ(Type("\bä\t€"), "ä€");
    // The limit counts characters and not bytes: the four that are kept take 2 + 3 + 4 + 1 = 10
    // bytes in UTF-8, and ß and c find no room.
    EXPECT_EQ(Type("🍔bßc"), "ä€🍔b");
    // The second backspace removes all four bytes of the emoji at once.
    EXPECT_EQ(Type("\b\bß"), "ä€ß");
}

TEST_F(TextFieldTest, ListensOnlyUntilThePlayerTurnsAway) {
    const std::function<void()> ways[] = {
        [&] { Tap({0.1f, 0.1f}); },
        [&] { Input::Feed({Kind::KeyDown, 0, {}, "Return"}), Run(0.05f); },
        [&] { field->Owner().SetActive(false), field->Owner().SetActive(true); },
    };
    // The expected text lives through all rounds and grows by one letter in each. Three rounds
    // stay below the limit of 4, so a full field can't be the reason that the x is refused.
    for (std::string expected; const auto& turnAway : ways) {
        turnAway();
        EXPECT_EQ(Type("x"), expected);
        EXPECT_EQ(field->label->Text(), expected);
        Tap({0.5f, 0.5f});
        EXPECT_EQ(Type("a"), expected += "a");
    }
}

TEST_F(TextFieldTest, AWindowBringsLettersAndAHeldBackspaceInTheirOrder) {
    // SDL reads this variable when its video starts, so it has to be set before the window is
    // made. The dummy driver needs no display.
    setenv("SDL_VIDEODRIVER", "dummy", true);
    Window window({.title = "Test", .width = 64, .height = 36});
    unsetenv("SDL_VIDEODRIVER");
    // Drops whatever opening the window has put into the queue.
    window.TakeEvents();
    auto type = [](std::string_view letters) {
        SDL_Event event{.text = {SDL_TEXTINPUT, 0, 0, {}}};
        // The copy writes no terminator; the zeroed array supplies it, so the letters must take
        // fewer than its 32 bytes. SDL copies a pushed event, so a local one will do.
        letters.copy(event.text.text, letters.size());
        SDL_PushEvent(&event);
    };
    type("añé");
    // A held key comes first with repeat 0 and then with 1, and both must erase: añé becomes a.
    for (Uint8 repeat : {0, 1}) {
        SDL_Event event{.key = {SDL_KEYDOWN, 0, 0, SDL_PRESSED, repeat, 0, 0, {{}, SDLK_BACKSPACE, 0, 0}}};
        SDL_PushEvent(&event);
    }
    type("ö");
    for (const DeviceEvent& event : window.TakeEvents()) Input::Feed(event);
    Run(0.05f);
    EXPECT_EQ(field->Text(), "aö");
}

} // namespace
