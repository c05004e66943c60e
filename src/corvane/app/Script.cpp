/*
 * Turns the text of a script into steps and plays them by frames. ParseScript hands each line to
 * one Reader, which finds the first word in `kinds` and calls the method given there; that method
 * takes its arguments off the front of `rest` and appends one or two steps. ScriptPlayer::Play
 * then spends each frame on the step at hand and says what happens in it.
 */
#include "corvane/app/Script.h"

#include "corvane/core/Error.h"
#include "corvane/core/Trim.h"
#include "corvane/math/Interpolate.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <utility>

namespace Corvane {

namespace {

using Kind = DeviceEvent::Kind;

constexpr std::string_view blanks = " \t\r";

/// Takes the part up to the first of these characters off a text.
std::string_view TakeUntil(std::string_view& text, std::string_view ends) {
    // Without a match find_first_of gives npos, and min makes that the whole text. The character
    // found is dropped: "a#b" gives "a" and leaves "b".
    std::size_t end = std::min(text.find_first_of(ends), text.size());
    std::string_view taken = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return taken;
}

/// Reads one script; it knows whether a finger is down, and where.
class Reader {
public:
    std::vector<ScriptStep> steps;
    void ReadLine(std::string_view line);

    void Wait() { steps.push_back({.seconds = TakeSeconds()}); }
    /// With one finger down, another one taps.
    void Tap() {
        constexpr float touchTime = 0.05f;
        // The pressed finger has the id 0, so a tap beside it needs another one; `held` stays as
        // it is.
        int id = held ? 1 : 0;
        Vector2 point = TakePoint();
        steps.push_back({.event = DeviceEvent{Kind::TouchBegan, id, point, {}}, .seconds = touchTime});
        steps.push_back({.event = DeviceEvent{Kind::TouchEnded, id, point, {}}});
    }
    void Press() {
        if (held) throw Error("the finger is down already");
        held = TakePoint();
        steps.push_back({.event = DeviceEvent{Kind::TouchBegan, 0, *held, {}}});
    }
    void Move() {
        // Read before `held` gets the new point, as the way starts here. It throws when no finger
        // is down.
        Vector2 from = Finger();
        held = TakePoint();
        steps.push_back({.event = DeviceEvent{Kind::TouchMoved, 0, *held, {}}, .seconds = TakeSeconds(), .from = from});
    }
    void Release() {
        steps.push_back({.event = DeviceEvent{Kind::TouchEnded, 0, Finger(), {}}});
        held.reset();
    }
    void Key() { KeepKeyDown(0); }
    // The seconds come off first; all that is left is the key's name.
    void Hold() { KeepKeyDown(TakeSeconds()); }
    void Shot() {
        std::string file = TakeRest();
        if (!file.ends_with(".png")) throw Error("the picture's name must end in .png");
        steps.push_back({.picture = file});
    }
    void Type() {
        if (rest.empty()) throw Error("TEXT is missing");
        steps.push_back({.event = DeviceEvent{Kind::Typed, 0, {}, TakeRest()}});
    }
    void Away() { steps.push_back({.away = TakeSeconds()}); }
    void Link() {
        if (rest.empty()) throw Error("the address is missing");
        steps.push_back({.link = TakeRest()});
    }
    void Quit() { steps.push_back({.event = DeviceEvent{Kind::Quit, 0, {}, {}}}); }

private:
    // The wait belongs to the first step, so the key comes up only after it; with 0 seconds it is
    // down for one frame.
    void KeepKeyDown(float seconds) {
        std::string name = KeyName(TakeRest());
        if (name.empty()) throw Error("there is no such key");
        steps.push_back({.event = DeviceEvent{Kind::KeyDown, 0, {}, name}, .seconds = seconds});
        steps.push_back({.event = DeviceEvent{Kind::KeyUp, 0, {}, name}});
    }
    Vector2 Finger() const {
        if (!held) throw Error("no finger is down; press first");
        return *held;
    }
    std::string_view TakeWord() {
        std::string_view word = TakeUntil(rest, blanks);
        // The next argument then starts at the front, however many blanks lie between; at the end
        // of the line a word is empty.
        rest = Trim(rest);
        return word;
    }
    std::string TakeRest() { return std::string(std::exchange(rest, {})); }
    float TakeNumber(const char* name, float largest) {
        std::string_view word = TakeWord();
        float number = 0;
        auto [end, error] = std::from_chars(word.begin(), word.end(), number);
        // The whole word must be used up, so "0.5x" is refused; an empty word fails in from_chars,
        // and NaN fails the comparisons.
        bool isGood = error == std::errc() && end == word.end() && number >= 0 && number <= largest;
        if (!isGood)
            throw Error(std::string(name) + " must be a number from 0 to " + std::to_string(int(largest)) + ", not \"" +
                        std::string(word) + "\"");
        return number;
    }
    Vector2 TakePoint() {
        float x = TakeNumber("X", 1);
        return {x, TakeNumber("Y", 1)};
    }
    float TakeSeconds() { return TakeNumber("SECONDS", 1'000'000); }

