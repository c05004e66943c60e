/*
 * Plays short scripts and compares the outcome as text: the first test checks the events and
 * pictures that come out frame by frame, the second the error for a script that can't be read. A
 * script is parsed in full before it is played, so a faulty line is found before any step runs.
 */
#include "corvane/app/Script.h"

#include "corvane/core/Error.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Corvane;

/// What a script does in frames of a 60th of a second: "7 began0 0.5,0.25" is the event of frame 7.
static std::string Play(const std::string& text) {
    static const std::map<DeviceEvent::Kind, std::string> names{
        {DeviceEvent::Kind::TouchBegan, "began"}, {DeviceEvent::Kind::TouchMoved, "moved"},
        {DeviceEvent::Kind::TouchEnded, "ended"}, {DeviceEvent::Kind::KeyDown, "down"},
        {DeviceEvent::Kind::KeyUp, "up"},         {DeviceEvent::Kind::Quit, "quit"},
        {DeviceEvent::Kind::Typed, "typed"}};
    ScriptPlayer player(ParseScript(text));
    std::ostringstream played;
    // Counts the calls of Play from 0, each standing for a 60th of a second; a frame in which
    // nothing happens writes nothing.
    for (int frame = 0; !player.HasEnded(); ++frame) {
        ScriptPlayer::Moment moment = player.Play(1 / 60.0f);
        if (!moment.picture.empty()) played << frame << " " << moment.picture << "; ";
        if (!moment.event) continue;
        const DeviceEvent& event = *moment.event;
        played << frame << " " << names.at(event.kind);
        // Keys and typed text are written as their text. An event without text is taken for a
        // touch and written as finger and position, except for quit, which has neither.
        if (!event.key.empty())
            played << " " << event.key;
        else if (event.kind != DeviceEvent::Kind::Quit)
            played << event.id << " " << event.position.x << "," << event.position.y;
        played << "; ";
    }
    return played.str();
}

TEST(ScriptTest, PlaysEachStepInItsTime) {
    // At 60 frames a second "wait 1" puts the quit in frame 60, and "wait 0" still takes a frame.
    // A move of 0.05 seconds is 3 frames, so x goes 1/3, 2/3, 1; without a time it arrives in one.
    // A tap lifts its finger 3 frames after pressing it, and takes finger 1 while finger 0 is
    // held.
    const struct {
        std::string script, played;
    } cases[] = {
        {"", ""},
        {"# only a comment\r\n\r\n   \t\n", ""},
        {"wait 1\nquit", "60 quit; "},
        {"wait 0\nquit # at once", "1 quit; "},
        {"tap 0.5 0.25", "0 began0 0.5,0.25; 3 ended0 0.5,0.25; "},
        {"press 0 0\nmove 1 0.5 0.05\nrelease",
         "0 began0 0,0; 1 moved0 0.333333,0.166667; 2 moved0 0.666667,0.333333; 3 moved0 1,0.5; 4 ended0 1,0.5; "},
        {"press 0 0\nmove 1 1 0", "0 began0 0,0; 1 moved0 1,1; "},
        {"press 0 0\ntap 1 1\nrelease", "0 began0 0,0; 1 began1 1,1; 4 ended1 1,1; 5 ended0 0,0; "},
        {"key escape", "0 down Escape; 1 up Escape; "},
        {"hold 0.5 keypad enter", "0 down Keypad Enter; 30 up Keypad Enter; "},
        {"type Grüße,  dir", "0 typed Grüße,  dir; "},
        {"shot my picture.png\n\tshot b.png", "0 my picture.png; 1 b.png; "},
    };
    for (const auto& each : cases) EXPECT_EQ(Play(each.script), each.played) << each.script;
}

TEST(ScriptTest, NamesTheLineThatIsWrong) {
    const struct {
        std::string script, error;
    } cases[] = {
        {"wait 1\n\n# fine\njump 3", "line 4: there is no step \"jump\""},
        {"wait", "line 1: SECONDS must be a number from 0 to 1000000, not \"\""},
        {"wait -1", "line 1: SECONDS must be a number from 0 to 1000000, not \"-1\""},
        {"wait nan", "line 1: SECONDS must be a number from 0 to 1000000, not \"nan\""},
        {"wait 1s", "line 1: SECONDS must be a number from 0 to 1000000, not \"1s\""},
        {"wait 1 2", "line 1: \"2\" is too much"},
        {"tap 640 360", "line 1: X must be a number from 0 to 1, not \"640\""},
        {"tap 0.5", "line 1: Y must be a number from 0 to 1, not \"\""},
        {"release", "line 1: no finger is down; press first"},
        {"press 0 0\npress 1 1", "line 2: the finger is down already"},
        {"key Escpe", "line 1: there is no such key"},
        {"link", "line 1: the address is missing"},
        {"hold 1", "line 1: there is no such key"},
        {"type ", "line 1: TEXT is missing"},
        {"shot a.jpg", "line 1: the picture's name must end in .png"},
    };
    for (const auto& each : cases) {
        // Begins empty for each script: one that is wrongly accepted leaves it so and fails the
        // comparison.
        std::string error;
        try {
            ParseScript(each.script);
        } catch (const Error& caught) {
            error = caught.what();
        }
        EXPECT_EQ(error, each.error) << each.script;
    }
}