    std::string_view rest;       // of the line
    std::optional<Vector2> held; // where the finger is down
};

struct StepKind : StepHelp {
    void (Reader::*read)();
};
// Serves both the reader and ScriptHelp, so a step added here can be read and is explained.
constexpr std::array kinds{
    StepKind{{"wait", "SECONDS", "let time go by"}, &Reader::Wait},
    StepKind{{"tap", "X Y", "touch a point"}, &Reader::Tap},
    StepKind{{"press", "X Y", "touch it and stay there"}, &Reader::Press},
    StepKind{{"move", "X Y SECONDS", "move the finger there in that time"}, &Reader::Move},
    StepKind{{"release", "", "lift the finger"}, &Reader::Release},
    StepKind{{"key", "NAME", "press a key and let it go: Escape, Return, A, ..."}, &Reader::Key},
    StepKind{{"hold", "SECONDS KEY", "keep a key down so long"}, &Reader::Hold},
    StepKind{{"shot", "FILE.png", "save the picture"}, &Reader::Shot},
    StepKind{{"type", "TEXT", "write into the text field that was touched last"}, &Reader::Type},
    StepKind{{"away", "SECONDS", "go to the background and come back so much later"}, &Reader::Away},
    StepKind{{"link", "ADDRESS", "hand the program a link, as another app would"}, &Reader::Link},
    StepKind{{"quit", "", "close the program"}, &Reader::Quit},
};

void Reader::ReadLine(std::string_view line) {
    rest = line;
    std::string_view name = TakeWord();
    auto kind = std::ranges::find(kinds, name, &StepKind::name);
    if (kind == kinds.end()) throw Error("there is no step \"" + std::string(name) + "\"");
    (this->*kind->read)();
    // Each method takes just what it needs, so a word left over is a mistake; steps that end in
    // free text have emptied `rest`.
    if (!rest.empty()) throw Error("\"" + std::string(rest) + "\" is too much");
}

} // namespace

std::vector<ScriptStep> ParseScript(std::string_view text) {
    Reader reader;
    // Empty lines and mere comments are counted too, so that the number in an error fits the text.
    for (int number = 1; !text.empty(); ++number) {
        std::string_view line = TakeUntil(text, "\n");
        // The cut comes before the step is known, so a TEXT or an ADDRESS ends at a # as well.
        line = Trim(TakeUntil(line, "#"));
        if (line.empty()) continue;
        try {
            reader.ReadLine(line);
        } catch (const Error& error) {
            throw Error("line " + std::to_string(number) + ": " + error.what());
        }
    }
    return std::move(reader.steps);
}

std::vector<StepHelp> ScriptHelp() { return {kinds.begin(), kinds.end()}; }

ScriptPlayer::Moment ScriptPlayer::Play(float seconds) {
    if (HasEnded()) return {};
    const ScriptStep& step = steps[next];
    bool begins = elapsed == 0;
    elapsed += seconds;
    constexpr double rounding = 0.001; // frames don't add up exactly
    // A step of 60 frames a second and 0.05 seconds ends with its third frame, even if the sum
    // falls just short. One of 0 seconds ends in its first.
    bool ends = elapsed + rounding >= step.seconds;

    // The event comes only at the start. Picture, away and link go out in each frame of their
    // step, which is one, since the parser gives such steps no seconds.
    Moment moment{begins ? step.event : std::nullopt, step.picture, step.away, step.link};
    if (step.event && step.event->kind == Kind::TouchMoved) {
        moment.event = step.event;
        // From x = 0 to 1 in one second, frames of 0.25 give 0.25, 0.5 and 0.75, and the last
        // gives the goal itself. The division is reached only when the step is longer than the
        // time gone by, so never with 0.
        if (!ends) moment.event->position = Lerp(step.from, step.event->position, float(elapsed / step.seconds));
    }
    if (ends) {
        // Time left over isn't carried on: the next step starts with the next frame.
        elapsed = 0;
        ++next;
    }
    return moment;
}

} // namespace Corvane
